import type { Db, Valor } from '@/data/db';

/** Adds a row and gives its id. The keys become SQL: write them out, never spread a request's body into them. */
export async function inserir(db: Db, tabela: string, linha: Record<string, Valor>): Promise<number> {
  const colunas = Object.keys(linha);
  const lugares = colunas.map(() => '?');
  await db.run(`INSERT INTO ${tabela} (${colunas.join()}) VALUES (${lugares.join()})`, Object.values(linha));
  return ((await db.first('SELECT last_insert_rowid() AS id')) as { id: number }).id;
}
