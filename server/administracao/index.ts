import type { Familia } from '../nucleo/familia';

/** What the service's administrators do. */
export const ADMINISTRACAO: Familia = {
  partes: [],
};
