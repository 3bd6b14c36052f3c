import type { DadosDaFicha } from '@/data/api';
import { apiFicha } from '@/data/api/jogos';
import { type Carga, useCarregar } from '@/shell/carregar';
import { usePrepararBanco } from '../banco/usePrepararBanco';
import { exigirFicha } from '../registos/exigirFicha';

/**
 * A game's sheet, as the server has it now: the bench may have changed it since a former opening. A failure reads as
 * `erroCarregar`, unless the server refused.
 */
export function useCargaDaFicha(id: string, erroCarregar: string): Carga<DadosDaFicha> {
  const carga = useCarregar(['fichaDeJogo', id], async ({ token }) => exigirFicha(await apiFicha(token, id)), {
    esquecer: true,
  });
  usePrepararBanco(carga.dados);
  return { ...carga, erro: carga.erro !== null && !carga.recusada ? erroCarregar : carga.erro };
}
