import type { Documento, SituacaoDoTipo } from '@/data/api';
import { addDays } from '@/data/dias';

/** A document with no more days than these left is about to expire. */
const DIAS_A_CADUCAR = 30;

/** How a validated document stands on a day; its last one still counts. */
export function estadoDaValidade(validade: Documento['validade'], hoje: string): SituacaoDoTipo['estado'] {
  if (!validade || validade > addDays(hoje, DIAS_A_CADUCAR)) return 'em_dia';
  return validade < hoje ? 'caducado' : 'a_caducar';
}
