import { runSyncNow } from '@/data/agenda';
import { getAuth } from '@/data/api';
import { CURRENT_ATLETA_KEY, getSetting, listAtletas } from '@/data/store';
import type { Atleta } from '@/data/tipos';

/** The athlete for whom the drills record; null when none is chosen or the chosen one is gone. */
export async function lerAtletaAtual(): Promise<Atleta | null> {
  const [atletas, id] = await Promise.all([listAtletas(), getSetting(CURRENT_ATLETA_KEY)]);
  return atletas.find((atleta) => atleta.id === id) ?? null;
}

/** Who ran. On a new phone an athlete may be quicker than the first sync, which brings their own profile. */
export async function lerQuemCorreu(): Promise<Atleta | null> {
  const atleta = await lerAtletaAtual();
  if (atleta || (await getAuth())?.user.tipo !== 'atleta') return atleta;
  await runSyncNow();
  return lerAtletaAtual();
}
