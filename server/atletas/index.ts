import type { Familia } from '../nucleo/familia';
import { acoes, decisoes } from './acoes';
import { amostra } from './amostra';
import { AVALIACOES } from './avaliacoes';
import { CARGA } from './carga';
import { EVOLUCOES } from './evolucoes';
import { FUSOES } from './fusoes';
import { NOTAS } from './notas';
import { PLANTEIS } from './planteis';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Athletes and their links to coaches. */
export const ATLETAS: Familia = {
  tabelas,
  rotas,
  amostra,
  acoes,
  decisoes,
  partes: [NOTAS, PLANTEIS, CARGA, AVALIACOES, EVOLUCOES, FUSOES],
};
