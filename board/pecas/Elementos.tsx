import { memo } from 'react';
import { Circle, G, Rect } from 'react-native-svg';
import { type Elemento, isLine, isPiece, samplePoints } from '@/catalogue/diagrama';
import { TRACO } from '../ferramentas/notacao';
import type { XY } from '../geometria/medidas';
import { escalaDaPeca, finuraDe, lugarDe, tracejadoFino } from '../geometria/noEcra';
import { coneDeAngulo } from './coneDeAngulo';
import { C } from './cores';
import type { Olhar } from './desenhoDaPeca';
import { fraseDaTrajetoria } from './fraseDaTrajetoria';
import { linhaAVista } from './linhaAVista';
import { Peca } from './Peca';
import { Primitivas } from './Primitivas';
import { Traco } from './Traco';

type DoPasso = Olhar & { passo: readonly Elemento[] };

/** Where an element shows in the scene, and between which points its line does: plain numbers, which compare. */
interface OndeSeVe {
  x: number;
  y: number;
  deX?: number;
  deY?: number;
  ateX?: number;
  ateY?: number;
}
type DoElemento = Olhar & OndeSeVe & { e: Elemento; escolhido: boolean };

function ondeSeVe(e: Elemento, passo: readonly Elemento[], olhar: Olhar): OndeSeVe {
  const lugar = lugarDe(e, passo, olhar);
  if (!isLine(e.t)) return lugar;
  const [de, ate] = linhaAVista(e, passo, olhar);
  return { ...lugar, deX: de.x, deY: de.y, ateX: ate.x, ateY: ate.y };
}

interface PropsDosElementos extends DoPasso {
  selecionado?: number | null;
  /** The whole step, when only some of its elements are drawn. */
  entre?: readonly Elemento[];
}

/** From above a ball lies on the rim of who has it, also where it was made before him. */
function bolasPorCima(passo: readonly Elemento[], { f, pxPorUnidade }: Olhar) {
  if (f.view !== 'cima' || !pxPorUnidade) return passo;
  return [...passo.filter(({ t }) => t !== 'ball'), ...passo.filter(({ t }) => t === 'ball')];
}

/** One step, in the order in which its elements were made. Only those that changed are rendered again. */
export function Elementos({ passo, entre = passo, selecionado, ...olhar }: PropsDosElementos) {
  return (
    <G>
      {bolasPorCima(passo, olhar).map((e, i, todos) => (
        <UmElemento
          key={chaveDe(e, i, todos)}
          e={e}
          escolhido={e.id === selecionado}
          {...ondeSeVe(e, entre, olhar)}
          {...olhar}
        />
      ))}
    </G>
  );
}

/** An element's key: ids may repeat in a stored drawing. */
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

const UmElemento = memo(function UmElemento(props: DoElemento) {
  const { escolhido } = props;
  const opacidade = escolhido ? 1 : 0.92;
  // Not `opacity`: for each group that has one, Android makes a bitmap of the whole canvas at every paint.
  return (
    <G fillOpacity={opacidade} strokeOpacity={opacidade}>
      <Desenho {...props} />
      {escolhido && <Anel {...props} />}
    </G>
  );
});

function Desenho({ escolhido, e, x, y, deX = x, deY = y, ateX = x, ateY = y, ...olhar }: DoElemento) {
  const { f } = olhar;
  if (e.t === 'angle') return <Primitivas ps={coneDeAngulo(e.x, e.y, olhar)} />;
  if (isPiece(e.t)) return <Peca e={e} x={x} y={y} {...olhar} />;
  if (!isLine(e.t)) return null;
  const [a, b] = [
    { x: deX, y: deY },
    { x: ateX, y: ateY },
  ];
  const finura = finuraDe(f);
  if (e.t === 'zone') return <Zona a={a} b={b} finura={finura} />;
  const estilo = { ...TRACO[e.t], finura };
  if (e.t === 'arc' && f.view !== 'cima') return <Traco pontos={samplePoints(e).map(f.w2s)} {...estilo} />;
  return (
    <>
      <Traco pontos={[a, b]} {...estilo} />
      {e.t === 'arc' && <Primitivas ps={fraseDaTrajetoria(e, olhar, escolhido)} />}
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

function Anel({ e, x, y, ...olhar }: DoElemento) {
  const { f } = olhar;
  return (
    <Circle
      cx={x}
      cy={y}
      r={24 * escalaDaPeca(e, olhar)}
      fill="none"
      stroke={C.dourado}
      strokeWidth={2 * finuraDe(f)}
      strokeDasharray={tracejadoFino('6 5', finuraDe(f))}
      opacity={0.95}
    />
  );
}
