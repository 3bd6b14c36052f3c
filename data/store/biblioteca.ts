import { apiGlobalLibrary, apiGlobalLibraryStatus, getAuth } from '@/data/api';
import { getDb } from './base';
import { gravarDefinicao } from './chaveValor';
import { getSetting } from './definicoes';
import { applyServerExercicios } from './receber';

const RECEBIDA_EM = 'globalLibrarySyncedAt';

/** The server time of the last pull of the global library; null when there was none. */
export const getGlobalLibrarySyncedAt = async (): Promise<string | null> => (await getSetting(RECEBIDA_EM)) || null;

/** Stores the shared exercises of the server among the built-in ones. Returns how many there were. */
export async function applyGlobalLibrary(
  exercicios: readonly Record<string, unknown>[],
  serverTime: string,
): Promise<number> {
  await (await getDb()).transaction(async (tx) => {
    await applyServerExercicios(
      exercicios.map((exercicio) => ({ ...exercicio, origem: 'base' })),
      serverTime,
      tx,
    );
    await gravarDefinicao(tx, RECEBIDA_EM, serverTime);
  });
  return exercicios.length;
}

/** Pulls the global library when the server has a newer one; any failure counts as nothing new. */
export async function ensureGlobalLibrary(): Promise<number> {
  try {
    const auth = await getAuth();
    if (!auth) return 0;
    const { latest } = await apiGlobalLibraryStatus(auth.token);
    const desde = await getGlobalLibrarySyncedAt();
    if (!latest || (desde && latest <= desde)) return 0;
    const { exercicios, serverTime } = await apiGlobalLibrary(auth.token, desde);
    return await applyGlobalLibrary(exercicios ?? [], serverTime);
  } catch {
    return 0;
  }
}
