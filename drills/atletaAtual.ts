import { CURRENT_ATLETA_KEY, getSetting, listAtletas } from '@/data/store';
import type { Atleta } from '@/data/tipos';

/** The athlete for whom the drills record; null when none is chosen or the chosen one is gone. */
export async function lerAtletaAtual(): Promise<Atleta | null> {
  const [atletas, id] = await Promise.all([listAtletas(), getSetting(CURRENT_ATLETA_KEY)]);
  return atletas.find((atleta) => atleta.id === id) ?? null;
}
