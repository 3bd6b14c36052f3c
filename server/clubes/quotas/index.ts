import type { Familia } from '../../nucleo/familia';
import { amostra } from './amostra';
import { rotasDasPrestacoes } from './prestacoes';
import { rotasDasQuotas } from './quotas';
import { tabelas } from './tabelas';

/** A club's fees, and what each athlete owes of them. */
export const QUOTAS: Familia = { tabelas, rotas: [...rotasDasQuotas, ...rotasDasPrestacoes], amostra };
