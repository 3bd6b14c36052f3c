import { apiGlobalLibrary, apiGlobalLibraryStatus, getAuth } from '@/data/api';
import type { Db } from '@/data/db';
import { getDb } from './base';
import { gravarDefinicao } from './chaveValor';
import { getSetting } from './definicoes';
import { lembrarDesenhoDoAutor } from './desenhos';
import { applyServerExercicios } from './receber';

const RECEBIDA_EM = 'globalLibrarySyncedAt';

/** The server time of the last pull of the global library; null when there was none. */
export const getGlobalLibrarySyncedAt = async (db?: Db): Promise<string | null> =>
  (await getSetting(RECEBIDA_EM, db)) || null;

/** Stores the shared exercises of the server among the built-in ones. Returns how many there were. */
export async function applyGlobalLibrary(
  exercicios: readonly Record<string, unknown>[],
  serverTime: string,
  db?: Db,
): Promise<number> {
  await (db ?? (await getDb())).transaction(async (tx) => {
    // What the coach proposed stays the coach's own once it is approved.
    const meus = await tx.all<{ id: string }>("SELECT id FROM exercicios WHERE origem = 'custom'");
    await applyServerExercicios(
      exercicios
        .filter(({ id }) => !meus.some((meu) => meu.id === id))
        .map((exercicio) => ({ ...exercicio, origem: 'base' })),
      serverTime,
      tx,
    );
    for (const { id, diagrama } of exercicios) {
      // An older service sends no drawings at all: then the known one stays.
      if (diagrama !== undefined) await lembrarDesenhoDoAutor(tx, String(id), diagrama ? String(diagrama) : null);
    }
    await gravarDefinicao(tx, RECEBIDA_EM, serverTime);
  });
  return exercicios.length;
}

/** Whether the server has shared exercises that this phone doesn't. */
export async function haBibliotecaNova(token: string): Promise<boolean> {
  const { latest } = await apiGlobalLibraryStatus(token);
  const desde = await getGlobalLibrarySyncedAt();
  return !!latest && (!desde || latest > desde);
}

/** Pulls what is new in the global library. Returns how many exercises there were. */
export async function receberBibliotecaGlobal(token: string): Promise<number> {
  // Taken before the request: if another account signs in meanwhile, these records are closed and the answer is written
  // nowhere.
  const db = await getDb();
  const { exercicios, serverTime } = await apiGlobalLibrary(token, await getGlobalLibrarySyncedAt(db));
  return applyGlobalLibrary(exercicios ?? [], serverTime, db);
}

/** Whether a plan names an exercise that this phone lacks. The built-in ones come when a screen first needs them. */
export const faltamExercicios = async (db: Db): Promise<boolean> =>
  !!(await db.first(
    `SELECT 1 FROM session_plan_items
     WHERE exerciseId NOT GLOB 'base-*' AND exerciseId NOT IN (SELECT id FROM exercicios) LIMIT 1`,
  ));

/** Pulls the global library when the server has a newer one; any failure counts as nothing new. */
export async function ensureGlobalLibrary(): Promise<number> {
  try {
    const auth = await getAuth();
    if (!auth || !(await haBibliotecaNova(auth.token))) return 0;
    return await receberBibliotecaGlobal(auth.token);
  } catch {
    return 0;
  }
}
