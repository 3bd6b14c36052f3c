import { memo } from 'react';
import { G, Path } from 'react-native-svg';
import type { Elemento } from '@/catalogue/diagrama';
import { C } from './cores';
import { desenhoDaPeca, type Olhar } from './desenhoDaPeca';
import { Primitivas } from './Primitivas';

const Figura = memo(Primitivas);

/** A piece at a scene point. Its figure is drawn once, and from then on only placed. */
export function Peca({ e, x, y, ...olhar }: Olhar & { e: Elemento; x: number; y: number }) {
  const { escala, rot, haste, figura, palavras } = desenhoDaPeca(e, olhar);
  return (
    <G transform={`translate(${x.toFixed(2)} ${y.toFixed(2)}) rotate(${rot}) scale(${escala})`}>
      {haste > 0 && (
        <Path d={`M0 0V${haste}`} fill="none" stroke={C.linha} strokeWidth={1.4} strokeDasharray="3 4" opacity={0.5} />
      )}
      <Figura ps={figura} />
      {palavras.length > 0 && <Primitivas ps={palavras} />}
    </G>
  );
}
