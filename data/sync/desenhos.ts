import { ApiError, recusouDeVez } from '@/data/api/cliente';
import { apiDiagramaPut, atualDoConflito } from '@/data/api/exercicios';
import { desenhoChegou, desenhoRecusado, desenhosPedidos, nowIso } from '@/data/store';
import type { Corrida } from './corrida';

/**
 * Saves the drawings for which "Gravar" was pressed without network. One that has changed elsewhere since is never
 * written over: it stays on the phone, and the board asks.
 */
export async function gravarDesenhos(corrida: Corrida): Promise<void> {
  for (const { exercicio, pedido, esperado } of await desenhosPedidos(corrida.db)) {
    corrida.confirmar();
    const pedidoEm = nowIso();
    const chegou = (updated_at: string) =>
      corrida.gravar((tx) => desenhoChegou(tx, exercicio, { diagrama: pedido, updated_at }, pedidoEm));
    try {
      const { updated_at } = await apiDiagramaPut(corrida.token, exercicio, pedido, esperado);
      await chegou(updated_at ?? '');
      corrida.enviou = true;
    } catch (erro) {
      const atual = erro instanceof ApiError && erro.status === 409 ? atualDoConflito(erro.body) : null;
      // An earlier try arrived, and its reply didn't.
      if (atual?.diagrama === pedido) {
        await chegou(atual.updated_at);
        continue;
      }
      corrida.falhas.set(exercicio, erro);
      if (!atual && !recusouDeVez(erro)) continue;
      await corrida.gravar((tx) => desenhoRecusado(tx, exercicio));
      corrida.recusou = true;
    }
  }
}
