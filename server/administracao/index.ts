import type { Familia } from '../nucleo/familia';
import { EXERCICIOS_PROPOSTOS } from './exercicios';
import { METRICAS } from './metricas';
import { VERIFICACOES } from './verificacoes';

/** What the service's administrators do. */
export const ADMINISTRACAO: Familia = {
  partes: [VERIFICACOES, EXERCICIOS_PROPOSTOS, METRICAS],
};
