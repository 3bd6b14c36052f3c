import { getAuth } from '@/data/api';
import { getMyAtleta } from '@/data/store';
import type { Atleta } from '@/data/tipos';

/** The signed-in person's own profile; null for somebody who isn't signed in or has none. */
export async function lerMeuAtleta(): Promise<Atleta | null> {
  const auth = await getAuth();
  return auth && getMyAtleta(auth.user.id);
}
