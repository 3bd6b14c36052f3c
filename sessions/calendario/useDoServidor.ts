import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { apiCoachAssignments, apiCoachJogos } from '@/data/api';
import { atribuicoesEmEspera, comOperacoes, nowIso } from '@/data/store';
import type { Assignment } from '@/data/tipos';
import { useCarregar } from '@/shell/carregar';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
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

/** The coach's matches and assigned trainings. They last while the screen is open, and a failed load says nothing. */
export function useDoServidor() {
  const { dados, recarregar } = useCarregar(['calendario'], ({ token }) => buscar(token), { esquecer: true });
  useRecarregarAoEnviar(recarregar);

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

  return { jogos: dados?.jogos ?? [], grupos, recarregar };
}
