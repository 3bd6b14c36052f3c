import { t } from '@/shell/traducao';
import { useVoltar } from '@/shell/useVoltar';
import { confirmar } from '@/ui';

/**
 * Back in a room: while `perguntar` it asks first, on the phone's key too. With the phone that made it the room ends for
 * everybody; a guest ends only its own part.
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
