import type { Frame } from './frame';

/** A front view's zoom lets letters and lines grow by this much and no more, so that coming closer makes room. */
export const CRESCIMENTO = 1.3;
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
