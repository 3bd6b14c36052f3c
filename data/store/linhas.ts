import type { Db, Valor } from '@/data/db';

export type Linha = Record<string, Valor>;

const interrogacoes = (quantas: number) => Array(quantas).fill('?').join(', ');

export async function inserir(db: Db, tabela: string, linha: Linha): Promise<void> {
  const colunas = Object.keys(linha);
  await db.run(
    `INSERT INTO ${tabela} (${colunas.join(', ')}) VALUES (${interrogacoes(colunas.length)})`,
    Object.values(linha),
  );
}

/**
 * `FROM` for lists that travel as one JSON text, so that no limit of parameters applies: a row is an array, whose places
 * `lugar` reads. The limit, which is none, has SQLite write each row out once and not again for every place.
 */
export const DAS_LINHAS = 'FROM (SELECT value AS linha FROM json_each(?) LIMIT -1)';
export const lugar = (n: number): string => `json_extract(linha, '$[${n}]')`;

/** Writes any number of rows by one statement. `aoRepetir` is the clause for ids that exist already. */
export async function inserirTodas(db: Db, tabela: string, linhas: readonly Linha[], aoRepetir: string): Promise<void> {
  const colunas = Object.keys(linhas[0] ?? {});
  if (!colunas.length) return;
  const valores = linhas.map((linha) => colunas.map((coluna) => linha[coluna]));
  await db.run(
    `INSERT INTO ${tabela} (${colunas.join(', ')})
     SELECT ${colunas.map((_, n) => lugar(n)).join(', ')} ${DAS_LINHAS} WHERE true ${aoRepetir}`,
    [JSON.stringify(valores)],
  );
}

/** For `IN (…)` with a list of any length. */
export const EM_LISTA = 'IN (SELECT value FROM json_each(?))';

/** Stored JSON never makes a reader fail: what doesn't parse, or isn't what was expected, reads as the default. */
export function lerJson<T>(texto: string | null | undefined, serve: (lido: unknown) => lido is T, senao: T): T {
  if (!texto) return senao;
  try {
    const lido: unknown = JSON.parse(texto);
    return serve(lido) ? lido : senao;
  } catch {
    return senao;
  }
}

export const eObjeto = (lido: unknown): lido is Record<string, unknown> =>
  typeof lido === 'object' && lido !== null && !Array.isArray(lido);
export const eLista = (lido: unknown): lido is unknown[] => Array.isArray(lido);

/**
 * Sorts by name, whatever its case: SQLite alone would put Álvaro and Íris after Zé. Rows of one group stay together,
 * the groups in the order of their texts.
 */
export function porNome<T extends { nome: string }>(linhas: T[], grupoDe: (linha: T) => string = () => ''): T[] {
  const { compare } = new Intl.Collator('pt');
  const porGrupo = (a: string, b: string) => Number(a > b) - Number(a < b);
  return linhas.sort((a, b) => porGrupo(grupoDe(a), grupoDe(b)) || compare(a.nome, b.nome));
}

/** How many rows there are for each value of a column. */
export async function contarPor(db: Db, tabela: string, coluna: string): Promise<Map<string, number>> {
  const linhas = await db.all<{ valor: string; n: number }>(
    `SELECT ${coluna} AS valor, count(*) AS n FROM ${tabela} GROUP BY ${coluna}`,
  );
  return new Map(linhas.map(({ valor, n }) => [valor, n]));
}
