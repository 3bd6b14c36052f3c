import { escolherFoto, largarFoto } from '@/platform/fotos';
import type { PedidoDeFoto } from '@/platform/fotos.tipos';

/** Lets the person choose a picture and sends it; the app's copy goes. Tells whether a picture was sent. */
export async function enviarFoto(
  pedido: PedidoDeFoto,
  enviar: (uri: string) => Promise<unknown>,
  semPermissao: () => void,
): Promise<boolean> {
  const escolha = await escolherFoto(pedido);
  if (escolha.tipo === 'semPermissao') semPermissao();
  if (escolha.tipo !== 'escolhida') return false;
  await enviar(escolha.uri).finally(() => largarFoto(escolha.uri));
  return true;
}
