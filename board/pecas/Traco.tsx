/*
 * Strokes a path through scene points and fills its tip if it has one; the line still under the
 * finger goes the same way, only fainter.
 */
import { G, Path, Polygon } from 'react-native-svg';
import { isLine } from '@/catalogue/diagrama';
import { TRACO } from '../ferramentas/notacao';
import type { XY } from '../geometria/medidas';
import { type EstiloFino, percursoDoTraco } from './percursoDoTraco';

/** A straight or wavy line through scene points. */
export function Traco({ pontos, ...estilo }: EstiloFino & { pontos: readonly XY[] }) {
  const percurso = percursoDoTraco(pontos, estilo);
  if (!percurso) return null;
  const { cor, largura, tracejado, finura = 1 } = estilo;
  // Width and dashes stay in unscaled units, and this group thins them together with the tip: a
  // width of 3 at finura 0.5 shows as 1.5.
  return (
    <G transform={`scale(${finura})`}>
      <Path
        d={percurso.d}
        fill="none"
        stroke={cor}
        strokeWidth={largura}
        strokeDasharray={tracejado}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      {percurso.ponta && <Polygon points={percurso.ponta} fill={cor} />}
    </G>
  );
}

/** The line that a finger is still drawing. */
export function Rascunho({ de, ate, tipo, finura }: { de: XY; ate: XY; tipo: string; finura: number }) {
  // A tipo that is not a line borrows the style of 'move'.
  return (
    <G fillOpacity={0.62} strokeOpacity={0.62}>
      <Traco pontos={[de, ate]} finura={finura} {...TRACO[isLine(tipo) ? tipo : 'move']} />
    </G>
  );
}
