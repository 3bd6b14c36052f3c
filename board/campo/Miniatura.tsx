import { memo } from 'react';
import Svg from 'react-native-svg';
import { type ModId, modDims, type Passo, type Terreno } from '@/catalogue/diagrama';
import { frameAjustado } from '../geometria/frame';
import { VB_H, VB_W } from '../geometria/medidas';
import type { SafeBox, TemplateId } from '../geometria/templates';
import { ComDefinicoes } from '../pecas/ComDefinicoes';
import { SemLetras } from '../pecas/Primitivas';
import { PecasDaMiniatura } from './PecasDaMiniatura';
import { Relvado } from './Relvado';
import { bolaDoPasso } from './vocabulario';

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
  const f = frameAjustado(modDims(mod, field), template, SAFE);
  return (
    <Svg
      aria-hidden
      width={largura}
      height={altura}
      viewBox={`0 0 ${VB_W} ${VB_H}`}
      preserveAspectRatio="xMidYMid slice"
    >
      <ComDefinicoes>
        <SemLetras value>
          <Relvado f={f} ctx={{ bola: bolaDoPasso(passo), ladoCanto }} />
          <PecasDaMiniatura f={f} passo={passo} />
        </SemLetras>
      </ComDefinicoes>
    </Svg>
  );
});
