import { useI18n } from '@/shell/i18n';
import { CampoDeData } from '@/ui/CampoDeData';

export function CampoDaValidade(campo: { value: string; onChangeText: (texto: string) => void }) {
  const { t } = useI18n();
  return <CampoDeData label={t('secretaria.validadeAte')} placeholder={t('secretaria.formaDaData')} {...campo} />;
}
