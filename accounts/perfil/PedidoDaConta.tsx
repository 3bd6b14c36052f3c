import { useConsentimento } from '@/athletes';
import { apiRequestConsent } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { PedidoAoEncarregado, usePedidoAoEncarregado } from './PedidoAoEncarregado';

/** An athlete's request that a guardian answers for the account, and what has become of it. */
export function PedidoDaConta({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const { dados, conferirSeFalhar, recarregar } = useConsentimento();
  const pedido = usePedidoAoEncarregado(
    async ({ token }, email) => {
      await conferirSeFalhar(apiRequestConsent(token, atletaId, email));
      await recarregar();
    },
    { enviado: t('perfil.pedidoConsentBody'), titulo: t('perfil.naoEnviar'), semMensagem: t('perfil.verificaLigacao') },
  );
  const { status, guardian_email: email, answered_by: quem } = dados ?? {};
  const pendente = status === 'pendente';
  return (
    <>
      {pendente && email && <Text letra="forte">{t('consentPendingBanner.askedWhom', { email })}</Text>}
      {status === 'desconhecido' && quem && (
        <Text letra="forte">{t('consentPendingBanner.wrongAddress', { email: quem })}</Text>
      )}
      {status === 'declinado' && quem && <Text letra="forte">{t('perfil.declinadoPor', { nome: quem })}</Text>}
      <PedidoAoEncarregado
        pedido={pedido}
        botao={t(pendente ? 'perfil.reenviarPedido' : 'perfil.pedirAutorizacao')}
        consentimento={dados}
      />
    </>
  );
}
