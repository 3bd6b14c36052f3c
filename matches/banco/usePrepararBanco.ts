import { useEffect } from 'react';
import type { DadosDoJogo } from '@/data/api';
import { prepararBanco } from './prepararBanco';

/** Prepares a match's bench when a screen has loaded the match, and again when that changes. */
export function usePrepararBanco(lido: { jogo: DadosDoJogo } | null | undefined): void {
  useEffect(() => {
    if (lido) void prepararBanco(lido.jogo);
  }, [lido]);
}
