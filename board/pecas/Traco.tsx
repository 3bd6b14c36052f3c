import { G, Path, Polygon } from 'react-native-svg';
import { isLine } from '@/catalogue/diagrama';
import { type EstiloDeTraco, TRACO } from '../ferramentas/notacao';
import type { XY } from '../geometria/medidas';
import { ondulado } from './ondulado';
import { PONTA_POR_LARGURA, type Ponta, pontaDeSeta } from './pontaDeSeta';
import { caminho } from './primitiva';

/** `finura` is that of `finuraDe`: the line is drawn larger and then shrunk, with its dashes, waves and head. */
type Estilo = EstiloDeTraco & { finura?: number };

const ampliado = ({ x, y }: XY, finura = 1): XY => ({ x: x / finura, y: y / finura });

function Seta({ d, ponta, cor, largura, tracejado, finura = 1 }: Estilo & { d: string; ponta?: Ponta }) {
  return (
    <G transform={`scale(${finura})`}>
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
    </G>
  );
}

/** A straight or wavy line between two scene points. */
export function Traco({ a, b, seta = true, ...estilo }: Estilo & { a: XY; b: XY }) {
  const [de, ate] = [ampliado(a, estilo.finura), ampliado(b, estilo.finura)];
  const ponta = seta ? pontaDeSeta(de, ate, PONTA_POR_LARGURA * estilo.largura) : undefined;
  const fim = ponta?.fim ?? ate;
  return <Seta d={estilo.forma === 'ondulado' ? ondulado(de, fim) : caminho([de, fim])} ponta={ponta} {...estilo} />;
}

export function TracoPorPontos({ pontos, seta = true, ...estilo }: Estilo & { pontos: readonly XY[] }) {
  const ampliados = pontos.map((p) => ampliado(p, estilo.finura));
  const [penultimo, ultimo] = ampliados.slice(-2);
  if (!penultimo || !ultimo) return null;
  const ponta = seta ? pontaDeSeta(penultimo, ultimo, PONTA_POR_LARGURA * estilo.largura) : undefined;
  return <Seta d={caminho([...ampliados.slice(0, -1), ponta?.fim ?? ultimo])} ponta={ponta} {...estilo} />;
}

/** The line that a finger is still drawing. */
export function Rascunho({ de, ate, tipo, finura }: { de: XY; ate: XY; tipo: string; finura: number }) {
  return (
    <G fillOpacity={0.62} strokeOpacity={0.62}>
      <Traco a={de} b={ate} finura={finura} {...TRACO[isLine(tipo) ? tipo : 'move']} />
    </G>
  );
}
