import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Physiotherapy and school. */
export const SAUDE: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [],
};
