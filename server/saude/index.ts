import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { ESCOLAR } from './escolar';
import { ESTADO_CLINICO } from './estadoClinico';
import { EXERCICIOS_DO_FISIO } from './exerciciosDoFisio';
import { FICHA_DO_FISIO } from './fichaDoFisio';
import { MENSAGENS } from './mensagens';
import { NOTAS_DO_FISIO } from './notasDoFisio';
import { PLANOS } from './planos';
import { PRESCREVER } from './prescrever';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Physiotherapy and school. */
export const SAUDE: Familia = {
  tabelas,
  rotas,
  amostra,
  partes: [ESTADO_CLINICO, FICHA_DO_FISIO, NOTAS_DO_FISIO, PLANOS, PRESCREVER, EXERCICIOS_DO_FISIO, MENSAGENS, ESCOLAR],
};
