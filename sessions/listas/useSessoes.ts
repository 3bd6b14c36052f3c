import { useRestricoes } from '@/athletes';
import { useCarregarLocal } from '@/shell/carregar';
import { lerSessoes } from './lerListas';

export function useSessoes() {
  // The athletes' restrictions are fetched now, for the attendance of a session that opens on a pitch without network.
  useRestricoes();
  return useCarregarLocal(['sessoes'], lerSessoes);
}
