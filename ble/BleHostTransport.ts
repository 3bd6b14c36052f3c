import { BaseBleTransport } from './BaseBleTransport';
import { OQ_SERVICE_UUID, TIME_REQ, TIME_RES } from './constantes';
import type { DeviceMessage, RoomTransport } from './deviceMessage';
import { ErroBle } from './ErroBle';
import type { BlePeripheralAdapter } from './peripheralAdapter';

/** The phone that makes the room. What it sends reaches every guest, and its clock is the room's. */
export class BleHostTransport extends BaseBleTransport implements RoomTransport {
  private deixarDeOuvir: (() => void) | null = null;
  private saida: Promise<void> | null = null;
  /** The start of the advertising and the sends that are under way. */
  private readonly emCurso = new Set<Promise<void>>();

  constructor(
    private readonly adapter: BlePeripheralAdapter,
    agora: () => number = Date.now,
  ) {
    super(agora);
  }

  async join(roomCode: string): Promise<void> {
    await this.antesDeSair(() => {
      this.deixarDeOuvir = this.adapter.onRxWrite((base64, remetente) => this.ingest(base64, this.receber, remetente));
      return this.adapter.startAdvertising(OQ_SERVICE_UUID, roomCode);
    });
    if (this.saida) throw new ErroBle('naoLigado');
  }

  send(message: DeviceMessage): Promise<void> {
    return this.antesDeSair(() =>
      this.sendFrames(message, this.adapter.negotiatedMtu(), (frame) => this.adapter.notifyTx(frame)),
    );
  }

  async timeProbe(): Promise<{ serverMs: number }> {
    return { serverMs: this.agora() };
  }

  /** What is being sent goes out whole first. The module serves all hosts of this phone, so each stops it only once. */
  leave(): Promise<void> {
    this.saida ??= this.parar();
    return this.saida;
  }

  private async parar(): Promise<void> {
    if (!this.deixarDeOuvir) return;
    this.deixarDeOuvir();
    if (this.emCurso.size) await Promise.allSettled([...this.emCurso]);
    await this.adapter.stop();
  }

  private async antesDeSair(fazer: () => Promise<void>): Promise<void> {
    if (this.saida) throw new ErroBle('naoLigado');
    const feito = fazer();
    this.emCurso.add(feito);
    await feito.finally(() => this.emCurso.delete(feito));
  }

  private readonly receber = ({ event, payload }: DeviceMessage, remetente?: string): void => {
    if (event === TIME_REQ) {
      const id = (payload as { id?: unknown } | null)?.id;
      // When the answer can't go, the guest's probe runs out by itself.
      this.send({ event: TIME_RES, payload: { id, serverMs: this.agora() } }).catch(() => {});
    } else if (event !== TIME_RES) this.emit(event, payload, remetente);
  };
}
