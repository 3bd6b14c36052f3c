import Svg from 'react-native-svg';
import { type Posicao, rotuloDe } from '@/catalogue/diagrama';
import { ComDefinicoes } from './ComDefinicoes';
import { Primitivas } from './Primitivas';
import { type Registo, realista } from './realista';
import { glifoDeMaterial, glifoDePosicao, simbolo } from './simbolo';

interface Props {
  t: string;
  pos?: Posicao;
  /** The side of the square, in screen points. */
  tam: number;
  registo?: Registo;
}

function glifoDe({ t, pos, registo }: Props) {
  const proprio =
    pos && (t === 'mate' || t === 'att') ? glifoDePosicao(t, rotuloDe({ t, pos }) ?? '') : glifoDeMaterial(t);
  if (proprio) return { ps: proprio, lado: 56 };
  const real = registo === 'real' ? realista(t) : [];
  return real.length > 0 ? { ps: real, lado: 96 } : { ps: simbolo(t), lado: 52 };
}

/** A piece as the dock and the drawer show it. */
export function PecaGlifo(props: Props) {
  const { ps, lado } = glifoDe(props);
  return (
    <Svg width={props.tam} height={props.tam} viewBox={`${-lado / 2} ${-lado / 2} ${lado} ${lado}`}>
      <ComDefinicoes>
        <Primitivas ps={ps} />
      </ComDefinicoes>
    </Svg>
  );
}
