import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { VERMELHO } from '../estados';

export function MotivoDaRecusa({ motivo }: { motivo?: string | null }) {
  const { t } = useI18n();
  if (!motivo) return null;
  return (
    <Text letra="detalhe" cor={VERMELHO}>
      {t('secretaria.motivoRecusa', { motivo })}
    </Text>
  );
}
