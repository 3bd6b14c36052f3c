import { ApiError, recusouDeVez } from '@/data/api/cliente';
import { apiDiagramaPut, atualDoConflito } from '@/data/api/exercicios';
import { desenhoChegou, desenhoRecusado, desenhosPedidos, nowIso } from '@/data/store';
import type { Corrida } from './corrida';

const conflitoDe = (erro: unknown) =>
  erro instanceof ApiError && erro.status === 409 ? atualDoConflito(erro.body) : null;

type Pedido = Awaited<ReturnType<typeof desenhosPedidos>>[number];

/**
 * Sends a drawing and gives the server's time stamp. One that stands there already is written over only if this drawing
 * began from it, or an earlier try left it there: it is nobody else's work.
 */
async function enviar(token: string, { exercicio, pedido, de, esperado, enviados = [] }: Pedido): Promise<string> {
  const gravar = async (sobre: string | null) =>
    (await apiDiagramaPut(token, exercicio, pedido, sobre)).updated_at ?? '';
  try {
    return await gravar(esperado);
  } catch (erro) {
    const atual = conflitoDe(erro);
    if (atual?.diagrama === pedido) return atual.updated_at;
    if (!atual || ![de, ...enviados].includes(atual.diagrama)) throw erro;
    return gravar(atual.updated_at);
  }
}

/**
 * Saves the drawings for which "Gravar" was pressed without network. One that has changed elsewhere since is never
 * written over: it stays on the phone, and the board asks.
 */
export async function gravarDesenhos(corrida: Corrida): Promise<void> {
  for (const desenho of await desenhosPedidos(corrida.db)) {
    const { exercicio, pedido: diagrama } = desenho;
    corrida.confirmar();
    const pedidoEm = nowIso();
    try {
      const updated_at = await enviar(corrida.token, desenho);
      await corrida.gravar((tx) => desenhoChegou(tx, exercicio, { diagrama, updated_at }, pedidoEm));
      corrida.enviou = true;
    } catch (erro) {
      corrida.falhas.set(exercicio, erro);
      if (!conflitoDe(erro) && !recusouDeVez(erro)) continue;
      await corrida.gravar((tx) => desenhoRecusado(tx, exercicio, diagrama));
      corrida.recusou = true;
    }
  }
}
