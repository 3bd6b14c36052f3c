import type { Familia } from '../nucleo/familia';
import { rotas } from './rotas';

/** Matches and call-ups. */
export const JOGOS: Familia = {
  rotas,
  partes: [],
};
