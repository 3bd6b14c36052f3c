import * as SQLite from 'expo-sqlite';
import type { Db, Valor } from '@/data/db';
import { emFila } from './fila';

/** The binding that phone and browser share. */
export async function abrir(ficheiro: string): Promise<Db> {
  const base = await SQLite.openDatabaseAsync(ficheiro);
  return emFila({
    exec: (sql) => base.execAsync(sql),
    run: async (sql, valores: readonly Valor[] = []) => ({
      changes: (await base.runAsync(sql, valores as Valor[])).changes,
    }),
    all: <T>(sql: string, valores: readonly Valor[] = []) => base.getAllAsync<T>(sql, valores as Valor[]),
    close: () => base.closeAsync(),
  });
}
