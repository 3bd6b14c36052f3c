import { useEffect, useEffectEvent, useState } from 'react';
import { Image, View } from 'react-native';
import { bytesToBase64 } from '@/ble/base64';
import type { FotoProps } from './foto';

/**
 * Addresses under which the server has no picture, for the rest of the run. Only those that name a version: a picture
 * that is added later has another.
 */
const vazios = new Set<string>();

async function emEndereco(resposta: Response, pedido: string): Promise<string> {
  const vazio = [204, 404].includes(resposta.status);
  if (vazio && pedido.includes('v=')) vazios.add(pedido);
  if (vazio || !resposta.ok) throw new Error(`Erro ${resposta.status}`);
  const bytes = new Uint8Array(await resposta.arrayBuffer());
  return `data:${resposta.headers.get('Content-Type') ?? 'image/jpeg'};base64,${bytesToBase64(bytes)}`;
}

/** Fetches a picture itself and shows it from memory, past the system's image loader and its cache on disk. */
export function FotoEmMemoria({ uri, token, soEmMemoria, onError, style, ...resto }: FotoProps) {
  const [local, mostrar] = useState<string>();
  const falhar = useEffectEvent(() => onError?.());

  useEffect(() => {
    if (vazios.has(uri)) return falhar();
    const pedido = new AbortController();
    // The browser goes by the option, Android's HTTP client by the header.
    const headers = { Authorization: `Bearer ${token}`, ...(soEmMemoria && { 'Cache-Control': 'no-store' }) };
    fetch(uri, { headers, cache: soEmMemoria ? 'no-store' : undefined, signal: pedido.signal })
      .then((resposta) => emEndereco(resposta, uri))
      .then((endereco) => {
        if (!pedido.signal.aborted) mostrar(endereco);
      })
      .catch(() => {
        if (!pedido.signal.aborted) falhar();
      });
    return () => {
      pedido.abort();
      mostrar(undefined);
    };
  }, [uri, token, soEmMemoria]);

  if (!local) return <View style={style} />;
  return <Image {...resto} style={style} source={{ uri: local }} onError={falhar} />;
}
