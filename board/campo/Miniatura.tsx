import { memo } from 'react';
import Svg, { G } from 'react-native-svg';
import { type ModId, modDims, type Passo, type Terreno } from '@/catalogue/diagrama';
import { frameAjustado } from '../geometria/frame';
import { VB_H, VB_W } from '../geometria/medidas';
import type { SafeBox, TemplateId } from '../geometria/templates';
import { Primitivas } from '../pecas/Primitivas';
import { emMiniatura } from './emMiniatura';

interface Props {
  template: TemplateId;
  mod: ModId;
  field?: Terreno;
  passo: Passo;
  largura: number;
  altura: number;
  ladoCanto: number;
}

const SAFE: SafeBox = { x0: 16, y0: 16, x1: 984, y1: 684 };

/** A small, still picture of one step as a template would show it. */
export const Miniatura = memo(function Miniatura(props: Props) {
  const { template, mod, field, passo, largura, altura, ladoCanto } = props;
  const camadas = emMiniatura(frameAjustado(modDims(mod, field), template, SAFE), passo, ladoCanto);
  return (
    <Svg
      aria-hidden
      width={largura}
      height={altura}
      viewBox={`0 0 ${VB_W} ${VB_H}`}
      preserveAspectRatio="xMidYMid slice"
    >
      {camadas.map(({ transform, ps }, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: layers have nothing else of their own, and keep their order.
        <G key={i} transform={transform}>
          <Primitivas ps={ps} />
        </G>
      ))}
    </Svg>
  );
});
