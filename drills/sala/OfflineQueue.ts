import { criarTurno } from '@/data/criarTurno';

/** A request that must reach the server, however long that takes. */
export interface QueuedOp {
  /** Also travels in the body, so that the server applies the request once. */
  id: string;
  endpoint: string;
  method: string;
  body?: Record<string, unknown>;
  createdAt: number;
  /** The failures so far. */
  attempts: number;
  nextAttemptAt: number;
  /** Whose it is: only a queue of that user sends it. */
  userId?: number;
}

export interface QueueStorage {
  load(): Promise<QueuedOp[]>;
  save(ops: readonly QueuedOp[]): Promise<void>;
}

export type Sender = (op: QueuedOp) => Promise<void>;

/** The request is worth another try. Any error that isn't permanent counts as one. */
export class TransientError extends Error {}
/** The API never judged the request: no network, somebody else's reply, or a login that it no longer knows. */
export class UnreachedError extends TransientError {}
/** The server has refused the request for good. */
export class PermanentError extends Error {}

export interface QueueOptions {
  now?: () => number;
  baseBackoffMs?: number;
  maxBackoffMs?: number;
  maxAttempts?: number;
  onDeadLetter?: (op: QueuedOp, motivo: string) => void;
  /** The user whose token the sender has. */
  userId?: number;
  /** An `UnreachedError` is no attempt: the operation waits for as long as it takes. */
  keepUnreached?: boolean;
  /** A pass has ended, well or not. */
  afterFlush?: () => void;
}

export interface FlushReport {
  sent: number;
  failed: number;
  dropped: number;
  remaining: number;
}

export function memoryStorage(inicial: readonly QueuedOp[] = []): QueueStorage {
  const copiar = (ops: readonly QueuedOp[]) => ops.map((op) => ({ ...op }));
  let guardadas = copiar(inicial);
  return {
    load: async () => copiar(guardadas),
    async save(ops) {
      guardadas = copiar(ops);
    },
  };
}

/** Sends its operations oldest first, and after a failure waits, each time for longer. */
export class OfflineQueue {
  private ops: QueuedOp[] = [];
  private loaded = false;
  /** No pass runs before this instant. */
  private gate = 0;
  private readonly naVez = criarTurno();

  constructor(
    private readonly storage: QueueStorage,
    private readonly sender: Sender,
    private readonly options: QueueOptions = {},
  ) {}

  async init(): Promise<void> {
    this.ops = await this.storage.load();
    // The phone's clock may have been set back since: nothing waits for longer than it was meant to.
    for (const op of this.ops) {
      op.nextAttemptAt = Math.min(op.nextAttemptAt, this.now() + (op.attempts && this.backoff(op.attempts)));
    }
    this.loaded = true;
  }

  get size(): number {
    return this.ops.length;
  }

  /** In how many milliseconds a pass will have something to send; null when nothing waits. */
  get nextFlushInMs(): number | null {
    const proxima = Math.min(...this.minhas().map((op) => op.nextAttemptAt));
    return Number.isFinite(proxima) ? Math.max(0, Math.max(proxima, this.gate) - this.now()) : null;
  }

  backoff(attempts: number): number {
    const { baseBackoffMs = 1000, maxBackoffMs = 60_000 } = this.options;
    return Math.min(maxBackoffMs, baseBackoffMs * 2 ** attempts);
  }

  async enqueue(op: Pick<QueuedOp, 'id' | 'endpoint' | 'method' | 'body'>): Promise<void> {
    this.exigirInit();
    if (this.ops.some(({ id }) => id === op.id)) return;
    const agora = this.now();
    this.ops.push({ ...op, createdAt: agora, attempts: 0, nextAttemptAt: agora, userId: this.options.userId });
    await this.storage.save(this.ops);
  }

  /** One pass. It begins when the one before has ended, so that one failure never counts twice. */
  async flush(): Promise<FlushReport> {
    this.exigirInit();
    return this.naVez(() => this.passar().finally(this.options.afterFlush));
  }

  private async passar(): Promise<FlushReport> {
    const contas = { sent: 0, failed: 0, dropped: 0 };
    const agora = this.now();
    if (agora < this.gate) return { ...contas, remaining: this.size };
    const devidas = this.minhas().filter((op) => op.nextAttemptAt <= agora);
    for (const op of devidas.sort((a, b) => a.createdAt - b.createdAt)) {
      try {
        await this.sender(op);
        this.tirar(op);
        contas.sent += 1;
      } catch (erro) {
        contas[this.falhou(op, erro)] += 1;
        if (!(erro instanceof PermanentError)) break;
      }
    }
    await this.storage.save(this.ops);
    return { ...contas, remaining: this.size };
  }

  private falhou(op: QueuedOp, erro: unknown): 'failed' | 'dropped' {
    const { maxAttempts = 8, keepUnreached } = this.options;
    if (erro instanceof PermanentError) return this.largar(op, erro.message);
    if (keepUnreached && erro instanceof UnreachedError) {
      this.gate = this.now() + this.backoff(1);
      return 'failed';
    }
    op.attempts += 1;
    if (op.attempts >= maxAttempts) return this.largar(op, 'max attempts');
    op.nextAttemptAt = this.now() + this.backoff(op.attempts);
    this.gate = op.nextAttemptAt;
    return 'failed';
  }

  private largar(op: QueuedOp, motivo: string): 'dropped' {
    this.tirar(op);
    this.options.onDeadLetter?.(op, motivo);
    return 'dropped';
  }

  private tirar(op: QueuedOp): void {
    this.ops = this.ops.filter((outra) => outra !== op);
  }

  private minhas(): QueuedOp[] {
    return this.ops.filter(({ userId }) => userId === this.options.userId);
  }

  private now(): number {
    return (this.options.now ?? Date.now)();
  }

  private exigirInit(): void {
    if (!this.loaded) throw new Error('OfflineQueue: chamar init() primeiro');
  }
}
