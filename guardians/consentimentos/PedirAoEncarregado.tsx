import { useConsentimento } from '@/athletes';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { SecondaryButton } from '@/ui';

/** Leads an athlete who has no guardian yet to the request to one. */
export function PedirAoEncarregado() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const settled = useConsentimento().dados?.settled;
  if (settled === undefined || settled === 'guardian') return null;
  return (
    <SecondaryButton
      label={t('escolar.pedirAoEncarregado')}
      onPress={() => abrir('perfil', { primeiro: 'autorizacao' })}
    />
  );
}
