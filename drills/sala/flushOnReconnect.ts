import { aoMudarRede } from '@/platform/rede';
import type { FlushReport, OfflineQueue } from './OfflineQueue';

interface Opcoes {
  subscribe?: typeof aoMudarRede;
  onFlush?: (relato: FlushReport) => void;
}

/** Flushes a queue whenever the network is reported to be there, until the returned function is called. */
export function flushOnReconnect(queue: OfflineQueue, { subscribe = aoMudarRede, onFlush }: Opcoes = {}): () => void {
  let aEnviar = false;
  return subscribe(async (comRede) => {
    if (!comRede || aEnviar) return;
    aEnviar = true;
    // A pass fails only when the queue can't be saved, and the next one saves it again.
    await queue
      .flush()
      .then(onFlush)
      .catch(() => {});
    aEnviar = false;
  });
}
