import type { Db, Valor } from '@/data/db';

/** Adds a row and gives its id. The keys become SQL: write them out, never spread a request's body into them. */
export async function inserir(db: Db, tabela: string, linha: Record<string, Valor>): Promise<number> {
  const colunas = Object.keys(linha);
  const lugares = colunas.map(() => '?');
  await db.run(`INSERT INTO ${tabela} (${colunas.join()}) VALUES (${lugares.join()})`, Object.values(linha));
  return ((await db.first('SELECT last_insert_rowid() AS id')) as { id: number }).id;
}

const REPETE_MS = 10 * 60_000;

/** The condition of `inserirUmaVez` for what somebody may well write again another time: its moment is in `coluna`. */
export const haPouco = (coluna: string, agora: string) =>
  `${coluna} > '${new Date(Date.parse(agora) - REPETE_MS).toISOString()}'`;

/**
 * Adds a row unless it is there already: a phone that never heard the answer sends the same again. `linha` names the
 * author and all that makes a row the same one, `resto` the other columns. An equal row counts while it meets the
 * condition, which becomes SQL as the keys do.
 */
export async function inserirUmaVez(
  db: Db,
  tabela: string,
  linha: Record<string, Valor>,
  resto: Record<string, Valor> = {},
  condicao = 'TRUE',
): Promise<{ id: number; nova: boolean }> {
  const iguais = Object.keys(linha).map((coluna) => `${coluna} IS ? AND `);
  const feita = await db.first<{ id: number }>(
    `SELECT id FROM ${tabela} WHERE ${iguais.join('')}${condicao}`,
    Object.values(linha),
  );
  return feita ? { ...feita, nova: false } : { id: await inserir(db, tabela, { ...linha, ...resto }), nova: true };
}
