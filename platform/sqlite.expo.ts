import * as SQLite from 'expo-sqlite';
import type { Db, Valor } from '@/data/db';
import { emFila } from './fila';

/**
 * How many different statements stay prepared: more than the app has, but SQL that is put together from varying parts
 * must not pile up.
 */
const MAIS_QUE_BASTA = 300;
/** A statement holds on to what it was given last: whole lists and pictures aren't worth that. */
const GRANDE = 10_000;
const cabe = (valor: Valor) => typeof valor !== 'string' || valor.length < GRANDE;

/**
 * Keeps the statements of a connection prepared: each that is made and dropped crosses to the database's thread twice
 * more. A statement holds one set of values and one place in its rows, so nobody else has it while it is used.
 */
function comPreparadas(base: SQLite.SQLiteDatabase) {
  const livres = new Map<string, SQLite.SQLiteStatement[]>();
  return async <L, T>(
    sql: string,
    valores: readonly Valor[],
    ler: (resultado: SQLite.SQLiteExecuteAsyncResult<L>) => T | Promise<T>,
  ): Promise<T> => {
    const instrucao = livres.get(sql)?.pop() ?? (await base.prepareAsync(sql));
    let lido: T;
    try {
      lido = await ler(await instrucao.executeAsync<L>(valores as Valor[]));
    } catch (erro) {
      await instrucao.finalizeAsync().catch(() => {});
      throw erro;
    }
    if (livres.size < MAIS_QUE_BASTA && valores.every(cabe)) livres.set(sql, [...(livres.get(sql) ?? []), instrucao]);
    else await instrucao.finalizeAsync();
    return lido;
  };
}

/** The binding that phone and browser share. `preparar` is a script that the connection starts with. */
export async function abrir(ficheiro: string, preparar?: string): Promise<Db> {
  const base = await SQLite.openDatabaseAsync(ficheiro);
  try {
    if (preparar) await base.execAsync(preparar);
  } catch (erro) {
    await base.closeAsync().catch(() => {});
    throw erro;
  }
  const correr = comPreparadas(base);
  return emFila({
    exec: (sql) => base.execAsync(sql),
    run: (sql, valores = []) => correr(sql, valores, ({ changes }) => ({ changes })),
    all: <T>(sql: string, valores: readonly Valor[] = []) =>
      correr<T, T[]>(sql, valores, (linhas) => linhas.getAllAsync()),
    close: () => base.closeAsync(),
  });
}
