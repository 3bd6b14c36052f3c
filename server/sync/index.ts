import type { Familia } from '../nucleo/familia';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** The records that phones push and pull. */
export const SYNC: Familia = {
  tabelas,
  rotas,
  partes: [],
};
