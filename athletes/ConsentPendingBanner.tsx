import { isSyncPending } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
import { Cartao, PrimaryButton, Text } from '@/ui';

const AMBAR = '#F59E0B';

/** Tells a minor that their data stay on this phone until a guardian authorises the account. */
export function ConsentPendingBanner() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados: pendente, recarregar } = useCarregar(['por-autorizar'], () => isSyncPending());
  // The guardian's answer comes with the reply to what is sent, also when there is nothing to receive.
  useRecarregarAoEnviar(recarregar);
  if (!pendente) return null;
  return (
    <Cartao cor={AMBAR} tinta style={{ borderRadius: 12, padding: 14 }}>
      <Text letra="forte" peso={800} cor={AMBAR}>
        {t('consentPendingBanner.title')}
      </Text>
      <Text letra="nota">{t('consentPendingBanner.body')}</Text>
      <PrimaryButton
        liso
        block={false}
        label={t('consentPendingBanner.askAuth')}
        onPress={() => abrir('perfil')}
        style={{ alignSelf: 'flex-start' }}
      />
    </Cartao>
  );
}
