import { CONSENTIMENTOS } from './consentimentos';
import { CONTAS } from './contas';
import { LIGACOES } from './ligacoes';
import type { Rota } from './rota';
import { SYNC } from './sync';
import { VERIFICACAO } from './verificacao';

export const ROTAS: readonly Rota[] = [...CONTAS, ...VERIFICACAO, ...SYNC, ...LIGACOES, ...CONSENTIMENTOS];
