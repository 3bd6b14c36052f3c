import type { Familia } from '../nucleo/familia';
import { acoes } from './acoes';
import { amostra } from './amostra';
import { rotas } from './rotas';
import { SINAIS } from './sinais';
import { tabelas } from './tabelas';

/** Clubs and who works for them. */
export const CLUBES: Familia = {
  tabelas,
  rotas,
  amostra,
  acoes,
  partes: [SINAIS],
};
