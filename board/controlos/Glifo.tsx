import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { FUNDO } from '../campo/fundo';
import { FERRAMENTA_POR_ID, type FerramentaId, pecaDaFerramenta } from '../ferramentas/ferramentas';
import { PecaGlifo } from '../pecas/PecaGlifo';
import type { Registo } from '../pecas/realista';
import { simbolo } from '../pecas/simbolo';
import { GLIFOS, type GlifoDeControlo } from './glifos.dados';

interface Props {
  id: FerramentaId | GlifoDeControlo;
  /** Of an outline; a piece keeps its own colours. */
  cor: string;
  tam?: number;
  registo?: Registo;
}

/** A tool that places a piece looks like that piece; every other tool or control is an outline. */
export function Glifo({ id, cor, tam = 20, registo }: Props) {
  const peca = pecaDaFerramenta(id);
  if (peca && simbolo(peca.t).length > 0) {
    // A piece's colours were chosen for grass: on a white button or a golden one, half of the pieces would vanish.
    return (
      <View style={{ borderRadius: 0.4 * tam, backgroundColor: FUNDO.relvaClara }}>
        <PecaGlifo {...peca} tam={1.5 * tam} registo={registo} />
      </View>
    );
  }
  const ferramenta = FERRAMENTA_POR_ID.get(id);
  return (
    <Svg width={tam} height={tam} viewBox="0 0 24 24" fill="none" aria-hidden>
      <Path
        d={ferramenta?.glifo ?? GLIFOS[id as GlifoDeControlo]}
        stroke={cor}
        strokeWidth={1.9}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeDasharray={ferramenta?.glifoTracejado ? '3.5 3' : undefined}
      />
    </Svg>
  );
}
