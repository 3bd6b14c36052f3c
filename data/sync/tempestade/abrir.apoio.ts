import type { Db } from '@/data/db';
import type { Momento } from './gestos.apoio';

/** Loads what a screen shows. Nobody waits for it: until it comes, the phone shows what it has. */
export function abrir(
  { store, api }: Pick<Momento, 'store' | 'api'>,
  carregar: (token: string, db: Db, pedidaEm: string) => Promise<void>,
): void {
  const passos = async () => {
    const db = await store.getDb();
    const auth = await api.getAuth();
    if (auth) await carregar(auth.token, db, store.nowIso());
  };
  void passos().catch(() => {});
}
