import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { DECISOES } from './decisoes';
import { FOTOGRAMAS } from './fotogramas';
import { INTERRUPTOR } from './interruptor';
import { SERVICO_DE_ANALISE } from './servico';
import { SUGESTOES } from './sugestoes';
import { TELESTRACOES } from './telestracoes';

/** Analyses of movement, and videos that coaches draw on. */
export const ANALISES: Familia = {
  amostra,
  partes: [TELESTRACOES, SERVICO_DE_ANALISE, FOTOGRAMAS, DECISOES, SUGESTOES, INTERRUPTOR],
};
