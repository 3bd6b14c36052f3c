/*
 * Lists the log of administrators who looked into other accounts, with a note above it. The outer
 * component gives the screen its title; the inner one loads the log and passes its logs array to
 * the shared list. Each record becomes a title that runs from administrator to account, with the
 * reason and the day beneath, and nothing here can change it.
 */
import type { AcessoDeSuporteRegistado } from '@/data/api';
import { apiSupportLogs } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { Registo } from './Registo';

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
      keyExtractor={({ id }) => String(id)}
      topo={<Text letra="detalhe">{t('adminSuporte.nota')}</Text>}
      vazio={t('adminSuporte.semAcessos')}
      renderItem={({ item }) => <Acesso {...item} />}
    />
  );
}

/**
 * The account shows its name, else its e-mail, else a dash. The || skips a blank name too, while
 * ?? replaces admin only when it is null or undefined.
 */
const Acesso = ({ admin, utilizador, email, motivo, em }: AcessoDeSuporteRegistado) => (
  <Registo title={`${admin ?? '—'} → ${utilizador || email || '—'}`}>
    <Text letra="detalhe">{porPontos(motivo, diaMesAno(em))}</Text>
  </Registo>
);
