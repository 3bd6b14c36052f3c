import type { Db } from '@/data/db';
import { getDb, getSetting, setSetting } from '@/data/store';
import { eLista, lerJson } from '@/data/store/linhas';
import type { QueuedOp, QueueStorage } from './OfflineQueue';

export const OFFLINE_QUEUE_KEY = 'orvelquane:offline-queue';

/** Keeps a queue in the settings of the account that is open at its first use, and never in another's. */
export function createKeyValueStorageAdapter(key = OFFLINE_QUEUE_KEY): QueueStorage {
  let ficheiro: Db | undefined;
  const abrir = async () => {
    ficheiro ??= await getDb();
    return ficheiro;
  };
  const ler = async (db: Db) => lerJson(await getSetting(key, db), eLista, []) as QueuedOp[];
  const conhecidas = new Set<string>();
  const conhecer = (ops: readonly QueuedOp[]) => {
    for (const { id } of ops) conhecidas.add(id);
  };

  return {
    async load() {
      const ops = await ler(await abrir());
      conhecer(ops);
      return ops;
    },
    async save(ops) {
      await (await abrir()).transaction(async (tx) => {
        conhecer(ops);
        // The last pass of a room that was left may end during the next room, whose operations it must not erase.
        const alheias = (await ler(tx)).filter(({ id }) => !conhecidas.has(id));
        await setSetting(key, JSON.stringify([...ops, ...alheias]), tx);
      });
    },
  };
}
