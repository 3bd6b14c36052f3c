/*
 * Lists the consent records, each as a card of three lines: the guardian, the state with what was
 * allowed, and the method with a date. The records are shown in the order in which they arrive,
 * and nothing can be changed here.
 */
import type { RegistoDeConsentimento } from '@/data/api';
import { apiAdminConsents } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { emPalavras, useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { Registo } from './Registo';

/** What guardians answered about their children's accounts. */
export function AdminConsentimentos() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminConsentimentos.title')}>
      <Consentimentos />
    </EcraDeAdmin>
  );
}

function Consentimentos() {
  const { t } = useI18n();
  const carga = useCarregar(['adminConsentimentos'], ({ token }) => apiAdminConsents(token), { esquecer: true });
  return (
    <ListaDeAdmin
      carga={carga}
      itens={(consentimentos) => consentimentos}
      keyExtractor={({ id }) => String(id)}
      vazio={t('adminConsentimentos.semRegistos')}
      renderItem={({ item }) => <Consentimento {...item} />}
    />
  );
}

/**
 * `emRisco` colours the whole card and adds a word to the second line, while the colour of that
 * line depends on `status` alone: only 'granted' is good.
 */
function Consentimento(consentimento: RegistoDeConsentimento) {
  const { t } = useI18n();
  const { atleta, guardianName, guardianEmail, status, allowApp, allowRanking, emRisco } = consentimento;
  const { method, grantedAt, requestedAt } = consentimento;
  const estado = emPalavras('adminConsentimentos.estado_', status);
  // The date of the answer goes before that of the request. With neither, `quando` stays empty and
  // `porPontos` gets the method, or a dash, with nothing to follow.
  const quando = grantedAt
    ? t('adminConsentimentos.dado', { data: diaMesAno(grantedAt) })
    : requestedAt && t('adminConsentimentos.pedido', { data: diaMesAno(requestedAt) });
  return (
    <Registo title={atleta} cor={emRisco ? 'aviso' : undefined}>
      <Text letra="detalhe">{porPontos(`${t('adminConsentimentos.ee')} ${guardianName ?? '—'}`, guardianEmail)}</Text>
      <Text letra="detalhe" cor={status === 'granted' ? 'bom' : 'aviso'}>
        {porPontos(estado, allowApp && 'app', allowRanking && 'ranking', emRisco && t('adminConsentimentos.emRisco'))}
      </Text>
      <Text letra="detalhe">{porPontos(method ?? '—', quando)}</Text>
    </Registo>
  );
}
