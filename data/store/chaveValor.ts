/*
 * Reads and writes single settings values by key, on whatever connection or transaction the caller
 * passes.
 */
import type { Db } from '@/data/db';

export async function lerDefinicao(db: Pick<Db, 'first'>, chave: string): Promise<string | null> {
  const linha = await db.first<{ value: string | null }>('SELECT value FROM settings WHERE key = ?', [chave]);
  // A missing row and a stored NULL both give null.
  return linha?.value ?? null;
}

export async function gravarDefinicao(db: Db, chave: string, valor: string): Promise<void> {
  // Updating in place keeps the rowid, by which `porGravar` orders drafts; INSERT OR REPLACE could
  // change it.
  await db.run(
    'INSERT INTO settings (key, value) VALUES (?, ?) ON CONFLICT (key) DO UPDATE SET value = excluded.value',
    [chave, valor],
  );
}
