import { useState } from 'react';
import { apiAdminDeleteUser, apiAdminToggleBlock, apiAdminUsers, type ContaAdmin } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { confirmar, Label } from '@/ui';
import { CartaoDaConta } from './CartaoDaConta';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { NovaConta } from './NovaConta';
import { Rascunho } from './rascunho';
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
  const [comFormulario, setComFormulario] = useState<number | null>(null);
  const [palavraPasse, setPalavraPasse] = useState('');
  const abrirFormulario = (id: number | null) => {
    setComFormulario(id);
    setPalavraPasse('');
  };

  const alternar = ({ id, blocked }: ContaAdmin) =>
    decisao.fazer(async (token) => {
      // One request blocks and unblocks. A colleague, or a try whose answer was lost, may have done it already.
      const hoje = (await apiAdminUsers(token)).find((conta) => conta.id === id);
      if (hoje?.blocked === blocked) await apiAdminToggleBlock(token, id);
    });
  const apagar = ({ id, nome }: ContaAdmin) =>
    confirmar(t('adminContas.apagarTitle', { nome }), t('adminContas.apagarBody'), {
      label: t('adminContas.apagar'),
      onPress: () => decisao.fazer((token) => apiAdminDeleteUser(token, id)),
    });

  return (
    <Rascunho value={[palavraPasse, setPalavraPasse]}>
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
            abrirFormulario={abrirFormulario}
            alternar={() => alternar(item)}
            apagar={() => apagar(item)}
          />
        )}
      />
    </Rascunho>
  );
}
