import { deleteDatabaseAsync } from 'expo-sqlite';
import type { Db } from '@/data/db';
import { calar } from './calar';
import { abrir } from './sqlite.expo';

/** The phone's binding of the database interface. */
export const abrirBase = (ficheiro: string): Promise<Db> => calar(abrir(ficheiro));

async function apagar(ficheiro: string): Promise<void> {
  // The database is opened before it is deleted: that creates a missing file and takes its journal in, so that neither
  // an error nor a remnant stays.
  await (await abrir(ficheiro, 'PRAGMA journal_mode = DELETE')).close();
  await deleteDatabaseAsync(ficheiro);
}

export const apagarBase = (ficheiro: string): Promise<void> => calar(apagar(ficheiro));
