/** The board draws into a viewBox of this size, whatever the screen. */
export const VB_W = 1000;
export const VB_H = 700;

/** A point of the scene, of the viewBox or of the canvas. */
export interface XY {
  x: number;
  y: number;
}

/** In metres: across the pitch, out from the goal line, and up (0 when absent). */
export type PontoDoMundo = readonly [x: number, y: number, z?: number];

export const entre = (valor: number, min: number, max: number) => Math.min(max, Math.max(min, valor));
