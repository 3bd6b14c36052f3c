import {
  type Elemento,
  endOf,
  type ModDims,
  type ModId,
  type Passo,
  pointOf,
  type Terreno,
} from '@/catalogue/diagrama';
import { createFrame, type Frame, fitView, frameAjustado, PLAN_S_MIN, panBy, planoCom, zoomAt } from './frame';
import { type PontoDoMundo, VB_H, VB_W, type XY } from './medidas';
import { medidasDe, type SafeBox, TEMPLATES, type TemplateId } from './templates';

/** In viewBox units. */
export interface Margens {
  cima: number;
  baixo: number;
  esq: number;
  dir: number;
}

export const MARGENS_AO_ALTO: Margens = { cima: 40, baixo: 40, esq: 20, dir: 20 };
export const MARGENS_DEITADO: Margens = { cima: 60, baixo: 20, esq: 90, dir: 90 };

/** The viewBox covers the canvas, centred: a viewBox point v shows at v × k + (dx, dy). */
export function enquadrar(largura: number, altura: number) {
  if (largura <= 0 || altura <= 0) return { k: 1, dx: 0, dy: 0 };
  const k = Math.max(largura / VB_W, altura / VB_H);
  return { k, dx: (largura - VB_W * k) / 2, dy: (altura - VB_H * k) / 2 };
}

export function paraViewBox(x: number, y: number, largura: number, altura: number): XY {
  const { k, dx, dy } = enquadrar(largura, altura);
  return { x: (x - dx) / k, y: (y - dy) / k };
}

export const safeDe = ({ cima, baixo, esq, dir }: Margens): SafeBox => ({
  x0: esq,
  y0: cima,
  x1: VB_W - dir,
  y1: VB_H - baixo,
});

/** The margins counted from the canvas's own edges: each grows by what the cover fit cuts off on its side. */
function margensNoEcra({ cima, baixo, esq, dir }: Margens, largura: number, altura: number): Margens {
  const corte = paraViewBox(0, 0, largura, altura);
  return { cima: cima + corte.y, baixo: baixo + corte.y, esq: esq + corte.x, dir: dir + corte.x };
}

/** The part of the viewBox that a canvas of this size shows. */
export const janelaDe = (largura: number, altura: number) =>
  safeDe(margensNoEcra({ cima: 0, baixo: 0, esq: 0, dir: 0 }, largura, altura));

export const chaveDoEnquadramento = (mod: ModId, template: string, field: Terreno | undefined, m: Margens) =>
  [mod, template, field ? `${field.L}x${field.W}` : '-', m.cima, m.baixo, m.esq, m.dir].join('|');

/** The ground that a drawing may use goes on for so many metres around the pitch. */
const EM_REDOR = 40;

export const noTerreno = ({ W, L }: ModDims, [x, y]: PontoDoMundo) =>
  Math.abs(x) <= W / 2 + EM_REDOR && y >= -EM_REDOR && y <= L + EM_REDOR;

/** Metres around the outermost elements, for their figures and labels. */
const FOLGA = 2;
/** About the metres that a letter of a note takes. */
const LETRA_DE_NOTA = 0.42;

const folgaAosLados = ({ t, lbl = '' }: Elemento) =>
  Math.max(FOLGA, t === 'text' ? (lbl.length * LETRA_DE_NOTA) / 2 : 0);

/**
 * The ground that the elements of all steps cover, with both ends of each line and each note's width; nothing without
 * any. A stored drawing may hold strays: what lies far from the pitch doesn't count.
 */
export function caixaDosElementos(passos: readonly Passo[], mod: ModDims): SafeBox | undefined {
  const pontos = passos.flat().flatMap((e) => {
    const folga = folgaAosLados(e);
    return [pointOf(e), endOf(e)].filter((p) => noTerreno(mod, p)).map(([x, y]) => ({ x, y, folga }));
  });
  if (pontos.length === 0) return undefined;
  return {
    x0: Math.min(...pontos.map(({ x, folga }) => x - folga)),
    y0: Math.min(...pontos.map(({ y }) => y)) - FOLGA,
    x1: Math.max(...pontos.map(({ x, folga }) => x + folga)),
    y1: Math.max(...pontos.map(({ y }) => y)) + FOLGA,
  };
}

export interface Ecra {
  dims: ModDims;
  template: TemplateId;
  margens: Margens;
  largura: number;
  altura: number;
}

/** A low, wide picture would lie along the foot of a tall canvas: it is panned up to the middle. */
function aMeiaAltura(f: Frame): Frame {
  if (!f.elev?.alto) return f;
  const { groundY, alto, fpm } = f.elev;
  return createFrame({ ...f, ...panBy(f, 0, Math.min(0, medidasDe(f.safe).cy + (alto * fpm) / 2 - groundY)) });
}

/**
 * The template fitted into what the canvas really shows. Given a box of `caixaDosElementos`, a top view shows that box
 * instead, but no larger than the template would be on a canvas that cuts nothing off.
 */
export function frameNoEcra({ dims: mod, template, margens, largura, altura }: Ecra, caixa?: SafeBox): Frame {
  const safe = safeDe(margensNoEcra(margens, largura, altura));
  if (!caixa || TEMPLATES[template].view !== 'cima') return aMeiaAltura(frameAjustado(mod, template, safe));
  const { s: maximo, rot } = fitView(mod, template, safeDe(margens)).plan;
  const [livre, chao] = [medidasDe(safe), medidasDe(caixa)];
  const cabe = Math.min(livre.w / (rot ? chao.h : chao.w), livre.h / (rot ? chao.w : chao.h));
  const s = Math.max(PLAN_S_MIN, Math.min(maximo, cabe));
  return createFrame({ mod, template, safe, ...planoCom(s, rot, [chao.cx, chao.cy], { x: livre.cx, y: livre.cy }) });
}

/** What a gesture has done since it began, in canvas points: a zoom about where it began, then a shift. */
export interface Movimento {
  fator: number;
  centro: XY;
  dx: number;
  dy: number;
}

/** Always from the frame at the gesture's start, so that the pitch stays under the fingers. */
export function frameMovido(inicio: Frame, { fator, centro, dx, dy }: Movimento, largura: number, altura: number) {
  const { k } = enquadrar(largura, altura);
  const pivot = paraViewBox(centro.x, centro.y, largura, altura);
  const ampliado = createFrame({ ...inicio, ...zoomAt(inicio, fator, pivot) });
  // The perspective zooms about its own centre, so what lay under the fingers is brought back to them.
  const fuga = ampliado.focal / inicio.focal - 1;
  const q = inicio.toScene(pivot);
  const desvio = { x: (q.x - VB_W / 2) * fuga * inicio.scene.k, y: (q.y - VB_H / 2) * fuga * inicio.scene.k };
  return createFrame({ ...ampliado, ...panBy(ampliado, dx / k - desvio.x, dy / k - desvio.y) });
}

/** Zoom and pan only scale and shift a picture: the viewBox point v of `de` lies at v × escala + (x, y) in `para`. */
export function semelhanca(de: Frame, para: Frame) {
  const aumento = (f: Frame) => f.plan.s * f.scene.k * f.focal;
  const origem = ({ w2s, scene }: Frame) => {
    const q = w2s([0, 0]);
    return { x: q.x * scene.k + scene.tx, y: q.y * scene.k + scene.ty };
  };
  const escala = aumento(para) / aumento(de);
  const [a, b] = [origem(de), origem(para)];
  return { escala, x: b.x - a.x * escala, y: b.y - a.y * escala };
}
