import { FlashRun, type FlashRunConfig, type FlashRunDeps, type FlashRunSummary } from './FlashRun';

export interface FlashSessionIo extends Pick<FlashRunDeps, 'now' | 'random' | 'onResolved'> {
  /** Without a device it switches every target off. */
  sendLight: (deviceId: string | null, sequence: number, timeoutMs: number | null) => void;
  /** A miss that the command phone declared. */
  postMiss: (deviceId: string, sequence: number) => void;
  finishRun: (summary: FlashRunSummary) => void;
}

/** A run whose steps become the commands that leave the command phone. */
export class FlashSession extends FlashRun {
  constructor(
    cfg: FlashRunConfig,
    private readonly io: FlashSessionIo,
  ) {
    super(cfg, {
      now: io.now,
      random: io.random,
      onLight: (deviceId, sequence) => io.sendLight(deviceId, sequence, cfg.timeoutMs),
      // A target goes dark by itself: at its tap, at its timeout, or when another one lights.
      onExtinguish: () => {},
      onResolved(record, hostTimeout) {
        if (hostTimeout) io.postMiss(record.deviceId, record.sequence);
        io.onResolved?.(record, hostTimeout);
      },
      onFinish: io.finishRun,
    });
  }

  override discardCurrent(relight: boolean): void {
    super.discardCurrent(relight);
    if (!relight) this.io.sendLight(null, 0, null);
  }
}
