import { type Elemento, isLine, pointOf } from '@/catalogue/diagrama';
import type { Frame } from './frame';
import type { XY } from './medidas';
import type { SafeBox } from './templates';

// How large a thing is on the canvas, where it is drawn, and how far a finger reaches.

export interface NoEcra {
  f: Frame;
  /** Screen points per viewBox unit. A thumbnail gives none, and keeps the sizes of the drawings. */
  pxPorUnidade?: number;
}

/** So many screen points in units of the scene, or of a drawing at that scale. */
const emUnidades = (pontos: number, { f, pxPorUnidade }: NoEcra, escala = 1) =>
  pxPorUnidade ? pontos / (pxPorUnidade * f.scene.k * escala) : 0;

// Letters

/** No word on the canvas is smaller than this many points. */
const LETRA_MINIMA = 10;
/** No letter on a disc is smaller than this: there letters stand out, and room is short. */
const LETRA_NO_DISCO = 9.05;

/** `escala` is that of the drawing to which the word belongs. */
export const tamanhoLegivel = (tam: number, ecra: NoEcra, escala?: number) =>
  Math.max(tam, emUnidades(LETRA_MINIMA, ecra, escala));

export const letraMinimaNoDisco = (ecra: NoEcra, escala: number) => emUnidades(LETRA_NO_DISCO, ecra, escala);

/** A front view's zoom lets letters and lines grow by this much and no more, so that coming closer makes room. */
const CRESCIMENTO = 1.3;

/** A label of the pitch. */
export const tamanhoDoRotulo = (tam: number, ecra: NoEcra) =>
  tamanhoLegivel(tam * Math.min(1, CRESCIMENTO / ecra.f.scene.k), ecra);

// Lines

/** Scene units per metre at which a line's width is in proportion to the players. */
const EM_PROPORCAO = 80;

/**
 * What the widths, dashes and heads of lines are multiplied by. A front view zooms the whole scene: in a wide one an
 * arrow's head would stay as large as a player.
 */
export const finuraDe = ({ elev, scene }: Frame) =>
  elev ? Math.min(1, Math.max(CRESCIMENTO / scene.k, elev.fpm / EM_PROPORCAO)) : 1;

export const tracejadoFino = (dash: string | undefined, finura: number) =>
  dash?.replace(/[\d.]+/g, (n) => String(Number(n) * finura));

// Pieces

/** The least width from above of a player's disc, and of any wider piece: 24 points, however a screen rounds it. */
const DISCO_MINIMO = 24.05;
/** A disc's width in a piece's own units. */
const DISCO = 36;

/**
 * From above, how far the rim lies from the middle, in a piece's own units. These are the pieces that a line over them
 * would make unreadable.
 */
const BORDA: Partial<Record<string, number>> = { gk: 22, mate: 20, att: 19, joker: 20, coach: 18, ball: 10 };
/** Half the width and half the height of what is no disc from above. */
const MEDIDAS: Partial<Record<string, readonly [number, number]>> = {
  goal: [78, 33],
  ladder: [52, 18],
  mat: [26, 20],
  minigoal: [16, 27],
  steps3: [39, 25],
};
/** The kinds of pieces that stand as high as a person. */
const ALTAS = ['gk', 'mate', 'att', 'joker', 'coach', 'ghost', 'dummy', 'pole'];

/** About what a piece covers around the point where it stands, in its own units. */
export function corpoDe(t: string, view: Frame['view']): SafeBox {
  if (view !== 'cima' && ALTAS.includes(t)) return { x0: -29, y0: -110, x1: 29, y1: 6 };
  const [x, y = x] = MEDIDAS[t] ?? [BORDA[t] ?? 20];
  return { x0: -x, y0: -y, x1: x, y1: y };
}

/** The scale at which a piece is drawn. Where pieces stand, their height is read against the goal, and none grows. */
export function escalaDaPeca(e: Elemento, { f, pxPorUnidade }: NoEcra) {
  const natural = f.pieceScale(pointOf(e));
  if (f.view !== 'cima' || !pxPorUnidade || e.t === 'text') return natural;
  const largura = Math.max(DISCO, 2 * (MEDIDAS[e.t]?.[0] ?? 0));
  return Math.max(natural, DISCO_MINIMO / (largura * pxPorUnidade));
}

/** A figure's height in its own units. */
const FIG_ALTURA = 104;

/** How many points high a figure is, for judging whether its details can be seen. */
export function alturaDaFigura(escala: number, { f, pxPorUnidade }: NoEcra) {
  // The front views zoom by the scene alone: were it left out, coming closer would never turn their symbols into
  // figures.
  const zoom = f.view === 'frente' ? f.scene.k : 1;
  return pxPorUnidade && FIG_ALTURA * escala * zoom * pxPorUnidade;
}

export const bordaDe = (e: Elemento, ecra: NoEcra) => (BORDA[e.t] ?? 0) * escalaDaPeca(e, ecra);

/** The places already found for balls: each line of a step asks for all of its balls. */
const lugares = new WeakMap<Elemento, NoEcra & { passo: readonly Elemento[]; lugar: XY }>();

function lugarDaBola(bola: Elemento, passo: readonly Elemento[], { f, pxPorUnidade }: NoEcra): XY {
  const sabido = lugares.get(bola);
  if (sabido?.passo === passo && sabido.f === f && sabido.pxPorUnidade === pxPorUnidade) return sabido.lugar;
  const lugar = procurarLugar(bola, passo, { f, pxPorUnidade });
  lugares.set(bola, { f, pxPorUnidade, passo, lugar });
  return lugar;
}

/** A ball at somebody's feet would cover his letter: from above it lies on his rim, in its own direction. */
function procurarLugar(bola: Elemento, passo: readonly Elemento[], ecra: NoEcra): XY {
  const { w2s } = ecra.f;
  const { x, y } = w2s(pointOf(bola));
  let lugar = { x, y };
  let menor = Number.POSITIVE_INFINITY;
  for (const e of passo) {
    if (e.t === 'ball') continue;
    const dele = w2s(pointOf(e));
    const distancia = Math.hypot(x - dele.x, y - dele.y);
    const borda = bordaDe(e, ecra);
    if (distancia >= Math.min(borda, menor)) continue;
    menor = distancia;
    const [ux, uy] = distancia ? [(x - dele.x) / distancia, (y - dele.y) / distancia] : [1, 0];
    lugar = { x: dele.x + ux * borda, y: dele.y + uy * borda };
  }
  return lugar;
}

/** Where a piece or the start of a line is drawn among the others of its step, in the scene. */
export function lugarDe(e: Elemento, passo: readonly Elemento[], ecra: NoEcra): XY {
  const { view, w2s } = ecra.f;
  if (view !== 'cima' || !ecra.pxPorUnidade || e.t === 'zone') return w2s(pointOf(e));
  const bola = isLine(e.t) ? passo.find(({ t, x, y }) => t === 'ball' && x === e.x && y === e.y) : e;
  return bola?.t === 'ball' ? lugarDaBola(bola, passo, ecra) : w2s(pointOf(e));
}

// The finger

/** Points from a piece's middle, or from the start of a line, within which a touch means it. */
const ALCANCE_CERTO = 12;
/** Points within which a touch can still mean it. */
const ALCANCE_LARGO = 22;

/** Points from the middle of a line's handle to its rim: smaller, nobody would take it for one. */
const PUNHO_MINIMO = 5;

/** How large a piece is for a finger that picks it, in scene units. */
const raioDaPeca = (f: Frame) => Math.max(10, 0.55 * f.ppm()) / f.scene.k;

export const raioDoPunho = (ecra: NoEcra) => Math.max(emUnidades(PUNHO_MINIMO, ecra), 0.42 * raioDaPeca(ecra.f));

/** How far a finger reaches, in scene units. */
export const alcanceDoDedo = (ecra: NoEcra) => ({
  certo: Math.max(emUnidades(ALCANCE_CERTO, ecra), 1.35 * raioDaPeca(ecra.f)),
  largo: emUnidades(ALCANCE_LARGO, ecra),
});
