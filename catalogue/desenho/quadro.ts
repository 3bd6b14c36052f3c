import { type ModDims, modDims } from '../diagrama/campo';
import type { Diagrama } from '../diagrama/diagrama';
import type { PontoDoDesenho } from './primitivas';

/** The width of every picture, in units of which a phone's screen has about as many as points. */
export const LARGURA = 400;
const ALTURA_MAXIMA = 520;
const UNIDADES_DO_SIMBOLO = 26;
/** Where a metre takes few units, pieces stay this large, so that their letters can be read on a phone. */
const MENOR_ESCALA = 0.7;

interface Trecho {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

/** The stretch of pitch that a picture shows: its upper left corner and how many units a metre takes. */
export interface Quadro {
  x0: number;
  y0: number;
  s: number;
  altura: number;
  escala: number;
}

/** What a template always shows; a drawing that reaches further widens it. */
function trechoDo(template: string, d: ModDims): Trecho {
  const fundo = -d.gd - 0.8;
  switch (template) {
    case 'quadrado':
      return { x0: -9, y0: -0.2, x1: 9, y1: 10.4 };
    case 'meio':
      return { x0: -d.paW / 2, y0: fundo, x1: d.paW / 2, y1: 2 * d.paD };
    case 'inteiro':
      return { x0: -d.W / 2 - 1, y0: fundo, x1: d.W / 2 + 1, y1: d.L - fundo };
    default:
      return { x0: -d.gaW / 2 - 2, y0: fundo, x1: d.gaW / 2 + 2, y1: d.spot + 1 };
  }
}

const MARGEM = 1.6;

/** One frame for all steps, so that the pitch stands still while the pieces move. */
export function enquadrar(diagrama: Diagrama): Quadro {
  const t = trechoDo(diagrama.template, dimensoesDe(diagrama));
  for (const e of diagrama.steps.flat())
    for (const [x, y] of [
      [e.x, e.y],
      [e.x2 ?? e.x, e.y2 ?? e.y],
    ] as const) {
      t.x0 = Math.min(t.x0, x - MARGEM);
      t.x1 = Math.max(t.x1, x + MARGEM);
      t.y0 = Math.min(t.y0, y - MARGEM);
      t.y1 = Math.max(t.y1, y + MARGEM);
    }
  const s = Math.min(LARGURA / (t.x1 - t.x0), ALTURA_MAXIMA / (t.y1 - t.y0));
  return {
    x0: (t.x0 + t.x1 - LARGURA / s) / 2,
    y0: t.y0,
    s,
    altura: (t.y1 - t.y0) * s,
    escala: Math.max(MENOR_ESCALA, s / UNIDADES_DO_SIMBOLO),
  };
}

export const dimensoesDe = (diagrama: Diagrama) => modDims(diagrama.mod, diagrama.field?.[diagrama.mod]);

export const noQuadro = (q: Quadro, x: number, y: number): PontoDoDesenho => ({
  x: (x - q.x0) * q.s,
  y: (y - q.y0) * q.s,
});
