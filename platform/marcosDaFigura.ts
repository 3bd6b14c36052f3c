import type { Marco, Ponto } from './camara.tipos';

/** How the drawn person stands, in fractions of the view as the athlete sees it: mirrored, the right hand at the right. */
export interface Postura {
  /** Where a wrist is. Without one the arm hangs; null is a hand that can't be seen. */
  maoDireita?: Ponto | null;
  maoEsquerda?: Ponto | null;
  /** How far above the ground. */
  subida?: number;
  centro?: number;
  /** At 1 the shoulders are 0.25 above the hips and the figure is well framed; less is further away. */
  escala?: number;
  /** The view's width over its height. */
  proporcao?: number;
}

const ANCA_Y = 0.57;
const MARCOS = 33;

/** The right side: the model's index, how far from the middle and how far below the hips, both in heights of the view. */
const LADO = [
  [4, 0.008, -0.362],
  [5, 0.014, -0.362],
  [6, 0.02, -0.362],
  [8, 0.036, -0.355],
  [10, 0.012, -0.33],
  [12, 0.07, -0.25],
  [14, 0.105, -0.13],
  [16, 0.12, -0.02],
  [24, 0.045, 0],
  [26, 0.06, 0.18],
  [28, 0.065, 0.35],
  [30, 0.06, 0.365],
  [32, 0.09, 0.375],
] as const;

/** The 33 landmarks that a detector would find on the drawn person, in the camera's own, unmirrored picture. */
export function marcosDaFigura(postura: Postura = {}): Marco[] {
  const { subida = 0, centro = 0.5, escala = 1, proporcao = 1 } = postura;
  const em = (dx: number, dy: number): Marco => ({
    x: centro + (dx * escala) / proporcao,
    y: ANCA_Y - subida + dy * escala,
    visibility: 1,
  });
  const marcos = Array.from({ length: MARCOS }, () => em(0, -0.35));

  for (const [sinal, mao] of [
    [1, postura.maoDireita],
    [-1, postura.maoEsquerda],
  ] as const) {
    // The model numbers the left of a pair just before the right; the eyes have three points each.
    const por = (direito: number, marco: Marco) => {
      marcos[sinal > 0 ? direito : direito - (direito <= 6 ? 3 : 1)] = marco;
    };
    for (const [indice, dx, dy] of LADO) por(indice, em(sinal * dx, dy));
    const ombro = em(sinal * 0.07, -0.25);
    const pulso = { ...(mao ?? em(sinal * 0.12, -0.02)), visibility: mao === null ? 0 : 1 };
    if (mao) por(14, { x: (ombro.x + mao.x) / 2, y: (ombro.y + mao.y) / 2 + 0.03, visibility: 1 });
    // Wrist and fingers lie together, so that either can stand for the hand.
    for (const indice of [16, 18, 20, 22]) por(indice, pulso);
  }
  return marcos.map((marco) => ({ ...marco, x: 1 - marco.x }));
}
