import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Apagado, TabelaDoSync } from '@/data/tipos';
import { getDb } from './base';
import { esquecerAtletas, largarAnalisesPorAcabar } from './esquecerAtletas';
import { nowIso } from './ids';
import { deixarItensAosTreinos } from './treinosSemPlano';

/** Leaves a tombstone for the server, since the exchange with it only inserts and updates. `pai` is an item's plan. */
export async function enterrar(tx: Db, collection: TabelaDoSync, id: string, pai?: string): Promise<void> {
  await tx.run('INSERT OR REPLACE INTO deletions (collection, id, createdAt, pai) VALUES (?, ?, ?, ?)', [
    collection,
    id,
    nowIso(),
    pai ?? null,
  ]);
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
    if (tabela === 'session_plans') await deixarItensAosTreinos(tx, [id]);
    if (tabela === 'atletas') await largarAnalisesPorAcabar(tx, [id]);
    if (itens) await tx.run(`DELETE FROM ${itens.tabela} WHERE ${itens.coluna} = ?`, [id]);
    await tx.run(`DELETE FROM ${tabela} WHERE id = ?`, [id]);
    await enterrar(tx, tabela, id);
    if (tabela === 'atletas') await esquecerAtletas(tx, [id]);
  });
  markDirty();
}

/** The tombstones that the server hasn't acknowledged, oldest first. */
export async function listDeletions(db?: Db): Promise<Apagado[]> {
  return (db ?? (await getDb())).all<Apagado>('SELECT collection, id FROM deletions ORDER BY createdAt, rowid');
}

export async function clearDeletion(collection: string, id: string, db?: Db): Promise<void> {
  await (db ?? (await getDb())).run('DELETE FROM deletions WHERE collection = ? AND id = ?', [collection, id]);
}
