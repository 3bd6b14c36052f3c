import { useI18n } from '@/shell/i18n';
import { Campo } from '@/ui';
import { FORMA_DE_DATA } from '../datas';

export function CampoDaValidade(campo: { value: string; onChangeText: (texto: string) => void }) {
  const { t } = useI18n();
  return <Campo label={t('secretaria.validadeAte')} placeholder={FORMA_DE_DATA} {...campo} />;
}
