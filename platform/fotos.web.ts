/*
 * Gives the gallery's picture an object URL, which keeps it in memory until `largarFoto` revokes
 * it.
 */
import type { FotoEscolhida, PedidoDeFoto } from './fotos.tipos';
import { daGaleria } from './galeria.web';

export async function escolherFoto(pedido: PedidoDeFoto): Promise<FotoEscolhida> {
  const foto = await daGaleria(pedido);
  // A string is already the outcome's `tipo`.
  return typeof foto === 'string' ? { tipo: foto } : { tipo: 'escolhida', uri: URL.createObjectURL(foto) };
}

export const largarFoto = (uri: string): void => URL.revokeObjectURL(uri);
