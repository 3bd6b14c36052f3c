import { View } from 'react-native';
import type { AssessmentProtocol } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Campo, Label } from '@/ui';
import { DatePicker } from '@/ui/DatePicker';

interface Props {
  value: string;
  onChange: (texto: string) => void;
}

export function CampoDoValor({ value, onChange, protocolo }: Props & { protocolo: AssessmentProtocol | undefined }) {
  const { t } = useI18n();
  const label = t('atletaAvaliacao.valueLabel');
  return (
    <Campo
      label={protocolo ? `${label} (${protocolo.unit})` : label}
      placeholder={t('atletaAvaliacao.valuePlaceholder')}
      keyboardType="numeric"
      value={value}
      onChangeText={onChange}
    />
  );
}

export function CampoDaData(data: Props) {
  const { t } = useI18n();
  return (
    <View>
      <Label campo>{t('atletaAvaliacao.dateLabel')}</Label>
      <DatePicker seguida {...data} maxYear={new Date().getFullYear() + 1} />
    </View>
  );
}
