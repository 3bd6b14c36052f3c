import * as SQLite from 'expo-sqlite';
import type { Db, Valor } from '@/data/db';
import { emFila } from './fila';

/** More than the app has; what is put together from parts that vary must not pile up. */
const MAIS_QUE_BASTA = 300;

/**
 * Keeps the statements of a connection prepared: each that is made and dropped crosses to the database's thread twice
 * more. A statement holds one set of values and one place in its rows, so nobody else has it while it is used.
 */
function comPreparadas(base: SQLite.SQLiteDatabase) {
  const livres = new Map<string, SQLite.SQLiteStatement[]>();
  return async <T>(sql: string, usar: (instrucao: SQLite.SQLiteStatement) => Promise<T>): Promise<T> => {
    const instrucao = livres.get(sql)?.pop() ?? (await base.prepareAsync(sql));
    try {
      const resultado = await usar(instrucao);
      if (livres.size < MAIS_QUE_BASTA) livres.set(sql, [...(livres.get(sql) ?? []), instrucao]);
      else await instrucao.finalizeAsync();
      return resultado;
    } catch (erro) {
      await instrucao.finalizeAsync().catch(() => {});
      throw erro;
    }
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
  const com = comPreparadas(base);
  return emFila({
    exec: (sql) => base.execAsync(sql),
    run: (sql, valores: readonly Valor[] = []) =>
      com(sql, async (instrucao) => ({ changes: (await instrucao.executeAsync(valores as Valor[])).changes })),
    all: <T>(sql: string, valores: readonly Valor[] = []) =>
      com(sql, async (instrucao) => (await instrucao.executeAsync<T>(valores as Valor[])).getAllAsync()),
    close: () => base.closeAsync(),
  });
}
