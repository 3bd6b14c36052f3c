import type { Familia } from '../nucleo/familia';
import { amostra } from './amostra';
import { ASSIDUIDADE } from './assiduidade';
import { CALENDARIO } from './calendario';
import { CONVOCATORIA } from './convocatoria';
import { EVENTOS } from './eventos';
import { JOGOS_DO_ATLETA } from './jogosDoAtleta';
import { JOGOS_DO_TREINADOR } from './jogosDoTreinador';
import { rotas } from './rotas';
import { rotasDaFicha } from './rotasDaFicha';
import { tabelas } from './tabelas';

/** Matches, from the call-up to the closed sheet. */
export const JOGOS: Familia = {
  tabelas,
  rotas: [...rotas, ...rotasDaFicha],
  amostra,
  partes: [CONVOCATORIA, EVENTOS, ASSIDUIDADE, JOGOS_DO_ATLETA, JOGOS_DO_TREINADOR, CALENDARIO],
};
