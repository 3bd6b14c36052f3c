import { t } from '@/shell/traducao';
import { useVoltar } from '@/shell/useVoltar';
import { confirmar } from '@/ui';

/**
 * Leaves a room, also by the phone's Back key; while `perguntar` is true it asks first. When the phone that made the
 * room leaves, the room ends for everybody; a guest ends only its own part.
 */
export function useVoltarDaSala(perguntar: boolean, sair: () => unknown, paraTodos = true): () => void {
  const confirmarSaida = () =>
    paraTodos
      ? confirmar(t('ligacaoDaSala.terminarTitulo'), t('ligacaoDaSala.terminarCorpo'), {
          label: t('ligacaoDaSala.terminar'),
          onPress: sair,
        })
      : confirmar(t('ligacaoDaSala.sairTitulo'), t('ligacaoDaSala.sairCorpo'), {
          label: t('ligacaoDaSala.sair'),
          onPress: sair,
        });
  useVoltar(confirmarSaida, perguntar);
  return perguntar ? confirmarSaida : () => void sair();
}
