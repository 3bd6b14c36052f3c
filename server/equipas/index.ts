import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Teams with their members and assistants. */
export const EQUIPAS: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [],
};
