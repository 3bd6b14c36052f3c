/*
 * Maps the state of the connection to a message: a warning for 'a-religar', a plain text for
 * 'perdido', and nothing for other states or null.
 */
import type { EstadoDaLigacao } from '@/ble/ligar';
import { useI18n } from '@/shell/i18n';
import { Mensagem } from '@/ui';

/** Tells that the room is out of reach. */
export function AvisoDaLigacao({ ligacao }: { ligacao: EstadoDaLigacao | null }) {
  const { t } = useI18n();
  if (ligacao === 'a-religar') return <Mensagem centro cor="aviso" texto={t('drillSalaReacao.ligacaoPerdida')} />;
  return ligacao === 'perdido' && <Mensagem centro texto={t('drillSalaReacao.semLigacaoAnfitriao')} />;
}
