/** What the server last said, as the phone keeps it: each reply with the time at which it was asked for. */
import type { Db } from '@/data/db';
import { nowIso } from './ids';

export interface Guardada<T> {
  dados: T;
  pedidaEm: string;
}

export async function respostaGuardada<T>(db: Db, chave: string): Promise<Guardada<T> | null> {
  const linha = await db.first<{ data: string; updatedAt: string }>(
    'SELECT data, updatedAt FROM api_cache WHERE key = ?',
    [chave],
  );
  return linha && { dados: JSON.parse(linha.data), pedidaEm: linha.updatedAt };
}

/** The stored replies whose keys begin like this, by the rest of their keys. */
export async function respostasGuardadas<T>(db: Db, inicio: string): Promise<Map<string, Guardada<T>>> {
  const linhas = await db.all<{ key: string; data: string; updatedAt: string }>(
    'SELECT key, data, updatedAt FROM api_cache WHERE substr(key, 1, ?) = ?',
    [inicio.length, inicio],
  );
  return new Map(
    linhas.map(({ key, data, updatedAt }) => [
      key.slice(inicio.length),
      { dados: JSON.parse(data), pedidaEm: updatedAt },
    ]),
  );
}

const TEMPOS = [
  ['api_cache', 'updatedAt'],
  ['assignment_outbox', 'syncedAt'],
  ['team_assignment_outbox', 'syncedAt'],
  ['assignment_ops_outbox', 'syncedAt'],
  ['teams_outbox', 'syncedAt'],
  ['team_ops_outbox', 'syncedAt'],
] as const;

/**
 * Call it before a reply that was asked for at `pedidaEm` is kept. Times still to come were noted earlier, while the clock
 * was ahead: until they came, the phone's own operations would hide what others have changed since.
 */
export async function acertarTempos(tx: Db, pedidaEm: string): Promise<void> {
  const agora = nowIso();
  if (!(pedidaEm <= agora)) return;
  const antes = new Date(Date.parse(pedidaEm) - 1).toISOString();
  for (const [tabela, coluna] of TEMPOS) {
    await tx.run(`UPDATE ${tabela} SET ${coluna} = ? WHERE ${coluna} > ?`, [antes, agora]);
  }
}

/**
 * Stores a reply; false when a later one has overtaken it. A stored time that is still to come doesn't count as later:
 * the clock was set back since.
 */
export async function guardarResposta(db: Db, chave: string, dados: unknown, pedidaEm: string): Promise<boolean> {
  const { changes } = await db.run(
    `INSERT INTO api_cache (key, updatedAt, data) VALUES (?, ?, ?)
     ON CONFLICT (key) DO UPDATE SET updatedAt = excluded.updatedAt, data = excluded.data
     WHERE updatedAt <= excluded.updatedAt OR updatedAt > ?`,
    [chave, pedidaEm, JSON.stringify(dados), nowIso()],
  );
  return changes > 0;
}
