import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { JOGOS_DO_TREINADOR } from './jogosDoTreinador';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Matches and call-ups. */
export const JOGOS: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [JOGOS_DO_TREINADOR],
};
