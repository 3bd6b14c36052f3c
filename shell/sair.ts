import { clearAuth, getAuth } from '@/data/api';
import { resetSyncState } from '@/data/sync';
import { cancelarAvisosDoAtleta, removerPush } from './avisos';

/** Signs out from the lock: as from the account screen, and locally also without a network. */
export async function sairPeloBloqueio(): Promise<void> {
  const auth = await getAuth();
  if (auth) await removerPush(auth.token);
  await cancelarAvisosDoAtleta();
  await clearAuth();
  await resetSyncState();
}
