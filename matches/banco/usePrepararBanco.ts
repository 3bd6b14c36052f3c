import { useEffect } from 'react';
import type { DadosDoJogo } from '@/data/api';
import { PRODUTO } from '@/data/produto';
import { bancoDoJogo } from './bancoDoJogo';

/**
 * Keeps a match on the phone as it stands, so that its bench opens on a pitch without network: when a screen has loaded
 * it, and again when that changes. For those who may record it; a closed sheet has nothing left to record.
 */
export function usePrepararBanco(lido: { jogo: DadosDoJogo } | null | undefined): void {
  useEffect(() => {
    if (!PRODUTO.registoDeJogo || !lido || lido.jogo.ficha_fechada_em) return;
    // A load that fails is told by the bench, once it is opened.
    bancoDoJogo(String(lido.jogo.id))
      .then((banco) => banco.carregar())
      .catch(() => {});
  }, [lido]);
}
