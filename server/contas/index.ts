import type { Familia } from '../nucleo/familia';
import { acoes, decisoes } from './acoes';
import { amostra } from './amostra';
import { CONFIRMACAO_DO_EMAIL } from './confirmacaoDoEmail';
import { PERFIS } from './perfis';
import { POR_EMAIL } from './porEmail';
import { rotas } from './rotas';
import { tabelas } from './tabelas';
import { VERIFICACAO } from './verificacao';

/** Signing in, the own account and its pictures. */
export const CONTAS: Familia = {
  tabelas,
  rotas,
  amostra,
  acoes,
  decisoes,
  partes: [PERFIS, VERIFICACAO, CONFIRMACAO_DO_EMAIL, POR_EMAIL],
};
