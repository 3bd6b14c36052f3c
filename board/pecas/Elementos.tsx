import { memo } from 'react';
import { Circle, G, Rect } from 'react-native-svg';
import { type Elemento, endOf, isLine, isPiece, pointOf, samplePoints } from '@/catalogue/diagrama';
import { coneDeAngulo } from '../campo/coneDeAngulo';
import { TRACO } from '../ferramentas/notacao';
import { finuraDe, tracejadoFino } from '../geometria/finuraDe';
import type { XY } from '../geometria/medidas';
import { C } from './cores';
import type { Olhar } from './desenhoDaPeca';
import { fraseDaTrajetoria } from './fraseDaTrajetoria';
import { Peca } from './Peca';
import { Primitivas } from './Primitivas';
import { recuoDaLinha } from './recuoDaLinha';
import { Traco, TracoPorPontos } from './Traco';

type DoPasso = Olhar & { passo: readonly Elemento[] };
type DoElemento = Olhar & { e: Elemento; recuo: number };

/** One step, in the order in which its elements were made. Only those that changed are rendered again. */
export function Elementos({ passo, selecionado, f, registo, pxPorUnidade }: DoPasso & { selecionado?: number | null }) {
  return (
    <G>
      {passo.map((e, i) => (
        <UmElemento
          key={chaveDe(e, i, passo)}
          e={e}
          recuo={recuoDaLinha(e, passo, f)}
          escolhido={e.id === selecionado}
          f={f}
          registo={registo}
          pxPorUnidade={pxPorUnidade}
        />
      ))}
    </G>
  );
}

/** A stored drawing is not held to ids that differ. */
const chaveDe = ({ id }: Elemento, i: number, passo: readonly Elemento[]) =>
  passo.findIndex((e) => e.id === id) === i ? id : `${id} ${i}`;

/** The step before, faint. It costs Android a second bitmap at each paint: keep it out of the picture that is dragged in. */
export function Fantasma(props: DoPasso) {
  return (
    <G opacity={0.3}>
      <Elementos {...props} />
    </G>
  );
}

const UmElemento = memo(function UmElemento({ escolhido, ...props }: DoElemento & { escolhido: boolean }) {
  const opacidade = escolhido ? 1 : 0.92;
  // Not `opacity`: for each group that has one, Android makes a bitmap of the whole canvas at every paint.
  return (
    <G fillOpacity={opacidade} strokeOpacity={opacidade}>
      <Desenho {...props} />
      {escolhido && <Anel {...props} />}
    </G>
  );
});

function Desenho({ e, recuo, ...olhar }: DoElemento) {
  const { f, pxPorUnidade } = olhar;
  if (e.t === 'angle') return <Primitivas ps={coneDeAngulo(f, e.x, e.y, pxPorUnidade)} />;
  if (isPiece(e.t)) return <Peca e={e} {...olhar} />;
  if (!isLine(e.t)) return null;
  const [a, b] = [f.w2s(pointOf(e)), f.w2s(endOf(e))];
  const finura = finuraDe(f);
  if (e.t === 'zone') return <Zona a={a} b={b} finura={finura} />;
  const estilo = { ...TRACO[e.t], finura };
  if (e.t === 'arc' && f.view !== 'cima') return <TracoPorPontos pontos={samplePoints(e).map(f.w2s)} {...estilo} />;
  const t = recuo && recuo / Math.hypot(b.x - a.x, b.y - a.y);
  return (
    <>
      <Traco a={{ x: a.x + (b.x - a.x) * t, y: a.y + (b.y - a.y) * t }} b={b} {...estilo} />
      {e.t === 'arc' && <Primitivas ps={fraseDaTrajetoria(e, olhar)} />}
    </>
  );
}

function Zona({ a, b, finura }: { a: XY; b: XY; finura: number }) {
  const { fundo, cor, largura, tracejado } = TRACO.zone;
  return (
    <Rect
      x={Math.min(a.x, b.x)}
      y={Math.min(a.y, b.y)}
      width={Math.abs(b.x - a.x)}
      height={Math.abs(b.y - a.y)}
      fill={fundo}
      stroke={cor}
      strokeWidth={largura * finura}
      strokeDasharray={tracejadoFino(tracejado, finura)}
    />
  );
}

function Anel({ e, f }: DoElemento) {
  const { x, y } = f.w2s(pointOf(e));
  return (
    <Circle
      cx={x}
      cy={y}
      r={24 * f.pieceScale(pointOf(e))}
      fill="none"
      stroke={C.dourado}
      strokeWidth={2 * finuraDe(f)}
      strokeDasharray={tracejadoFino('6 5', finuraDe(f))}
      opacity={0.95}
    />
  );
}
