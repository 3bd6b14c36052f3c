import type { Familia } from '../nucleo/familia';
import { acoes, decisoes } from './acoes';
import { amostra } from './amostra';
import { DIAGRAMAS } from './diagramas';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Folders, the shared library and changes to the catalogue. */
export const EXERCICIOS: Familia = {
  tabelas,
  rotas,
  amostra,
  acoes,
  decisoes,
  partes: [DIAGRAMAS],
};
