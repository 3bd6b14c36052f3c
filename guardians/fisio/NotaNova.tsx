import { useI18n } from '@/shell/i18n';
import { Campo, Cartao, PrimaryButton } from '@/ui';
import type { useNotaNova } from './useNotaNova';

export function NotaNova({ formulario: { campos, mudar }, guardarNota, aGuardar }: ReturnType<typeof useNotaNova>) {
  const { t } = useI18n();
  return (
    <Cartao title={t('fisioFicha.newNote')} gap={12}>
      <Campo
        multiline
        label={t('fisioFicha.onlyYou')}
        placeholder={t('fisioFicha.notePlaceholder')}
        editable={!aGuardar}
        value={campos.nota}
        onChangeText={(nota) => mudar({ nota })}
      />
      <Campo
        multiline
        label={t('fisioFicha.summaryLabel')}
        placeholder={t('fisioFicha.summaryPlaceholder')}
        editable={!aGuardar}
        value={campos.resumo}
        onChangeText={(resumo) => mudar({ resumo })}
      />
      <PrimaryButton label={t(aGuardar ? 'fisioFicha.saving' : 'fisioFicha.saveNote')} onPress={guardarNota} />
    </Cartao>
  );
}
