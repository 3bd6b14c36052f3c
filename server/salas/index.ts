import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { CLASSIFICACAO } from './classificacao';
import { FLASH } from './flash';
import { HISTORICO } from './historico';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Drills on several phones, and the global ranking. */
export const SALAS: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [FLASH, HISTORICO, CLASSIFICACAO],
};
