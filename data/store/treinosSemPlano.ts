import type { Db } from '@/data/db';
import type { ItemDoTreino } from '@/data/tipos';
import { EM_LISTA } from './linhas';

const FILAS = ['assignment_outbox', 'team_assignment_outbox'];

/**
 * The server takes a training's items from its plan. When plans are about to go, the trainings that still wait to be
 * sent keep the items as they were last saved.
 */
export async function deixarItensAosTreinos(tx: Db, planos: readonly string[]): Promise<void> {
  for (const fila of FILAS) {
    await tx.run(
      `UPDATE ${fila} SET itens = (
         SELECT json_group_array(json_object('ordem', ordem, 'exerciseId', exerciseId, 'sets', sets, 'restSec', restSec,
           'durationSec', durationSec, 'notes', notes, 'autonomo', json(iif(autonomo, 'true', 'false'))))
         FROM session_plan_items WHERE planId = ${fila}.session_id)
       WHERE syncedAt IS NULL AND session_id IN (SELECT id FROM session_plans WHERE id ${EM_LISTA})`,
      [JSON.stringify(planos)],
    );
  }
}

/** The items that a queued training was left with; none while its plan is there. */
export async function itensDeixados(id: string, db: Db): Promise<ItemDoTreino[] | undefined> {
  const emFila = FILAS.map((fila) => `SELECT itens FROM ${fila} WHERE id = ?1`).join(' UNION ALL ');
  const linha = await db.first<{ itens: string | null }>(emFila, [id]);
  return linha?.itens ? JSON.parse(linha.itens) : undefined;
}
