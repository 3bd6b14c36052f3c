import { t } from '@/shell/traducao';
import { useVoltar } from '@/shell/useVoltar';
import { confirmar } from '@/ui';

/** Back in a room that ends with this phone: it asks first, on the phone's key too, while somebody else is there. */
export function useVoltarDaSala(acompanhado: boolean, terminar: () => unknown): () => void {
  const perguntar = () =>
    confirmar(t('ligacaoDaSala.terminarTitulo'), t('ligacaoDaSala.terminarCorpo'), {
      label: t('ligacaoDaSala.terminar'),
      onPress: terminar,
    });
  useVoltar(perguntar, acompanhado);
  return acompanhado ? perguntar : () => void terminar();
}
