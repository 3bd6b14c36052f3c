import { apiFicha, type DadosDaFicha } from '@/data/api';
import { type Carga, useCarregar } from '@/shell/carregar';
import { faltaAcesso } from '../banco/faltaAcesso';
import { exigirFicha } from './pedidos';

async function carregar(token: string, id: string): Promise<DadosDaFicha> {
  try {
    return exigirFicha(await apiFicha(token, id));
  } catch (erro) {
    // Without a message, so that the screen's own text shows.
    throw faltaAcesso(erro) ? erro : new Error();
  }
}

/**
 * A game's sheet, as the server has it now: the bench may have changed it since a former opening. A failure reads as
 * `erroCarregar`, unless access was refused.
 */
export function useCargaDaFicha(id: string, erroCarregar: string): Carga<DadosDaFicha> {
  const carga = useCarregar(['fichaDeJogo', id], ({ token }) => carregar(token, id), { esquecer: true });
  return { ...carga, erro: carga.erro === '' ? erroCarregar : carga.erro };
}
