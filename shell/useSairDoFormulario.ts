import { confirmar } from './alerta';
import { useI18n } from './i18n';
import { useVoltar } from './useVoltar';
import { useVoltarDaqui } from './useVoltarDaqui';

interface Formulario {
  /** Whether something would be lost. */
  alterado: boolean;
  /** Gives up what was typed, and its draft. */
  limpar: () => void;
}

/**
 * The way out of a form, for the arrow in its header: `<BackHeader onBack={…} />`. The Back key does the same. It asks
 * before anything typed is lost. Of several that listen to the Back key the last drawn hears it first, so where something
 * inside the form does, call this in a component that stands before it.
 */
export function useSairDoFormulario({ alterado, limpar }: Formulario, sair?: () => void): () => void {
  const { t } = useI18n();
  const voltar = useVoltarDaqui();
  const largar = () => {
    limpar();
    (sair ?? voltar)();
  };
  const recuar = () => {
    if (!alterado) return largar();
    confirmar(t('common.porGuardar'), t('common.porGuardarBody'), {
      cancelar: t('common.continuarAqui'),
      label: t('common.sairSemGuardar'),
      onPress: largar,
    });
  };
  useVoltar(recuar);
  return recuar;
}
