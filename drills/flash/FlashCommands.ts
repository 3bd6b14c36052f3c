import type { FlashLightBody, FlashStartRunBody } from '@/data/api';
import type { CoresDoDrill } from '../multi/cores';

export interface FlashRoomRef {
  /** The server's id; 0 over Bluetooth, where a room is only its code. */
  id: number;
  code: string;
  params?: Partial<CoresDoDrill>;
}

export interface FlashResultBody {
  device_id: string;
  flash_run_id: number;
  sequence: number;
  reaction_time_ms: number | null;
  correct: boolean;
}

/** What a phone does in a Flash room, through the server or over Bluetooth. What returns nothing isn't waited for. */
export interface FlashCommands {
  createRoom(deviceId: string, cores: CoresDoDrill): Promise<FlashRoomRef>;
  joinRoom(code: string, deviceId: string): Promise<FlashRoomRef>;
  /** Gives the run's id. */
  startRun(roomId: number, run: FlashStartRunBody): Promise<number>;
  light(roomId: number, luz: FlashLightBody): void;
  postMiss(roomId: number, falha: Pick<FlashResultBody, 'device_id' | 'flash_run_id' | 'sequence'>): void;
  postResult(roomId: number, resultado: FlashResultBody): void;
  finishRun(roomId: number, runId: number, totais: { total_time_ms: number }): void;
  discardRun(roomId: number, runId: number): Promise<void>;
  /** Completes when the transport may be left; never rejects. */
  endRoom(): Promise<void>;
  announceSelf(deviceId: string, userId: number): void;
  /** Completes when the goodbye is out. */
  announceLeaving(deviceId: string): Promise<void>;
  sendRoomParams(cores: CoresDoDrill): void;
}
