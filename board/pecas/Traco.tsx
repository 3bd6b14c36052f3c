import { G, Path, Polygon } from 'react-native-svg';
import { isLine } from '@/catalogue/diagrama';
import { type EstiloDeTraco, TRACO } from '../ferramentas/notacao';
import type { XY } from '../geometria/medidas';
import { ondulado } from './ondulado';
import { PONTA_POR_LARGURA, type Ponta, pontaDeSeta } from './pontaDeSeta';
import { caminho } from './primitiva';

function Seta({ d, ponta, cor, largura, tracejado }: EstiloDeTraco & { d: string; ponta?: Ponta }) {
  return (
    <>
      <Path
        d={d}
        fill="none"
        stroke={cor}
        strokeWidth={largura}
        strokeDasharray={tracejado}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      {ponta && <Polygon points={ponta.pontos} fill={cor} />}
    </>
  );
}

/** A straight or wavy line between two scene points. */
export function Traco({ a, b, seta = true, ...estilo }: EstiloDeTraco & { a: XY; b: XY }) {
  const ponta = seta ? pontaDeSeta(a, b, PONTA_POR_LARGURA * estilo.largura) : undefined;
  const fim = ponta?.fim ?? b;
  return <Seta d={estilo.forma === 'ondulado' ? ondulado(a, fim) : caminho([a, fim])} ponta={ponta} {...estilo} />;
}

export function TracoPorPontos({ pontos, seta = true, ...estilo }: EstiloDeTraco & { pontos: readonly XY[] }) {
  const [penultimo, ultimo] = pontos.slice(-2);
  if (!penultimo || !ultimo) return null;
  const ponta = seta ? pontaDeSeta(penultimo, ultimo, PONTA_POR_LARGURA * estilo.largura) : undefined;
  return <Seta d={caminho([...pontos.slice(0, -1), ponta?.fim ?? ultimo])} ponta={ponta} {...estilo} />;
}

/** The line that a finger is still drawing. */
export function Rascunho({ de, ate, tipo }: { de: XY; ate: XY; tipo: string }) {
  return (
    <G fillOpacity={0.62} strokeOpacity={0.62}>
      <Traco a={de} b={ate} {...TRACO[isLine(tipo) ? tipo : 'move']} />
    </G>
  );
}
