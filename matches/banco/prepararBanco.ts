import type { DadosDoJogo } from '@/data/api';
import { PRODUTO } from '@/data/produto';
import { bancoDoJogo } from './bancoDoJogo';

/**
 * Keeps a match on the phone as it stands, so that its bench opens on a pitch without network; one that was closed
 * elsewhere then shows so. For those who may record it.
 */
export function prepararBanco({ id }: Pick<DadosDoJogo, 'id'>): void {
  if (!PRODUTO.registoDeJogo) return;
  // A load that fails is told by the bench, once it is opened.
  bancoDoJogo(String(id))
    .then((banco) => banco.carregar())
    .catch(() => {});
}
