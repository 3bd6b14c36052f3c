import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { ESTE_APARELHO } from '@/ble/ligar';
import { enfileirarAtribuicao } from '@/data/store';
import { syncNow } from '@/data/sync';
import { manterAcordado } from '@/platform/acordado';
import { abrirEntrega, type EstadoDaEntrega, type PedidoDeEntrega } from './abrirEntrega';

/**
 * Settles when the last room has closed. The phone has one Bluetooth peripheral: a room that is still closing would
 * stop the next one's.
 */
let livre: Promise<unknown> = Promise.resolve();

function abrirNaSuaVez(pedido: PedidoDeEntrega, aoMudar: (estado: EstadoDaEntrega) => void): () => void {
  let desistiu = false;
  let fechar: (() => Promise<void>) | undefined;
  const enfileirar = (treino: Parameters<typeof enfileirarAtribuicao>[0]) =>
    enfileirarAtribuicao({ ...treino, entregue: true });
  const ambiente = { aparelho: ESTE_APARELHO, enfileirar, sincronizar: syncNow, aoMudar };
  void livre.then(() => {
    if (!desistiu) fechar = abrirEntrega(pedido, ambiente);
  });
  return () => {
    desistiu = true;
    if (fechar) livre = fechar();
  };
}

/** The delivery by Bluetooth that is under way, if any. It ends when the screen is left. */
export function useEntrega() {
  const [pedido, setPedido] = useState<PedidoDeEntrega | null>(null);
  const [visto, setVisto] = useState<{ de: PedidoDeEntrega; estado: EstadoDaEntrega }>();
  if (!useIsFocused() && pedido) setPedido(null);
  useEffect(() => (pedido ? manterAcordado('entrega') : undefined), [pedido]);
  useEffect(() => {
    if (pedido) return abrirNaSuaVez(pedido, (estado) => setVisto({ de: pedido, estado }));
  }, [pedido]);

  return {
    ativa: pedido !== null,
    /** Missing for the moment in which the room before it closes. */
    estado: visto?.de === pedido ? visto.estado : undefined,
    abrir: (novo: PedidoDeEntrega) => setPedido(novo),
    fecharBleHost: () => setPedido(null),
  };
}
