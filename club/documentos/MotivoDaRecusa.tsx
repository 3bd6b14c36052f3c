import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { COR_DA_FALTA } from '@/ui/constantes';

export function MotivoDaRecusa({ motivo }: { motivo?: string | null }) {
  const { t } = useI18n();
  if (!motivo) return null;
  return (
    <Text letra="detalhe" cor={COR_DA_FALTA}>
      {t('secretaria.motivoRecusa', { motivo })}
    </Text>
  );
}
