import { isSyncPending } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
import { Cartao, PrimaryButton, Text } from '@/ui';
import { useConsentimento } from './useConsentimento';

const AMBAR = '#F59E0B';

/** Tells a minor that their data stay on this phone until a guardian authorises the account. */
export function ConsentPendingBanner() {
  const { dados: retido, recarregar } = useCarregar(['por-autorizar'], () => isSyncPending(), { local: true });
  // The phone learns of the guardian's answer when it sends something, also if there is nothing to receive.
  useRecarregarAoEnviar(recarregar);
  return retido ? <PorAutorizar /> : null;
}

function PorAutorizar() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados } = useConsentimento();
  // Nothing shows once the guardian has agreed: the next sync will find that out too.
  if (dados?.status === 'aceite') return null;
  const pedido = dados?.status === 'pendente';
  return (
    <Cartao cor={AMBAR} tinta style={{ borderRadius: 12, padding: 14 }}>
      <Text letra="forte" peso={800} cor={AMBAR}>
        {t('consentPendingBanner.title')}
      </Text>
      <Text letra="nota">
        {t(dados?.status === 'recusado' ? 'consentPendingBanner.refused' : 'consentPendingBanner.body')}
      </Text>
      {pedido && dados.guardian_email && (
        <Text letra="nota">{t('consentPendingBanner.askedWhom', { email: dados.guardian_email })}</Text>
      )}
      {dados?.status === 'desconhecido' && dados.answered_by && (
        <Text letra="nota">{t('consentPendingBanner.wrongAddress', { email: dados.answered_by })}</Text>
      )}
      <PrimaryButton
        liso
        block={false}
        label={t(pedido ? 'perfil.reenviarPedido' : 'consentPendingBanner.askAuth')}
        onPress={() => abrir('perfil', { primeiro: 'autorizacao' })}
        style={{ alignSelf: 'flex-start' }}
      />
    </Cartao>
  );
}
