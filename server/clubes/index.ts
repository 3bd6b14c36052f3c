import type { Familia } from '../nucleo/familia';
import { acoes, decisoes } from './acoes';
import { amostra } from './amostra';
import { DOCUMENTOS } from './documentos';
import { LIGACOES_DIRETAS } from './ligacoesDiretas';
import { PESSOAL } from './pessoal';
import { QUOTAS } from './quotas';
import { REGISTO } from './registo';
import { rotas } from './rotas';
import { SINAIS } from './sinais';
import { tabelas } from './tabelas';
import { VALIDACAO } from './validacao';
import { VISAO } from './visao';

/** Clubs and who works for them. */
export const CLUBES: Familia = {
  tabelas,
  rotas,
  amostra,
  acoes,
  decisoes,
  partes: [REGISTO, VALIDACAO, PESSOAL, SINAIS, QUOTAS, DOCUMENTOS, VISAO, LIGACOES_DIRETAS],
};
