import { BLE_ATT_OVERHEAD, BLE_FALLBACK_MTU } from './constantes';
import type { DeviceMessage } from './deviceMessage';
import { ErroBle } from './ErroBle';

/** Two bytes of message id, high first; the chunk's index; the count of chunks; then the chunk. */
export type BleFrame = Uint8Array;

const CABECALHO = 4;
const MAXIMO_DE_CHUNKS = 255;

/** The size of a whole frame on a link of this MTU. */
export const framePayloadSize = (mtu?: number | null): number =>
  Math.max(8, (mtu || BLE_FALLBACK_MTU) - BLE_ATT_OVERHEAD);

export function encodeFrames(msgId: number, bytes: Uint8Array, payloadSize: number): BleFrame[] {
  const tamanho = Math.max(1, payloadSize - CABECALHO);
  const count = Math.max(1, Math.ceil(bytes.length / tamanho));
  if (count > MAXIMO_DE_CHUNKS) throw new ErroBle('grandeDemais', { count, max: MAXIMO_DE_CHUNKS });
  return Array.from({ length: count }, (_, i) =>
    Uint8Array.of(msgId >> 8, msgId, i, count, ...bytes.subarray(i * tamanho, (i + 1) * tamanho)),
  );
}

export const frameMessage = (msgId: number, message: DeviceMessage, payloadSize: number): BleFrame[] =>
  encodeFrames(msgId, new TextEncoder().encode(JSON.stringify(message)), payloadSize);

/** A message that got no frame for this long has lost one. Kept, it would spoil the next message with its id. */
export const VALIDADE_DE_METADES_MS = 10_000;

interface Metade {
  count: number;
  chunks: Map<number, Uint8Array>;
  ultimoEm: number;
}

/** Puts messages together from their frames, in whatever order these come. */
export class Reassembler {
  private readonly metades = new Map<string, Metade>();

  constructor(private readonly agora: () => number = Date.now) {}

  /** Messages begun and not complete. */
  get pending(): number {
    return this.metades.size;
  }

  /**
   * The whole message, when this frame completes one. Every sender counts its message ids from 1, so `remetente` names
   * the sender where it is known.
   */
  push(frame: BleFrame, remetente = ''): Uint8Array | null {
    if (frame.length < CABECALHO) return null;
    const [alto, baixo, index = 0, count = 0] = frame;
    const ultimoEm = this.agora();
    for (const [chave, metade] of this.metades) {
      if (ultimoEm - metade.ultimoEm > VALIDADE_DE_METADES_MS) this.metades.delete(chave);
    }

    const chave = `${alto} ${baixo} ${remetente}`;
    const metade: Metade = this.metades.get(chave) ?? { count, chunks: new Map(), ultimoEm };
    if (index >= metade.count) return null;
    metade.chunks.set(index, frame.slice(CABECALHO));
    if (metade.chunks.size < metade.count) {
      this.metades.set(chave, { ...metade, ultimoEm });
      return null;
    }
    this.metades.delete(chave);
    return Uint8Array.from([...metade.chunks].sort(([a], [b]) => a - b).flatMap(([, chunk]) => [...chunk]));
  }
}

export class MessageReassembler {
  private readonly bytes: Reassembler;

  constructor(agora?: () => number) {
    this.bytes = new Reassembler(agora);
  }

  push(frame: BleFrame, remetente?: string): DeviceMessage | null {
    const bytes = this.bytes.push(frame, remetente);
    if (!bytes) return null;
    try {
      const message = JSON.parse(new TextDecoder().decode(bytes));
      return typeof message?.event === 'string' ? message : null;
    } catch {
      // Anybody in range can write anything.
      return null;
    }
  }
}
