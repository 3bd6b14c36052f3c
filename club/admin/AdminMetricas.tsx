/*
 * Loads the proposed metrics and gives each one a card where it can be approved or sent back. The
 * response wraps the list in metricas, so both the rows and the count above them unpack it. One
 * decision state serves the whole list, so a request started on one card disables the buttons of
 * the others too.
 */
import { apiAdminMetricasPend } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { CartaoDaMetrica } from './CartaoDaMetrica';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { useDecisao } from './useDecisao';

/** The metrics that people propose. */
export function AdminMetricas() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminMetricas.title')}>
      <Propostas />
    </EcraDeAdmin>
  );
}

/**
 * A count that is missing here falls to proposalsMany: 0 gives nothingPending, 1 gives
 * proposalsOne and 4 gives proposalsMany.
 */
const CONTAGEM = { 0: 'nothingPending', 1: 'proposalsOne' } as const;

function Propostas() {
  const { t } = useI18n();
  const carga = useCarregar(['adminMetricas'], ({ token }) => apiAdminMetricasPend(token), { esquecer: true });
  const decisao = useDecisao(carga.recarregar);
  return (
    <ListaDeAdmin
      carga={carga}
      itens={({ metricas }) => metricas}
      keyExtractor={({ id }) => String(id)}
      resumo={({ metricas: { length: n } }) => (
        <Text letra="nota">{t(`adminMetricas.${CONTAGEM[n as 0 | 1] ?? 'proposalsMany'}`, { n })}</Text>
      )}
      renderItem={({ item }) => <CartaoDaMetrica metrica={item} decisao={decisao} />}
    />
  );
}
