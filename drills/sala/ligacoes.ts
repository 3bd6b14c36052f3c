import { BLE_TUNING } from '@/ble/constantes';
import { criarAnfitriaoBle, criarConvidadoBle, type EstadoDaLigacao } from '@/ble/ligar';
import { uuid } from '@/data/store';
import type { ReverbConfig, ReverbTransport } from '../ligacao/ReverbTransport';
import { type AmbienteDaSala, ESTE_TELEFONE } from '../multi/ambiente';
import { criarEscuta } from '../multi/mensagens';
import { createHttpSender } from './createHttpSender';
import { createKeyValueStorageAdapter } from './createKeyValueStorageAdapter';
import { flushOnReconnect } from './flushOnReconnect';
import { OfflineQueue, type QueueOptions } from './OfflineQueue';
import { ReactionLightsOrchestrator, type RoomCallbacks } from './ReactionLightsOrchestrator';

interface Opcoes extends RoomCallbacks {
  deviceId: string;
  roomId: number;
  onEstadoLigacao?: (estado: EstadoDaLigacao) => void;
}

interface OpcoesOnline extends Opcoes {
  /** The accounts in the room's channel; null while this phone is out of it. */
  onContas?: ConstructorParameters<typeof ReverbTransport>[2];
  reverb: ReverbConfig;
  apiBaseUrl: string;
  authToken: string;
  /** The token's owner. */
  userId: number;
  queueOptions?: QueueOptions;
}

interface OpcoesBle extends Opcoes {
  role: 'host' | 'guest';
}

const relogios = ({ aparelho, monotonic }: AmbienteDaSala) => ({
  monotonic,
  uuid,
  now: () => aparelho.agora(),
  random: (n: number) => Math.floor(aparelho.aleatorio() * n),
  // A plain timer, not the drills' `esperar`, whose pace a test can change: other phones share these instants.
  setTimer: (fazer: () => void, ms: number) => setTimeout(fazer, ms),
  clearTimer: (espera: ReturnType<typeof setTimeout>) => clearTimeout(espera),
});

/** A room on the server. Its queue also holds what earlier rooms couldn't send, and sends that too. */
export function createReactionLightsSession(opcoes: OpcoesOnline, ambiente = ESTE_TELEFONE) {
  let pararDeOuvirARede: (() => void) | null = null;
  let espera: ReturnType<typeof setTimeout> | undefined;

  const enviarQuandoPuder = () => {
    clearTimeout(espera);
    const ms = queue.nextFlushInMs;
    // A pass fails only when the queue can't be saved, and the next one saves it again.
    if (pararDeOuvirARede && ms !== null) espera = setTimeout(() => queue.flush().catch(() => {}), ms);
  };
  const queue = new OfflineQueue(createKeyValueStorageAdapter(), createHttpSender(opcoes), {
    keepUnreached: true,
    ...opcoes.queueOptions,
    userId: opcoes.userId,
    afterFlush: enviarQuandoPuder,
  });
  const transport = ambiente.criarCanal(opcoes.reverb, opcoes.onEstadoLigacao, opcoes.onContas);
  const ouvir = criarEscuta('sala', transport, 'servidor');
  const orchestrator = new ReactionLightsOrchestrator({ ...opcoes, ...relogios(ambiente), transport, ouvir, queue });

  return {
    orchestrator,
    queue,
    // The server announces arrivals in this drill with Flash's messages, too.
    ouvirChegadas: criarEscuta('flash', transport, 'servidor'),
    async init(): Promise<void> {
      await queue.init();
      pararDeOuvirARede = flushOnReconnect(queue, { subscribe: ambiente.aoMudarRede });
      enviarQuandoPuder();
    },
    async dispose(): Promise<void> {
      pararDeOuvirARede?.();
      pararDeOuvirARede = null;
      clearTimeout(espera);
      await orchestrator.disconnect();
    },
  };
}

/** A room between the phones alone. Its queue keeps and sends nothing: the host's record reaches the server. */
export function createReactionLightsBleSession(opcoes: OpcoesBle, ambiente = ESTE_TELEFONE) {
  const { role, onEstadoLigacao } = opcoes;
  const { aparelho } = ambiente;
  const transport = role === 'host' ? criarAnfitriaoBle(aparelho) : criarConvidadoBle(onEstadoLigacao, aparelho);
  const ouvir = criarEscuta('sala', transport, role === 'host' ? 'convidado' : 'anfitriao');
  const queue = new OfflineQueue({ load: async () => [], save: async () => {} }, async () => {});
  const orchestrator = new ReactionLightsOrchestrator({
    ...opcoes,
    ...relogios(ambiente),
    ...BLE_TUNING,
    transport,
    ouvir,
    queue,
  });
  return { orchestrator, transport, ouvir, role, init: () => queue.init(), dispose: () => orchestrator.disconnect() };
}
