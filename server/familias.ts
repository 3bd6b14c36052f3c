import { LIGACOES } from './atletas/ligacoes';
import { PERFIS } from './atletas/perfis';
import { CLUBES } from './clubes/rotas';
import { CONTAS } from './contas/rotas';
import { VERIFICACAO } from './contas/verificacao';
import { CONSENTIMENTOS } from './encarregados/consentimentos';
import { EQUIPAS } from './equipas/rotas';
import { BIBLIOTECA } from './exercicios/rotas';
import { HOMES } from './homes';
import type { Rota } from './http/rota';
import { POR_CONSTRUIR } from './porConstruir';
import { CLASSIFICACAO } from './salas/classificacao';
import { SAUDE } from './saude/rotas';
import { SYNC } from './sync/rotas';
import { ATRIBUICOES } from './treinos/atribuicoes';
import { ROTINAS } from './treinos/rotinas';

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
