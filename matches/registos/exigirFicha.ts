import type { DadosDaFicha } from '@/data/api';
import { t } from '@/shell/traducao';
import { eFicha } from './eFicha';

export function exigirFicha(resposta: unknown): DadosDaFicha {
  if (!eFicha(resposta)) throw new Error(t('common.actionFailed'));
  return resposta;
}
