import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { amostraDeJuvenis } from './amostraDeJuvenis';
import { rotas } from './rotas';
import { SESSOES_DA_EQUIPA } from './sessoes';
import { tabelas } from './tabelas';

/** Teams with their members and assistants. */
export const EQUIPAS: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [SESSOES_DA_EQUIPA, { amostra: amostraDeJuvenis }],
};
