import { useState } from 'react';
import { apiCoachAssignments } from '@/data/api';
import {
  atribuicoesCache,
  enfileirarOpAtribuicao,
  getDb,
  guardarAtribuicoesCache,
  nowIso,
  removerAtribuicaoCache,
} from '@/data/store';
import { syncNow } from '@/data/sync/agenda';
import { useAcaoLocal } from '@/shell/fazer';
import { usePrimeiroDoTelefone } from '@/shell/usePrimeiroDoTelefone';

let pedidos = 0;
let respondido = 0;

async function buscar(token: string): Promise<boolean> {
  // Taken first: a late reply must not reach the records of whoever has signed in since.
  const db = await getDb();
  const pedidaEm = nowIso();
  const vez = ++pedidos;
  const { assignments } = await apiCoachAssignments(token);
  // A reply that a newer one has overtaken is stale.
  if (vez < respondido) return true;
  respondido = vez;
  await guardarAtribuicoesCache('coach', assignments ?? [], pedidaEm, db);
  return true;
}

/** What the coach has assigned, from the phone's copy. Deleting never waits for the network. */
export function useAtribuidos() {
  const lida = usePrimeiroDoTelefone('atribuidos', () => atribuicoesCache('coach'), buscar);
  const [apagados, setApagados] = useState<number[]>([]);

  const apagar = useAcaoLocal(async (id: number) => {
    setApagados((antes) => [...antes, id]);
    // Queued first: from then on no list that arrives can bring it back.
    await enfileirarOpAtribuicao('delete', id).catch((falha) => {
      setApagados((antes) => antes.filter((outro) => outro !== id));
      throw falha;
    });
    await removerAtribuicaoCache(id);
    syncNow();
  });

  // An empty copy means "none" only once the server has said so, or the last one was deleted here.
  const porSaber = lida.dados?.length === 0 && !lida.confirmada && apagados.length === 0;
  const estado = lida.erro === null || lida.aRecarregar ? 'carregar' : 'erro';
  const carga: typeof lida = porSaber
    ? { ...lida, estado, dados: undefined, erro: null }
    : { ...lida, dados: lida.dados?.filter(({ id }) => !apagados.includes(id)) };
  return { carga, apagar: apagar.fazer };
}
