/*
 * Three logs that an administrator can read but not change: guardians' consents, prints, and
 * support access to accounts. They are built alike: an outer component sets the screen and its
 * title, an inner one loads the records and passes them to the list, and a small row component
 * turns one record into a Registo. The rows share juntar for lines with optional parts and chaveDe
 * for their keys.
 */
import type { ReactNode } from 'react';
import {
  type AcessoDeSuporteRegistado,
  apiAdminConsents,
  apiPrintLogs,
  apiSupportLogs,
  type RegistoDeConsentimento,
  type RegistoDeImpressao,
} from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Cartao, type Cor, Text } from '@/ui';
import { dataLocal } from '@/ui/datas';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';

/** The parts that are there, with a dot between them. */
const juntar = (...partes: (string | false | null | undefined)[]) => partes.filter(Boolean).join(' · ');

/**
 * Ids are numbers here and the list is given text keys, so id 12 becomes "12".
 */
const chaveDe = ({ id }: { id: number }) => String(id);

/**
 * The card that the three kinds of record share. Of its users here, only a consent passes cor, and
 * only when it is at risk.
 */
function Registo({ title, cor, children }: { title: string; cor?: Cor; children: ReactNode }) {
  return (
    <Cartao gap={4} cor={cor} testID="registo">
      <Text letra="forte" peso={700}>
        {title}
      </Text>
      {children}
    </Cartao>
  );
}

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
      keyExtractor={chaveDe}
      vazio={t('adminConsentimentos.semRegistos')}
      renderItem={({ item }) => <Consentimento {...item} />}
    />
  );
}

function Consentimento(consentimento: RegistoDeConsentimento) {
  const { t } = useI18n();
  const { atleta, guardianName, guardianEmail, status, allowApp, allowRanking, emRisco } = consentimento;
  const { method, grantedAt, requestedAt } = consentimento;
  // The date of the grant wins over the date of the request. With neither, quando is empty and
  // juntar drops it, so the last line shows just the method or its dash.
  const quando = grantedAt
    ? t('adminConsentimentos.dado', { data: dataLocal(grantedAt) })
    : requestedAt && t('adminConsentimentos.pedido', { data: dataLocal(requestedAt) });
  // Flags turn into words only when true: status "granted" with allowApp true and allowRanking
  // false reads "granted · app". The two colours are chosen apart, the card's by emRisco and the
  // status line's by status, so a granted consent can still sit on a warning card.
  return (
    <Registo title={atleta} cor={emRisco ? 'aviso' : undefined}>
      <Text letra="detalhe">{juntar(`${t('adminConsentimentos.ee')} ${guardianName ?? '—'}`, guardianEmail)}</Text>
      <Text letra="detalhe" cor={status === 'granted' ? 'bom' : 'aviso'}>
        {juntar(status, allowApp && 'app', allowRanking && 'ranking', emRisco && t('adminConsentimentos.emRisco'))}
      </Text>
      <Text letra="detalhe">{juntar(method ?? '—', quando)}</Text>
    </Registo>
  );
}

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
      keyExtractor={chaveDe}
      vazio={t('adminImpressoes.emptyNobody')}
      renderItem={({ item }) => <Impressao {...item} />}
    />
  );
}

/**
 * tipo appears as the record holds it, without translation. A missing por becomes a dash.
 */
function Impressao({ tipo, atleta, por, em }: RegistoDeImpressao) {
  const { t } = useI18n();
  return (
    <Registo title={juntar(tipo, atleta)}>
      <Text letra="detalhe">{juntar(t('common.by', { quem: por ?? '—' }), dataLocal(em))}</Text>
    </Registo>
  );
}

/** Which administrator looked into whose account, and why. */
export function AdminSuporte() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminSuporte.title')}>
      <Acessos />
    </EcraDeAdmin>
  );
}

function Acessos() {
  const { t } = useI18n();
  const carga = useCarregar(['adminSuporte'], ({ token }) => apiSupportLogs(token), { esquecer: true });
  return (
    <ListaDeAdmin
      carga={carga}
      itens={({ logs }) => logs}
      keyExtractor={chaveDe}
      topo={<Text letra="detalhe">{t('adminSuporte.nota')}</Text>}
      vazio={t('adminSuporte.semAcessos')}
      renderItem={({ item }) => <Acesso {...item} />}
    />
  );
}

/**
 * The title runs from the administrator to the account. The account's name gives way to the e-mail
 * and then to a dash; the || passes over a blank name as well as a missing one, while the ?? on
 * admin reacts only to null or undefined.
 */
const Acesso = ({ admin, utilizador, email, motivo, em }: AcessoDeSuporteRegistado) => (
  <Registo title={`${admin ?? '—'} → ${utilizador || email || '—'}`}>
    <Text letra="detalhe">{juntar(motivo, dataLocal(em))}</Text>
  </Registo>
);
