import { useEffect } from 'react';
import { guardarRascunho, type RascunhoClinico } from '@/data/store';
import { type RascunhoAEnviar, useRascunhoAEnviar } from '@/shell/useRascunho';

/**
 * The draft of what is written about an athlete's health. Once the writer may no longer read that athlete the phone
 * keeps no draft; the open form still holds the text, in case the access comes back.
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
