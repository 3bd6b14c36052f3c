import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Matches and call-ups. */
export const JOGOS: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [],
};
