import * as SQLite from 'expo-sqlite';
import type { Db, Valor } from '@/data/db';
import { emFila } from './fila';

/** The binding that phone and browser share. `preparar` is a script that the connection starts with. */
export async function abrir(ficheiro: string, preparar?: string): Promise<Db> {
  const base = await SQLite.openDatabaseAsync(ficheiro);
  try {
    if (preparar) await base.execAsync(preparar);
  } catch (erro) {
    await base.closeAsync().catch(() => {});
    throw erro;
  }
  return emFila({
    exec: (sql) => base.execAsync(sql),
    run: async (sql, valores: readonly Valor[] = []) => ({
      changes: (await base.runAsync(sql, valores as Valor[])).changes,
    }),
    all: <T>(sql: string, valores: readonly Valor[] = []) => base.getAllAsync<T>(sql, valores as Valor[]),
    close: () => base.closeAsync(),
  });
}
