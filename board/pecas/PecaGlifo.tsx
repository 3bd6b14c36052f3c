import Svg from 'react-native-svg';
import { type Posicao, rotuloDe } from '@/catalogue/diagrama';
import { ComDefinicoes } from './ComDefinicoes';
import { Primitivas } from './Primitivas';
import type { Primitiva } from './primitiva';
import { type Registo, realista } from './realista';
import { glifoDeMaterial, glifoDePosicao, simbolo } from './simbolo';

interface Props {
  t: string;
  pos?: Posicao;
  /** The side of the square, in screen points. */
  tam: number;
  registo?: Registo;
}

/** The square that a glyph shows: its side, and the row of its middle. */
interface Quadrado {
  lado: number;
  meio?: number;
}

/** The squares of the symbols that the usual one would cut. */
const QUADRADOS: Partial<Record<string, Quadrado>> = {
  ladder: { lado: 108 },
  steps3: { lado: 82 },
  post: { lado: 62, meio: -8 },
  minigoal: { lado: 52, meio: -12.7 },
};

/** Each figure fills its square: in one that holds the goalkeeper's reach, a ball would be a speck. */
const DAS_FIGURAS: Partial<Record<string, Quadrado>> = {
  gk: { lado: 78, meio: 4 },
  coach: { lado: 52, meio: -2 },
  ball: { lado: 36 },
  cone: { lado: 40 },
};
/** A player's square has room for the tag under him. */
const DO_JOGADOR: Quadrado = { lado: 60, meio: 4 };

function glifoDe({ t, pos, registo }: Props): Quadrado & { ps: readonly Primitiva[] } {
  const proprio =
    pos && (t === 'mate' || t === 'att') ? glifoDePosicao(t, rotuloDe({ t, pos }) ?? '') : glifoDeMaterial(t);
  if (proprio) return { ps: proprio, lado: 56 };
  const real = registo === 'real' ? realista(t) : [];
  if (real.length > 0) return { ps: real, ...(DAS_FIGURAS[t] ?? DO_JOGADOR) };
  return { ps: simbolo(t), lado: 52, ...QUADRADOS[t] };
}

/** A piece as the dock and the drawer show it. */
export function PecaGlifo(props: Props) {
  const { ps, lado, meio = 0 } = glifoDe(props);
  return (
    <Svg width={props.tam} height={props.tam} viewBox={`${-lado / 2} ${meio - lado / 2} ${lado} ${lado}`}>
      <ComDefinicoes>
        <Primitivas ps={ps} />
      </ComDefinicoes>
    </Svg>
  );
}
