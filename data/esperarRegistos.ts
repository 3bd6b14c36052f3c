import { getAuth } from '@/data/api';
import { getSetting } from '@/data/store';
import { runSync, runSyncNow } from '@/data/sync';

let espera: { token: string; fim: Promise<unknown> } | null = null;

async function receber(token: string): Promise<void> {
  await runSyncNow();
  // `runSyncNow` never fails, and some pulls that worked leave no watermark: then another run tells how it went.
  if (!(await getSetting('lastPull'))) await runSync(token);
}

/**
 * For screens that find nothing on the phone: on a new one the account's records come with the first pull. Waits for
 * that pull, and fails when it does. All callers wait for the same one, since each pull makes the screens read anew.
 */
export async function esperarRegistos(): Promise<void> {
  const auth = await getAuth();
  if (!auth || (await getSetting('lastPull'))) return;
  if (espera?.token !== auth.token) {
    const esta = { token: auth.token, fim: receber(auth.token) };
    esta.fim.catch(() => {
      if (espera === esta) espera = null;
    });
    espera = esta;
  }
  await espera.fim;
}
