import { useEffect, useEffectEvent, useState } from 'react';
import { Image, View } from 'react-native';
import type { FotoProps } from './foto';

/** The browser's image element sends no token, so the picture is fetched and shown from memory. */
export function FotoComToken({ uri, token, onError, style, ...resto }: FotoProps) {
  const [local, mostrar] = useState<string>();
  const falhar = useEffectEvent(() => onError?.());

  useEffect(() => {
    const pedido = new AbortController();
    let endereco: string | undefined;
    fetch(uri, { headers: { Authorization: `Bearer ${token}` }, signal: pedido.signal })
      .then((resposta) => (resposta.ok ? resposta.blob() : Promise.reject(resposta.status)))
      .then((imagem) => {
        if (pedido.signal.aborted) return;
        endereco = URL.createObjectURL(imagem);
        mostrar(endereco);
      })
      .catch(() => {
        if (!pedido.signal.aborted) falhar();
      });
    return () => {
      pedido.abort();
      if (endereco) URL.revokeObjectURL(endereco);
      mostrar(undefined);
    };
  }, [uri, token]);

  if (!local) return <View style={style} />;
  return <Image {...resto} style={style} source={{ uri: local }} onError={falhar} />;
}
