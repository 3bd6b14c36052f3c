import { BaseBleTransport } from './BaseBleTransport';
import type { BleCentralAdapter } from './centralAdapter';
import { OQ_SERVICE_UUID, TIME_REQ, TIME_RES } from './constantes';
import type { DeviceMessage, RoomTransport, TimeReading } from './deviceMessage';
import { ErroBle } from './ErroBle';

const ESPERA_PELA_HORA_MS = 3000;

/** A phone in a host's room. It stays in the room while its adapter reconnects; sends fail meanwhile. */
export class BleGuestTransport extends BaseBleTransport implements RoomTransport {
  private readonly pendingTime = new Map<unknown, (serverMs: number) => void>();
  private timeSeq = 0;
  /** Every guest hears every answer of the host, and knows its own by this. */
  private readonly marca: string;

  constructor(
    private readonly adapter: BleCentralAdapter,
    agora: () => number = Date.now,
    aleatorio: () => number = Math.random,
  ) {
    super(agora);
    this.marca = Math.floor(aleatorio() * 36 ** 6).toString(36);
  }

  async join(roomCode: string): Promise<void> {
    await this.adapter.scanAndConnect(OQ_SERVICE_UUID, roomCode);
    this.adapter.subscribeTx((base64) => this.ingest(base64, this.receber));
  }

  send(message: DeviceMessage): Promise<void> {
    return this.sendFrames(message, this.adapter.negotiatedMtu(), (frame) => this.adapter.writeRx(frame));
  }

  timeProbe(): Promise<TimeReading> {
    let t0 = this.agora();
    const id = `t${this.timeSeq++}-${this.marca}`;
    return new Promise((resolve, reject) => {
      const espera = setTimeout(() => {
        this.pendingTime.delete(id);
        reject(new ErroBle('semResposta'));
      }, ESPERA_PELA_HORA_MS);
      this.pendingTime.set(id, (serverMs) => {
        clearTimeout(espera);
        this.pendingTime.delete(id);
        resolve({ serverMs, t0 });
      });
      // The time counts from the question's last frame, since at a small MTU each frame waits for the response to the
      // one before. Counted from the first, the way there would be several times as long as the way back, and the clock
      // estimate wrong by half the difference.
      const escrever = (frame: string) => {
        t0 = this.agora();
        return this.adapter.writeRx(frame);
      };
      // A write that fails may have arrived all the same; if not, the wait runs out.
      this.sendFrames({ event: TIME_REQ, payload: { id } }, this.adapter.negotiatedMtu(), escrever).catch(() => {});
    });
  }

  leave(): Promise<void> {
    return this.adapter.disconnect();
  }

  private readonly receber = ({ event, payload }: DeviceMessage): void => {
    if (event === TIME_RES) {
      const { id, serverMs } = (payload ?? {}) as { id?: unknown; serverMs?: unknown };
      if (typeof serverMs === 'number') this.pendingTime.get(id)?.(serverMs);
    } else if (event !== TIME_REQ) this.emit(event, payload);
  };
}
