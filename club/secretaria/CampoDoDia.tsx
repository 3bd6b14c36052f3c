import { useI18n } from '@/shell/i18n';
import { Campo } from '@/ui';

/** A fee's due day, of one or two figures. */
export function CampoDoDia({ value, mudar }: { value: string; mudar: (dia: string) => void }) {
  const { t } = useI18n();
  return (
    <Campo
      label={t('secretaria.diaVencimento')}
      placeholder={t('secretaria.diaVencimento')}
      keyboardType="number-pad"
      value={value}
      onChangeText={(dia) => mudar(dia.replace(/\D/g, '').slice(0, 2))}
    />
  );
}
