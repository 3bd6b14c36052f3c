import { deleteDatabaseAsync } from 'expo-sqlite';
import type { Db } from '@/data/db';
import { abrir } from './sqlite.expo';

const OUTRO_SEPARADOR = 'A aplicação já está aberta noutro separador. Fecha-o e recarrega esta página.';
const SEM_FICHEIROS = 'Este navegador não guarda os dados de mais contas neste endereço.';

/** The worker keeps its first failure to itself: later calls only tell that it never got the files. */
const semAcesso = (erro: unknown) => /NoModificationAllowedError|Invalid VFS state/.test(String(erro));

/** The browser's binding: the same library keeps the files in the origin, for one tab at a time. */
export async function abrirBase(ficheiro: string): Promise<Db> {
  try {
    return await abrir(ficheiro);
  } catch (erro) {
    if (semAcesso(erro)) throw new Error(OUTRO_SEPARADOR);
    throw erro;
  }
}

export async function apagarBase(ficheiro: string): Promise<void> {
  for (const fim of ['', '-journal', '-wal']) await deleteDatabaseAsync(ficheiro + fim);
}
