import type { Db, Valor } from '@/data/db';

/** Columns and their new values; undefined leaves one as it is. The keys become SQL: never take them from a request. */
export type Mudanca = Record<string, Valor | boolean | undefined>;

/** Writes what a request names, and nothing else: others may have changed the rest meanwhile. `qual` finds the row. */
export async function mudar(db: Db, tabela: string, qual: Record<string, Valor>, mudanca: Mudanca): Promise<void> {
  const dadas = Object.entries(mudanca).filter(([, valor]) => valor !== undefined);
  if (!dadas.length) return;
  const valores = dadas.map(([, valor]) => (typeof valor === 'boolean' ? Number(valor) : (valor ?? null)));
  const colunas = dadas.map(([coluna]) => `${coluna} = ?`);
  const onde = Object.keys(qual).map((coluna) => `${coluna} = ?`);
  await db.run(`UPDATE ${tabela} SET ${colunas.join()} WHERE ${onde.join(' AND ')}`, [
    ...valores,
    ...Object.values(qual),
  ]);
}
