import { useEffect } from 'react';
import { guardarRascunho, type RascunhoClinico } from '@/data/store';
import { useRascunho } from '@/shell/useRascunho';

/**
 * The draft of what a physiotherapist writes about an athlete. Of somebody whom she may no longer read the phone keeps
 * nothing; the open form still does, in case the access comes back.
 */
export function useRascunhoClinico<T>(que: RascunhoClinico, atletaId: string, recusada: boolean) {
  const rascunho = useRascunho<T>(que, atletaId);
  const lido = !!rascunho;
  useEffect(() => {
    if (lido && recusada) void guardarRascunho(que, atletaId, null);
  }, [que, atletaId, lido, recusada]);
  return rascunho;
}
