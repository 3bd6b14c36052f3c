import { useState } from 'react';
import { escolherFoto, largarFoto } from '@/platform/fotos';
import type { PedidoDeFoto } from '@/platform/fotos.tipos';
import { marcarFotoMudada, versaoFoto } from './foto';

/** Which version of a picture to show, and whether there is one: unknown until it has loaded. */
export function useVersaoDaFoto() {
  const [{ versao, existe }, mudar] = useState(() => ({
    versao: versaoFoto(),
    existe: undefined as boolean | undefined,
  }));
  const saber = (agora: boolean) => mudar((antes) => ({ ...antes, existe: agora }));
  return {
    versao,
    existe,
    carregou: () => saber(true),
    falhou: () => saber(false),
    /** After a new picture was sent, or the picture removed: every screen fetches it anew. */
    mudou: (ha: boolean) => {
      marcarFotoMudada();
      mudar({ versao: versaoFoto(), existe: ha });
    },
  };
}

/** Lets the person choose a picture and sends it; the app's copy goes. Tells whether a picture was sent. */
export async function enviarFoto(
  pedido: PedidoDeFoto,
  enviar: (uri: string) => Promise<unknown>,
  semPermissao: () => void,
): Promise<boolean> {
  const escolha = await escolherFoto(pedido).catch(() => {
    // The picker's own messages speak to developers; without one the caller's text is shown.
    throw new Error();
  });
  if (escolha.tipo === 'semPermissao') semPermissao();
  if (escolha.tipo !== 'escolhida') return false;
  await enviar(escolha.uri).finally(() => largarFoto(escolha.uri));
  return true;
}
