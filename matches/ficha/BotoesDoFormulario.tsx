import { useI18n } from '@/shell/i18n';
import { Fila, PrimaryButton, SecondaryButton } from '@/ui';

interface Props {
  label: string;
  completo: boolean;
  aFazer: boolean;
  confirmar: () => void;
  cancelar: () => void;
}

export function BotoesDoFormulario({ label, completo, aFazer, confirmar, cancelar }: Props) {
  const { t } = useI18n();
  return (
    <Fila>
      <PrimaryButton
        label={label}
        aFazer={aFazer}
        disabled={!completo}
        onPress={() => confirmar()}
        style={[{ flex: 1, alignSelf: 'center' }, !completo && { opacity: 0.5 }]}
      />
      <SecondaryButton label={t('common.cancel')} onPress={() => cancelar()} />
    </Fila>
  );
}
