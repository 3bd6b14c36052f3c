import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { apiCoachAssignments, apiCoachJogos } from '@/data/api';
import { atribuicoesEmEspera, comOperacoes, nowIso } from '@/data/store';
import type { Assignment } from '@/data/tipos';
import { useCarregar } from '@/shell/carregar';
import { useRecarregarAoEnviar, useRecarregarComRede } from '@/shell/sincronizar';
import { agrupar, type GrupoDeAtribuicoes } from './grupos';

async function buscar(token: string) {
  const pedidaEm = nowIso();
  const [{ assignments }, { jogos }] = await Promise.all([apiCoachAssignments(token), apiCoachJogos(token)]);
  return { pedidaEm, treinos: assignments ?? [], jogos: jogos ?? [] };
}

interface Lista {
  treinos: Assignment[];
  pedidaEm: string;
}

/** The server's list as this phone has changed it, and what the phone has yet to send. */
async function comODoTelefone({ treinos, pedidaEm }: Lista): Promise<Assignment[]> {
  const emEspera = await atribuicoesEmEspera(treinos, pedidaEm);
  return [...emEspera, ...(await comOperacoes('coach', treinos, pedidaEm))];
}

/**
 * The coach's matches and assigned trainings. They last while the screen is open; `porCarregar` while there are none yet
 * and the last load has failed.
 */
export function useDoServidor() {
  const carga = useCarregar(['calendario'], ({ token }) => buscar(token), { esquecer: true });
  const { dados, recarregar, estado } = carga;
  useRecarregarAoEnviar(recarregar);
  useRecarregarComRede();

  // Each step to another week loads again: until that ends it has neither failed nor succeeded, and what stands above
  // the days mustn't come and go meanwhile.
  const [falhou, setFalhou] = useState(false);
  const falha = estado === 'erro' && !carga.recusada;
  if (estado !== 'carregar' && falha !== falhou) setFalhou(falha);

  // The groups are made anew on each return to the screen too: a training deleted meanwhile goes without waiting for
  // the network.
  const emFoco = useIsFocused();
  const [grupos, setGrupos] = useState<GrupoDeAtribuicoes[]>([]);
  useEffect(() => {
    if (!emFoco) return;
    let vale = true;
    const lista = dados ?? { treinos: [], pedidaEm: nowIso() };
    void comODoTelefone(lista)
      // The screen's own load tells that the phone's records can't be read.
      .catch(() => lista.treinos)
      .then((treinos) => vale && setGrupos(agrupar(treinos)));
    return () => {
      vale = false;
    };
  }, [dados, emFoco]);

  return { jogos: dados?.jogos ?? [], grupos, porCarregar: falhou && !dados, recarregar };
}
