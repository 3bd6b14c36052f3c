import { ErroBle } from '@/ble/ErroBle';
import { type AparelhoBle, criarAnfitriaoBle } from '@/ble/ligar';
import {
  type Ack,
  ASSIGN_ACK,
  ASSIGN_DELIVER,
  ASSIGN_HELLO,
  type Entrega,
  entregasPorConfirmar,
  type Hello,
} from './mensagens';

const REPETIR_MS = 1500;

/** The room didn't open; or a delivery doesn't fit the link, which is told once. */
type FalhaDoHost = { tipo: 'arranque'; erro: unknown } | { tipo: 'grandeDemais'; entrega: Entrega };

interface Opcoes {
  roomCode: string;
  /** For every Hello, whoever sent it. */
  onPresente?: (hello: Partial<Hello>) => unknown;
  /** Once for each delivery. */
  onConfirmado?: (opId: string, userId: number | undefined) => unknown;
  onErro?: (falha: FalhaDoHost) => void;
}

interface EntregaHost {
  /** Takes the whole list; what isn't confirmed goes now, and again until it is. */
  entregar(entregas: readonly Entrega[]): void;
  /** Sends a delivery that was confirmed once more, until it is confirmed again. */
  repetir(opId: string): void;
  /** From the call on nothing is sent or told. Completes when the advertising has stopped; never rejects. */
  dispose(): Promise<void>;
}

/** The coach's side of a delivery: a room that repeats each training until its phone acknowledges it. */
export function iniciarEntregaHost(
  { roomCode, onPresente, onConfirmado, onErro }: Opcoes,
  aparelho?: AparelhoBle,
): EntregaHost {
  const transporte = criarAnfitriaoBle(aparelho);
  const confirmadas = new Set<string>();
  const aEnviar = new Set<string>();
  const grandes = new Set<string>();
  /** The phones that greeted, each with its account. */
  const presentes = new Set<string>();
  const telefone = ({ userId, deviceId }: Partial<Hello | Ack>) => JSON.stringify([userId, deviceId]);
  let entregas: readonly Entrega[] = [];
  let relogio: ReturnType<typeof setInterval> | undefined;
  let acabou = false;

  async function enviar(entrega: Entrega): Promise<void> {
    const { opId } = entrega;
    // On a slow link a copy takes longer than the interval, and copies would pile up.
    if (aEnviar.has(opId)) return;
    aEnviar.add(opId);
    await transporte.send({ event: ASSIGN_DELIVER, payload: entrega }).catch((erro) => {
      // Only a delivery that is too large is told. The next repetition makes good any other failure, and this one too
      // once the guest with the smallest MTU has left.
      if (!(erro instanceof ErroBle && erro.motivo === 'grandeDemais') || grandes.has(opId) || acabou) return;
      grandes.add(opId);
      onErro?.({ tipo: 'grandeDemais', entrega });
    });
    aEnviar.delete(opId);
  }

  function enviarPorConfirmar(): void {
    for (const entrega of entregasPorConfirmar(entregas, confirmadas)) void enviar(entrega);
  }

  transporte.on<Partial<Hello> | null>(ASSIGN_HELLO, (hello) => {
    presentes.add(telefone(hello ?? {}));
    return onPresente?.(hello ?? {});
  });
  transporte.on<Partial<Ack> | null>(ASSIGN_ACK, (ack) => {
    if (typeof ack?.opId !== 'string' || confirmadas.has(ack.opId)) return;
    // Whoever is in range hears the training, and could confirm it for a child who isn't there.
    const entrega = entregas.find(({ opId }) => opId === ack.opId);
    if (entrega?.targetUserId !== ack.userId || !presentes.has(telefone(ack))) return;
    confirmadas.add(ack.opId);
    return onConfirmado?.(ack.opId, ack.userId);
  });
  transporte.join(roomCode).catch((erro) => acabou || onErro?.({ tipo: 'arranque', erro }));

  return {
    entregar(lista) {
      if (acabou) return;
      entregas = lista;
      enviarPorConfirmar();
      relogio ??= setInterval(enviarPorConfirmar, REPETIR_MS);
    },
    repetir(opId) {
      confirmadas.delete(opId);
      if (!acabou) enviarPorConfirmar();
    },
    dispose() {
      acabou = true;
      clearInterval(relogio);
      // A peripheral that can't be stopped isn't running.
      return transporte.leave().catch(() => {});
    },
  };
}
