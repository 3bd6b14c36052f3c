import { useEffect } from 'react';
import { guardarRascunho, type RascunhoClinico } from '@/data/store';
import { type RascunhoAEnviar, useRascunhoAEnviar } from '@/shell/useRascunho';

/**
 * The draft of what is written about an athlete's health. Of somebody whom the writer may no longer read the phone keeps
 * nothing; the open form still does, in case the access comes back.
 */
export function useRascunhoClinico<T, E = string>(
  que: RascunhoClinico,
  atletaId: string,
  recusada: boolean,
): RascunhoAEnviar<T, E> | undefined {
  const rascunho = useRascunhoAEnviar<T, E>(que, atletaId);
  const lido = !!rascunho;
  useEffect(() => {
    if (!lido || !recusada) return;
    for (const qual of [que, `envio do ${que}`]) void guardarRascunho(qual, atletaId, null);
  }, [que, atletaId, lido, recusada]);
  return rascunho;
}
