export interface FlashRunConfig {
  /** The target phones, in the order in which they joined. */
  readonly deviceIds: readonly string[];
  readonly stop: { type: 'targets'; n: number } | { type: 'duration'; ms: number };
  /** How long a target waits for its tap, which the target itself enforces. With null it waits for good. */
  readonly timeoutMs: number | null;
  /** The pause between a resolved target and the next one. */
  readonly interTargetMs?: number;
}

export interface FlashTargetRecord {
  sequence: number;
  deviceId: string;
  outcome: 'success' | 'miss';
  reactionTimeMs: number | null;
}

export interface FlashRunSummary {
  presented: number;
  successes: number;
  misses: number;
  totalTimeMs: number;
  /** A percentage with one decimal. */
  successRate: number | null;
  avgTimeToTargetMs: number | null;
  records: FlashTargetRecord[];
}

export interface FlashRunDeps {
  now: () => number;
  random: () => number;
  onLight: (deviceId: string, sequence: number) => void;
  onExtinguish: (deviceId: string) => void;
  /** `hostTimeout` says that no report came and the run declared the miss itself. */
  onResolved?: (record: FlashTargetRecord, hostTimeout: boolean) => void;
  onFinish?: (summary: FlashRunSummary) => void;
}

interface LitTarget {
  deviceId: string;
  sequence: number;
  litAt: number;
}

/** How long after a target's timeout its own report may still be on the way. */
const TOLERANCIA_MS = 8000;

export const taxaDeSucesso = (successes: number, presented: number): number | null =>
  presented ? Math.round((successes / presented) * 1000) / 10 : null;

/** One athlete's run, on the command phone: which target lights and when. Time passes only by `tick`. */
export class FlashRun {
  private status: 'idle' | 'running' | 'finished' = 'idle';
  private startedAt = 0;
  private finishedAt = 0;
  private previous: string | null = null;
  private lit: LitTarget | null = null;
  private pendingLightAt: number | null = null;
  private readonly records: FlashTargetRecord[] = [];

  constructor(
    private readonly cfg: FlashRunConfig,
    private readonly d: FlashRunDeps,
  ) {}

  start(): void {
    if (this.status !== 'idle') return;
    this.status = 'running';
    this.startedAt = this.d.now();
    this.lightNext();
  }

  /** Only the report of the lit target counts. */
  onDeviceResult(deviceId: string, sequence: number, correct: boolean, reactionTimeMs: number | null): void {
    if (this.lit?.deviceId !== deviceId || this.lit.sequence !== sequence) return;
    this.resolve(correct ? 'success' : 'miss', reactionTimeMs, false);
  }

  tick(): void {
    if (this.status !== 'running') return;
    const agora = this.d.now();
    const { stop, timeoutMs } = this.cfg;
    if (stop.type === 'duration' && this.criterionReached(agora)) {
      this.apagar();
      this.pendingLightAt = null;
      this.finish();
    } else if (this.pendingLightAt !== null && agora >= this.pendingLightAt) {
      this.pendingLightAt = null;
      this.lightNext();
    } else if (this.lit && timeoutMs !== null && agora - this.lit.litAt >= timeoutMs + TOLERANCIA_MS) {
      this.resolve('miss', null, true);
    }
  }

  get isFinished(): boolean {
    return this.status === 'finished';
  }

  get currentTarget(): string | null {
    return this.lit?.deviceId ?? null;
  }

  get currentSequence(): number | null {
    return this.lit?.sequence ?? null;
  }

  get hasLit(): boolean {
    return this.lit !== null;
  }

  /** Whether only `resume` lights the next target. */
  get standsStill(): boolean {
    return this.status === 'running' && !this.lit && this.pendingLightAt === null;
  }

  getSummary(): FlashRunSummary {
    const presented = this.records.length;
    const certos = this.records.filter(({ outcome }) => outcome === 'success');
    const tempos = certos.flatMap(({ reactionTimeMs }) => reactionTimeMs ?? []);
    const soma = tempos.reduce((a, b) => a + b, 0);
    return {
      presented,
      successes: certos.length,
      misses: presented - certos.length,
      totalTimeMs: (this.isFinished ? this.finishedAt : this.d.now()) - this.startedAt,
      successRate: taxaDeSucesso(certos.length, presented),
      avgTimeToTargetMs: tempos.length ? Math.round((soma / tempos.length) * 10) / 10 : null,
      records: [...this.records],
    };
  }

  /** Throws the lit target away; the next one to light takes its number. Without `relight` it waits for `resume`. */
  discardCurrent(relight: boolean): void {
    if (!relight) this.pendingLightAt = null;
    if (!this.lit) return;
    this.apagar();
    if (relight) this.lightNext();
  }

  resume(): void {
    if (this.standsStill) this.lightNext();
  }

  private apagar(): void {
    if (this.lit) this.d.onExtinguish(this.lit.deviceId);
    this.lit = null;
  }

  private resolve(outcome: FlashTargetRecord['outcome'], reactionTimeMs: number | null, hostTimeout: boolean): void {
    if (!this.lit) return;
    const record = { sequence: this.lit.sequence, deviceId: this.lit.deviceId, outcome, reactionTimeMs };
    this.records.push(record);
    this.apagar();
    this.d.onResolved?.(record, hostTimeout);
    const { interTargetMs = 0 } = this.cfg;
    if (this.criterionReached()) this.finish();
    else if (interTargetMs > 0) this.pendingLightAt = this.d.now() + interTargetMs;
    else this.lightNext();
  }

  private criterionReached(agora = this.d.now()): boolean {
    const { stop } = this.cfg;
    return stop.type === 'targets' ? this.records.length >= stop.n : agora - this.startedAt >= stop.ms;
  }

  private lightNext(): void {
    const deviceId = this.criterionReached() ? undefined : this.pickTarget();
    if (deviceId === undefined) {
      this.finish();
      return;
    }
    this.previous = deviceId;
    this.lit = { deviceId, sequence: this.records.length + 1, litAt: this.d.now() };
    this.d.onLight(deviceId, this.lit.sequence);
  }

  /** Never the same phone twice in a row, unless it is the only one. */
  private pickTarget(): string | undefined {
    const { deviceIds } = this.cfg;
    const candidatos = deviceIds.length === 1 ? deviceIds : deviceIds.filter((id) => id !== this.previous);
    return candidatos[Math.floor(this.d.random() * candidatos.length)] ?? candidatos[0];
  }

  private finish(): void {
    if (this.isFinished) return;
    this.status = 'finished';
    this.finishedAt = this.d.now();
    this.d.onFinish?.(this.getSummary());
  }
}

/** Only leaving on purpose throws a run away: one that is interrupted can go on. */
export const shouldDiscardRun = (reason: string, run: { isFinished: boolean } | null | undefined): boolean =>
  reason === 'explicit-exit' && !!run && !run.isFinished;
