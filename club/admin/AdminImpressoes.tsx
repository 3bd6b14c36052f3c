/*
 * Lists the print log, one entry for each record, with the document and the athlete in the title
 * and the person and the day beneath. The outer component supplies the screen and its title, while
 * the inner one loads the log and hands its logs array to the shared list. Nothing can be changed
 * here, as no row carries an action.
 */
import type { RegistoDeImpressao } from '@/data/api';
import { apiPrintLogs } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { documentoImpresso } from './documentoImpresso';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { Registo } from './Registo';

/** Who printed what about whom. */
export function AdminImpressoes() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminImpressoes.title')}>
      <Impressoes />
    </EcraDeAdmin>
  );
}

function Impressoes() {
  const { t } = useI18n();
  const carga = useCarregar(['adminImpressoes'], ({ token }) => apiPrintLogs(token), { esquecer: true });
  return (
    <ListaDeAdmin
      carga={carga}
      itens={({ logs }) => logs}
      keyExtractor={({ id }) => String(id)}
      vazio={t('adminImpressoes.emptyNobody')}
      renderItem={({ item }) => <Impressao {...item} />}
    />
  );
}

/**
 * The list spreads each record, so its fields arrive as props. A missing por becomes a dash, which
 * keeps the "by" phrase whole.
 */
function Impressao({ tipo, atleta, por, em }: RegistoDeImpressao) {
  const { t } = useI18n();
  return (
    <Registo title={porPontos(documentoImpresso(tipo, t), atleta)}>
      <Text letra="detalhe">{porPontos(t('common.by', { quem: por ?? '—' }), diaMesAno(em))}</Text>
    </Registo>
  );
}
