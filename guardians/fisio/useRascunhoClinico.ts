import { useEffect } from 'react';
import { guardarRascunho, type RascunhoClinico } from '@/data/store';
import { type Rascunho, useRascunho } from '@/shell/useRascunho';

/** With the name of what was sent and had no answer, for `useTentativa`. */
export type RascunhoAEnviar<T> = Rascunho<T> & { envio: Rascunho<string> };

/**
 * The draft of what a physiotherapist writes about an athlete. Of somebody whom she may no longer read the phone keeps
 * nothing; the open form still does, in case the access comes back.
 */
export function useRascunhoClinico<T>(
  que: RascunhoClinico,
  atletaId: string,
  recusada: boolean,
): RascunhoAEnviar<T> | undefined {
  const rascunho = useRascunho<T>(que, atletaId);
  const envio = useRascunho<string>(`envio do ${que}`, atletaId);
  const lido = !!rascunho && !!envio;
  useEffect(() => {
    if (!lido || !recusada) return;
    for (const qual of [que, `envio do ${que}`]) void guardarRascunho(qual, atletaId, null);
  }, [que, atletaId, lido, recusada]);
  return rascunho && envio && { ...rascunho, envio };
}
