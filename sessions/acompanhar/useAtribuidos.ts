import { useState } from 'react';
import { syncNow } from '@/data/agenda';
import {
  atribuidasPeloTreinador,
  enfileirarOpAtribuicao,
  removerAtribuicaoCache,
  retirarAtribuicao,
} from '@/data/store';
import type { Assignment } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { usePrimeiroDoTelefone } from '@/shell/usePrimeiroDoTelefone';
import { buscarTreinos } from '../buscarTreinos';

/** What the coach has assigned, from the phone's copy. Deleting never waits for the network. */
export function useAtribuidos() {
  const lida = usePrimeiroDoTelefone('atribuidos', atribuidasPeloTreinador, (token) => buscarTreinos('coach', token));
  const [apagados, setApagados] = useState<number[]>([]);

  const apagar = useAcaoLocal(async ({ id, client_op_id }: Assignment) => {
    setApagados((antes) => [...antes, id]);
    // The deletion is queued first: from then on no list that arrives can bring the training back.
    const feito = id < 0 && client_op_id ? retirarAtribuicao(client_op_id) : enfileirarOpAtribuicao('delete', id);
    await feito.catch((falha) => {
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
