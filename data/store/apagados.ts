import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Apagado, Atleta, TabelaDoSync } from '@/data/tipos';
import { getDb } from './base';
import { esquecerAtletas, largarAnalisesPorAcabar } from './esquecerAtletas';
import { nowIso } from './ids';
import { deixarItensAosTreinos } from './treinosSemPlano';

/**
 * Leaves a tombstone for the server, since the exchange with it only inserts and updates. `pai` is an item's plan, or the
 * account behind an athlete.
 */
export async function enterrar(
  tx: Db,
  collection: TabelaDoSync,
  id: string,
  pai?: string | number | null,
): Promise<void> {
  // A second press on what is gone already doesn't know it any more.
  await tx.run(
    `INSERT INTO deletions (collection, id, createdAt, pai) VALUES (?, ?, ?, ?)
     ON CONFLICT DO UPDATE SET createdAt = excluded.createdAt, pai = coalesce(excluded.pai, pai)`,
    [collection, id, nowIso(), pai ?? null],
  );
}

export async function enqueueDeletion(collection: TabelaDoSync, id: string): Promise<void> {
  await enterrar(await getDb(), collection, id);
  markDirty();
}

/** Deletes a row with what belongs to it alone, and leaves its tombstone. */
export async function apagarLinha(
  tabela: TabelaDoSync,
  id: string,
  itens?: { tabela: TabelaDoSync; coluna: string },
): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    const atleta = tabela === 'atletas' && (await tx.first<Atleta>('SELECT user_id FROM atletas WHERE id = ?', [id]));
    if (tabela === 'session_plans') await deixarItensAosTreinos(tx, [id]);
    if (tabela === 'atletas') await largarAnalisesPorAcabar(tx, [id]);
    if (itens) await tx.run(`DELETE FROM ${itens.tabela} WHERE ${itens.coluna} = ?`, [id]);
    await tx.run(`DELETE FROM ${tabela} WHERE id = ?`, [id]);
    await enterrar(tx, tabela, id, atleta ? atleta.user_id : null);
    if (tabela === 'atletas') await esquecerAtletas(tx, [id]);
  });
  markDirty();
}

/** The tombstones that the server hasn't acknowledged, oldest first. */
export async function listDeletions(db?: Db): Promise<Apagado[]> {
  return (db ?? (await getDb())).all<Apagado>('SELECT collection, id FROM deletions ORDER BY createdAt, rowid');
}

/** Whether a deleted row was the own profile of an athlete with an account. */
export const eraDeUmaConta = async ({ collection, id }: Apagado, db: Db): Promise<boolean> =>
  collection === 'atletas' &&
  !!(await db.first('SELECT 1 FROM deletions WHERE collection = ? AND id = ? AND pai IS NOT NULL', [collection, id]));

export async function clearDeletion(collection: string, id: string, db?: Db): Promise<void> {
  await (db ?? (await getDb())).run('DELETE FROM deletions WHERE collection = ? AND id = ?', [collection, id]);
}
