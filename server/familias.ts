import { CONTAS } from './contas';
import type { Rota } from './rota';

export const ROTAS: readonly Rota[] = [...CONTAS];
