import type { Entrega } from '@/data/store';
import { t } from './traducao';

/** Whom a team's training has reached. */
export function textoDaEntrega({ created, total, skipped }: Entrega): string {
  const receberam = t('sessaoPlano.treinoAtribuidoEquipaBody', { created, total });
  return skipped > 0 ? `${receberam}\n${t('sessaoPlano.treinoAtribuidoEquipaSkip', { skipped })}` : receberam;
}
