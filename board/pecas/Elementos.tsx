import { memo } from 'react';
import { Circle, G, Rect } from 'react-native-svg';
import { type Elemento, endOf, fraseDaAltura, isLine, isPiece, pointOf, samplePoints } from '@/catalogue/diagrama';
import { coneDeAngulo } from '../campo/coneDeAngulo';
import { tamanhoLegivel } from '../campo/rotulos';
import { TRACO } from '../ferramentas/notacao';
import { VB_W, type XY } from '../geometria/medidas';
import { C } from './cores';
import type { Olhar } from './desenhoDaPeca';
import { HALO, letras } from './formas';
import { Peca } from './Peca';
import { Primitivas } from './Primitivas';
import { Traco, TracoPorPontos } from './Traco';

type DoPasso = Olhar & { passo: readonly Elemento[] };
type DoElemento = Olhar & { e: Elemento };

/** One step, in the order in which its elements were made. Only those that changed are rendered again. */
export function Elementos({ passo, selecionado, f, registo, pxPorUnidade }: DoPasso & { selecionado?: number | null }) {
  return (
    <G>
      {passo.map((e, i) => (
        <UmElemento
          key={chaveDe(e, i, passo)}
          e={e}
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

function Desenho({ e, ...olhar }: DoElemento) {
  const { f, pxPorUnidade } = olhar;
  if (e.t === 'angle') return <Primitivas ps={coneDeAngulo(f, e.x, e.y, pxPorUnidade)} />;
  if (isPiece(e.t)) return <Peca e={e} {...olhar} />;
  if (!isLine(e.t)) return null;
  const [a, b] = [f.w2s(pointOf(e)), f.w2s(endOf(e))];
  if (e.t === 'zone') return <Zona a={a} b={b} />;
  if (e.t === 'arc') return <Trajetoria e={e} a={a} b={b} {...olhar} />;
  return <Traco a={a} b={b} {...TRACO[e.t]} />;
}

function Zona({ a, b }: { a: XY; b: XY }) {
  const { fundo, cor, largura, tracejado } = TRACO.zone;
  return (
    <Rect
      x={Math.min(a.x, b.x)}
      y={Math.min(a.y, b.y)}
      width={Math.abs(b.x - a.x)}
      height={Math.abs(b.y - a.y)}
      fill={fundo}
      stroke={cor}
      strokeWidth={largura}
      strokeDasharray={tracejado}
    />
  );
}

/** Words go over the middle of a level line. Any other would strike them through: they go beside it, on the roomier side. */
function aoLadoDe(a: XY, b: XY, tam: number) {
  const [x, y] = [(a.x + b.x) / 2, (a.y + b.y) / 2];
  const [dx, dy] = [b.x - a.x, b.y - a.y];
  if (Math.abs(dy) <= 0.1 * Math.abs(dx)) return { x, y: y - 9 };
  const lado = x < VB_W / 2 ? 1 : -1;
  const porCima = dx * dy * lado >= 0;
  return { x: x + 6 * lado, y: porCima ? y - 6 : y + 3 + tam, anchor: lado > 0 ? 'start' : 'end' } as const;
}

/** From above no height can be seen, so it is written. */
function Trajetoria({ e, a, b, f, pxPorUnidade }: DoElemento & { a: XY; b: XY }) {
  const frase = f.view === 'cima' && fraseDaAltura(e);
  const tam = pxPorUnidade ? tamanhoLegivel(12, f.scene.k * pxPorUnidade) : 12;
  const { y, ...lugar } = aoLadoDe(a, b, tam);
  return (
    <>
      <TracoPorPontos pontos={samplePoints(e).map((p) => f.w2s(p))} {...TRACO.arc} />
      {frase && <Primitivas ps={[letras(frase, y, tam, TRACO.arc.cor, { ...lugar, op: 0.8, ...HALO })]} />}
    </>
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
      strokeWidth={2}
      strokeDasharray="6 5"
      opacity={0.95}
    />
  );
}
