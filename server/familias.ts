import { ATRIBUICOES } from './atribuicoes';
import { BIBLIOTECA } from './biblioteca';
import { CLASSIFICACAO } from './classificacao';
import { CLUBES } from './clubes';
import { CONSENTIMENTOS } from './consentimentos';
import { CONTAS } from './contas';
import { EQUIPAS } from './equipas';
import { HOMES } from './homes';
import { LIGACOES } from './ligacoes';
import { PERFIS } from './perfis';
import { POR_CONSTRUIR } from './porConstruir';
import type { Rota } from './rota';
import { ROTINAS } from './rotinas';
import { SAUDE } from './saude';
import { SYNC } from './sync';
import { VERIFICACAO } from './verificacao';

export const ROTAS: readonly Rota[] = [
  ...CONTAS,
  ...VERIFICACAO,
  ...PERFIS,
  ...SYNC,
  ...LIGACOES,
  ...CONSENTIMENTOS,
  ...EQUIPAS,
  ...ATRIBUICOES,
  ...ROTINAS,
  ...BIBLIOTECA,
  ...CLASSIFICACAO,
  ...CLUBES,
  ...SAUDE,
  ...HOMES,
  ...POR_CONSTRUIR,
];
