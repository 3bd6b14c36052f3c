import { donoDosRegistos, getMyAtleta } from '@/data/store';
import type { Atleta } from '@/data/tipos';

/**
 * The profile of an athlete's own account; null for everybody else. An account's records stay open when its login
 * expires, and an athlete's are still an athlete's then.
 */
export async function atletaDaConta(): Promise<Atleta | null> {
  const conta = await donoDosRegistos();
  return conta === null ? null : getMyAtleta(conta);
}
