import { useEffect } from 'react';
import { guardarRascunho, type RascunhoClinico } from '@/data/store';
import { type Rascunho, useRascunho } from '@/shell/useRascunho';

/** With what was sent and had no answer: its name, for `useTentativa`, or what else tells it. */
export type RascunhoAEnviar<T, E = string> = Rascunho<T> & { envio: Rascunho<E> };

/**
 * The draft of what is written about an athlete's health. Of somebody whom the writer may no longer read the phone keeps
 * nothing; the open form still does, in case the access comes back.
 */
export function useRascunhoClinico<T, E = string>(
  que: RascunhoClinico,
  atletaId: string,
  recusada: boolean,
): RascunhoAEnviar<T, E> | undefined {
  const rascunho = useRascunho<T>(que, atletaId);
  const envio = useRascunho<E>(`envio do ${que}`, atletaId);
  const lido = !!rascunho && !!envio;
  useEffect(() => {
    if (!lido || !recusada) return;
    for (const qual of [que, `envio do ${que}`]) void guardarRascunho(qual, atletaId, null);
  }, [que, atletaId, lido, recusada]);
  return rascunho && envio && { ...rascunho, envio };
}
