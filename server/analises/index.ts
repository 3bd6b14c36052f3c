import type { Familia } from '../nucleo/familia';

/** Analyses of movement, and videos that coaches draw on. */
export const ANALISES: Familia = {
  partes: [],
};
