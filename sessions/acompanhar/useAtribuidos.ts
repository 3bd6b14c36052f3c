import { useState } from 'react';
import { apiCoachAssignments, getAuth } from '@/data/api';
import {
  atribuicoesCache,
  enfileirarOpAtribuicao,
  guardarAtribuicoesCache,
  nowIso,
  removerAtribuicaoCache,
} from '@/data/store';
import { syncNow } from '@/data/sync/agenda';
import type { Assignment, Auth } from '@/data/tipos';
import { type Carga, useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';

async function buscar({ token, user }: Auth): Promise<void> {
  const pedidaEm = nowIso();
  const { assignments } = await apiCoachAssignments(token);
  // A late reply must not reach the records of whoever has signed in since.
  if ((await getAuth())?.user.id === user.id) await guardarAtribuicoesCache('coach', assignments ?? [], pedidaEm);
}

/** What the coach has assigned. The screen only ever shows the phone's copy; the server's reply goes there first. */
export function useAtribuidos() {
  const guardados = useCarregarLocal(['atribuidos'], () => atribuicoesCache('coach'));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the reply doesn't depend on who is told of it.
  const pedido = useCarregar(
    ['atribuidos'],
    async (auth) => {
      await buscar(auth);
      await guardados.recarregar();
      return true;
    },
    { esquecer: true },
  );
  useRecarregarAoEnviar(pedido.recarregar);

  const [apagou, setApagou] = useState(false);
  const apagar = useAcaoLocal(async (id: number) => {
    setApagou(true);
    await guardados.substituir((antes) => antes?.filter((treino) => treino.id !== id));
    // Queued first: from then on no list that arrives can bring it back.
    await enfileirarOpAtribuicao('delete', id)
      .then(() => removerAtribuicaoCache(id))
      .finally(() => void guardados.recarregar());
    syncNow();
  });

  // An empty copy means "none" only once the server has said so, or the last one was deleted here.
  const sabido = !!guardados.dados?.length || pedido.dados || apagou;
  const carga: Pick<Carga<Assignment[]>, 'estado' | 'dados' | 'erro' | 'recarregar'> = {
    dados: sabido && pedido.estado !== 'semSessao' ? guardados.dados : undefined,
    estado: estadoDe(guardados.estado, pedido),
    erro: guardados.erro,
    recarregar: async () => void (await Promise.all([guardados.recarregar(), pedido.recarregar()])),
  };
  return { carga, apagar: apagar.fazer };
}

function estadoDe(doTelefone: Carga<unknown>['estado'], { estado, aRecarregar }: Carga<boolean>) {
  if (estado === 'semSessao') return estado;
  if (doTelefone !== 'pronto') return doTelefone;
  return aRecarregar ? 'carregar' : estado;
}
