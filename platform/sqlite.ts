import * as SQLite from 'expo-sqlite';
import { abrir } from './sqlite.expo';

/** The phone's binding of the database interface. */
export const abrirBase = abrir;

export async function apagarBase(ficheiro: string): Promise<void> {
  // Opening it creates a missing file and takes its journal in, so that neither an error nor a remnant stays.
  const base = await SQLite.openDatabaseAsync(ficheiro);
  await base.execAsync('PRAGMA journal_mode = DELETE');
  await base.closeAsync();
  await SQLite.deleteDatabaseAsync(ficheiro);
}
