import { syncNow } from '@/data/agenda';
import { useAcaoLocal } from '@/shell/fazer';

/** Writes a change on the phone, shows it at once, and asks for the sync run that sends it. */
export const useMudar = (reler: () => Promise<void>) =>
  useAcaoLocal(async (escrever: () => Promise<unknown>) => {
    await escrever();
    await reler();
    syncNow();
  });
