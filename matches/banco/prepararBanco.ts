import type { DadosDoJogo } from '@/data/api';
import { PRODUTO } from '@/data/produto';
import { bancoDoJogo } from './bancoDoJogo';

/**
 * Keeps a match on the phone as it stands, so that its bench opens on a pitch without network; one that was closed
 * elsewhere then shows so. For those who may record it. False when the network failed.
 */
export async function prepararBanco({ id }: Pick<DadosDoJogo, 'id'>): Promise<boolean> {
  if (!PRODUTO.registoDeJogo) return true;
  try {
    const banco = await bancoDoJogo(String(id));
    await banco.carregar();
    return banco.ver().entrave?.tipo !== 'rede';
  } catch {
    return true; // A bench that can't be read is told by its screen, once it is opened.
  }
}
