/*
 * Lists the accounts below a form for a new one. That form, the blocking, the deletion and the
 * password forms in the cards share one `decisao`, which is given the list's reload. The open
 * password form and its draft are held here and not in the card.
 */
import { useState } from 'react';
import type { ContaAdmin } from '@/data/api';
import { apiAdminDeleteUser, apiAdminToggleBlock, apiAdminUsers } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useEscritoNaLinha } from '@/shell/useFormulario';
import { confirmar, Label } from '@/ui';
import { CartaoDaConta, type PalavraPasse } from './CartaoDaConta';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { NovaConta } from './NovaConta';
import { useDecisao } from './useDecisao';

/** Everybody's accounts: an administrator makes, blocks and deletes them, and sets their passwords. */
export function AdminContas() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminContas.title')}>
      <Contas />
    </EcraDeAdmin>
  );
}

function Contas() {
  const { t } = useI18n();
  const carga = useCarregar(['adminContas'], ({ token }) => apiAdminUsers(token), { esquecer: true });
  const decisao = useDecisao(carga.recarregar);
  // The id of the account whose form is open, so at most one is open at a time.
  const [comFormulario, setComFormulario] = useState<number | null>(null);
  const escrito = useEscritoNaLinha<PalavraPasse>();
  const abrirFormulario = (id: number | null) => {
    // Opening and closing both drop the draft, so a password typed for one account can't turn up
    // in another's form.
    escrito.guardar(null);
    setComFormulario(id);
  };

  const alternar = ({ id, blocked }: ContaAdmin) =>
    decisao.fazer(async (token) => {
      // The same request blocks and unblocks, so it is only sent if nobody has done it already: a colleague may have,
      // or a try whose answer was lost.
      const hoje = (await apiAdminUsers(token)).find((conta) => conta.id === id);
      // `blocked` is what the list showed at the press. If it showed false and the account is
      // blocked by now, nothing is sent, as the request would unblock it. An account deleted
      // meanwhile is not found, and nothing is sent either.
      if (hoje?.blocked === blocked) await apiAdminToggleBlock(token, id);
    });
  const apagar = ({ id, nome }: ContaAdmin) =>
    confirmar(t('adminContas.apagarTitle', { nome }), t('adminContas.apagarBody'), {
      label: t('adminContas.apagar'),
      // Runs only once the question has been confirmed.
      onPress: () => decisao.fazer((token) => apiAdminDeleteUser(token, id)),
    });

  return (
    <ListaDeAdmin
      carga={carga}
      aberto={comFormulario}
      itens={(contas) => contas}
      keyExtractor={(conta) => String(conta.id)}
      initialNumToRender={6}
      topo={<NovaConta decisao={decisao} />}
      resumo={(contas) => <Label style={{ marginBottom: 0 }}>{t('adminContas.contas', { n: contas.length })}</Label>}
      renderItem={({ item }) => (
        <CartaoDaConta
          conta={item}
          decisao={decisao}
          comFormulario={item.id === comFormulario}
          escrito={escrito}
          abrirFormulario={abrirFormulario}
          alternar={() => alternar(item)}
          apagar={() => apagar(item)}
        />
      )}
    />
  );
}
