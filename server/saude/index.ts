import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { ESCOLAR } from './escolar';
import { ESTADO_CLINICO } from './estadoClinico';
import { MENSAGENS } from './mensagens';
import { PLANOS } from './planos';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Physiotherapy and school. */
export const SAUDE: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [ESTADO_CLINICO, PLANOS, MENSAGENS, ESCOLAR],
};
