import type { Ponto } from '@/platform/camara.tipos';

/** One cell of the grid, in fractions of the camera's view. */
export interface TargetZone {
  /** As in `r2c1`; rows and columns count from 0. */
  id: string;
  x: number;
  y: number;
  w: number;
  h: number;
}

export const DEFAULT_SCORE = { greenHit: 100, speedBonusMax: 50, redHitPenalty: -75, greenMissPenalty: 0 };

/** The zones of a grid, row by row. */
export function gridNxM(rows: number, cols: number): TargetZone[] {
  return Array.from({ length: rows * cols }, (_, n) => {
    const [i, j] = [Math.floor(n / cols), n % cols];
    return { id: `r${i}c${j}`, x: j / cols, y: i / rows, w: 1 / cols, h: 1 / rows };
  });
}

/** All four edges belong to the zone. */
export const pointInZone = ({ x, y }: Ponto, zone: TargetZone): boolean =>
  x >= zone.x && x <= zone.x + zone.w && y >= zone.y && y <= zone.y + zone.h;

export const zoneAt = (point: Ponto, zones: readonly TargetZone[]): TargetZone | undefined =>
  zones.find((zone) => pointInZone(point, zone));

/** `fraction` is how much of the target's time had passed: the sooner a green is hit, the more it is worth. */
export function scoreHit(kind: 'green' | 'red', fraction: number, constants = DEFAULT_SCORE): number {
  if (kind === 'red') return constants.redHitPenalty;
  return constants.greenHit + Math.round(constants.speedBonusMax * (1 - Math.min(1, Math.max(0, fraction))));
}
