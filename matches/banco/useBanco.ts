import { useCarregarLocal } from '@/shell/carregar';
import { bancoDoJogo } from './bancoDoJogo';

/** A game's bench, as this phone keeps it. */
export const useBanco = (jogoId: string) =>
  useCarregarLocal(['banco', jogoId], () => bancoDoJogo(jogoId), { esquecer: true });
