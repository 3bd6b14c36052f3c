import { useFocusEffect } from 'expo-router';
import { useCallback, useSyncExternalStore } from 'react';
import { porEnviar } from './fila';
import { useBanco } from './useBanco';

const NADA_A_OUVIR = () => () => {};

/** How many records of a game wait on this phone's bench, which sends them only while it is open. */
export function usePorEnviar(jogoId: string): number {
  const { dados: banco } = useBanco(jogoId);
  useFocusEffect(
    useCallback(() => {
      // Records that were tried may have reached the server, though its answer was lost: the sheet tells.
      if (banco?.ver().fila.some((operacao) => operacao.op === 'criar' && operacao.fase)) void banco.carregar();
    }, [banco]),
  );
  return useSyncExternalStore(banco?.ouvir ?? NADA_A_OUVIR, () => {
    const { ficha, fila = [] } = banco?.ver() ?? {};
    return porEnviar(ficha?.eventos ?? [], fila);
  });
}
