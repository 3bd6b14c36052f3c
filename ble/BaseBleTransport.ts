import { base64ToBytes, bytesToBase64 } from './base64';
import { criarOuvintes } from './criarOuvintes';
import type { DeviceMessage } from './deviceMessage';
import { frameMessage, framePayloadSize, MessageReassembler } from './frames';

/** What host and guest share: the handlers, and the way from a message to its frames and back. */
export abstract class BaseBleTransport {
  private readonly handlers = criarOuvintes();
  private readonly reassembler: MessageReassembler;
  private outgoingMsgId = 0;

  protected readonly emit = this.handlers.emit;
  readonly on = this.handlers.on;

  constructor(protected readonly agora: () => number) {
    this.reassembler = new MessageReassembler(agora);
  }

  protected ingest(
    base64: string,
    deliver: (message: DeviceMessage, remetente?: string) => void,
    remetente?: string,
  ): void {
    const message = this.reassembler.push(base64ToBytes(base64), remetente);
    if (message) deliver(message, remetente);
  }

  protected nextMsgId(): number {
    this.outgoingMsgId = (this.outgoingMsgId + 1) % 65536;
    return this.outgoingMsgId;
  }

  /** Sends aren't queued, so that a time probe needn't wait behind a long message: their frames interleave. */
  protected async sendFrames(message: DeviceMessage, mtu: number, entregar: (base64: string) => Promise<void>) {
    for (const frame of frameMessage(this.nextMsgId(), message, framePayloadSize(mtu))) {
      await entregar(bytesToBase64(frame));
    }
  }
}
