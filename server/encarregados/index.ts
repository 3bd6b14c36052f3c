import type { Familia } from '../nucleo/familia';
import { acoes, decisoes } from './acoes';
import { amostra } from './amostra';
import { ANALISES_DO_EDUCANDO } from './analises';
import { AUTORIZACOES } from './autorizacoes';
import { CONVITES } from './convites';
import { FISIOS } from './fisios';
import { MEDICOES } from './medicoes';
import { MODULOS_DE_DADOS } from './modulos';
import { PARTILHAS } from './partilhas';
import { rotas } from './rotas';
import { tabelas } from './tabelas';
import { TREINADORES } from './treinadores';

/** Guardians, their children and what they allow. */
export const ENCARREGADOS: Familia = {
  tabelas,
  rotas,
  amostra,
  acoes,
  decisoes,
  partes: [CONVITES, MODULOS_DE_DADOS, AUTORIZACOES, TREINADORES, FISIOS, ANALISES_DO_EDUCANDO, MEDICOES, PARTILHAS],
};
