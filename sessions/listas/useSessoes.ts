import { useCarregarLocal } from '@/shell/carregar';
import { lerSessoes } from './lerListas';

export const useSessoes = () => useCarregarLocal(['sessoes'], lerSessoes);
