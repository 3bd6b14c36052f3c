/*
 * Wraps a Flash session for use in a room, standing between its callbacks and the caller's.
 * Reports come in through `onResult`, time through `tick`, and lights, misses and the finish go
 * out through `io`. After each of these the caller gets the current score and target through
 * `onUpdate`. The rules of the run stay in the inner session, and this class adds the run check,
 * the final switch-off and the updates.
 */
import type { FlashResultBody } from './FlashCommands';
import type { FlashRunConfig } from './FlashRun';
import { FlashSession, type FlashSessionIo } from './FlashSession';

export interface FlashHostIo extends FlashSessionIo {
  /** One action can call it several times. */
  onUpdate?: (successes: number, misses: number, currentTarget: string | null) => void;
}

/** A run in a room: it takes the room's reports, ends with every target off, and tells of each change. */
export class FlashHostSession {
  private readonly session: FlashSession;

  constructor(
    cfg: FlashRunConfig,
    private readonly runId: number,
    private readonly io: FlashHostIo,
  ) {
    this.session = new FlashSession(cfg, {
      now: io.now,
      random: io.random,
      onResolved: io.onResolved,
      sendLight: (deviceId, sequence, timeoutMs) => {
        io.sendLight(deviceId, sequence, timeoutMs);
        this.emit();
      },
      postMiss: (deviceId, sequence) => {
        io.postMiss(deviceId, sequence);
        this.emit();
      },
      finishRun: (summary) => {
        // A null target switches every phone off. It goes out before the finish, so no light
        // outlasts the run.
        io.sendLight(null, 0, null);
        io.finishRun(summary);
        this.emit();
      },
    });
  }

  start(): void {
    this.session.start();
    this.emit();
  }

  /** Takes any report of the room, also of an earlier run. */
  onResult(relato: FlashResultBody): void {
    const { flash_run_id, device_id, sequence, correct, reaction_time_ms } = relato;
    // Each run numbers its targets afresh, so a late report of an earlier run could otherwise
    // match the lit target.
    if (flash_run_id !== this.runId) return;
    this.session.onDeviceResult(device_id, sequence, correct, reaction_time_ms);
    this.emit();
  }

  tick(): void {
    // Sends no update itself: a tick that lights, misses or finishes does so through the callbacks
    // above, and an idle one has nothing to tell.
    this.session.tick();
  }

  discardCurrent(relight: boolean): void {
    this.session.discardCurrent(relight);
    this.emit();
  }

  resume(): void {
    this.session.resume();
    this.emit();
  }

  get currentTarget(): string | null {
    return this.session.currentTarget;
  }

  get currentSequence(): number | null {
    return this.session.currentSequence;
  }

  get hasLit(): boolean {
    return this.session.hasLit;
  }

  get standsStill(): boolean {
    return this.session.standsStill;
  }

  get isFinished(): boolean {
    return this.session.isFinished;
  }

  get successes(): number {
    return this.session.getSummary().successes;
  }

  get misses(): number {
    return this.session.getSummary().misses;
  }

  private emit(): void {
    this.io.onUpdate?.(this.successes, this.misses, this.currentTarget);
  }
}
