import type { EstadoDaLigacao } from '@/ble/ligar';
import type { FlashLightBody } from '@/data/api';
import type { AmbienteDaSala } from '../multi/ambiente';
import type { Ecra } from '../multi/criarVisitas';
import type { Ouvir } from '../multi/mensagens';
import type { FlashCommands, FlashRoomRef } from './FlashCommands';
import type { FlashRunEntry } from './ranking';
import type { EscolhasDaRun, EscolhasDaSala } from './regras';

/** A light on this phone. */
export interface Luz {
  /** Counts the lights of this phone: one that lights again is a new one. */
  vez: number;
  flashRunId: number | null;
  sequence: number;
  timeoutMs: number | null;
}

export interface EstadoDoFlash {
  fase:
    | 'idle'
    | 'host-lobby'
    | 'host-running'
    | 'host-paused'
    | 'host-summary'
    | 'host-ranking'
    | 'target-lobby'
    | 'target-running'
    | 'target-done';
  /** A room is being made or joined, or a run started. */
  ocupado: boolean;
  erro: string | null;
  anfitriao: boolean;
  sala: FlashRoomRef | null;
  /** The target phones, in the order in which they joined. */
  alvos: readonly string[];
  /** Whose run it is. */
  quemCorre: EscolhasDaRun['atleta'];
  aoVivo: { successes: number; misses: number; alvo: string | null };
  /** Null in a run that stops by its number of targets. */
  decorridoMs: number | null;
  /** The room's finished runs, in the order of their ends. */
  runs: readonly FlashRunEntry[];
  luz: Luz | null;
  /** The link to the server's channel, or a Bluetooth target's to the command phone. */
  ligacao: EstadoDaLigacao | null;
}

/** What either role gets of the room. Once the room is left, none of it reaches the screen. */
export interface NaSala extends Ecra<EstadoDoFlash> {
  ambiente: AmbienteDaSala;
  escolhas: EscolhasDaSala;
  deviceId: string;
  userId: number;
  sala: FlashRoomRef;
  comandos: FlashCommands;
  ouvir: Ouvir<'flash'>;
  aberta: () => boolean;
  falhou: (erro: unknown) => void;
}

/** The command phone or a target. It listens from when it is made, which is before the link stands. */
export interface Papel {
  /** The link stands. */
  ligado: () => Promise<void>;
  /** The app is in front again. */
  regressou: (ausenciaMs: number) => void;
  /** Before the transport is left, also when the link never stood. */
  fechar: () => Promise<void>;
  /** The link, which had stood, broke or is back. */
  aoMudarLigacao?: (ligacao: EstadoDaLigacao) => void;
  /** The accounts in the server's channel; null while this phone is out of it itself. */
  aoMudarContas?: (contas: readonly number[] | null) => void;
  /** This phone couldn't send a message. Through the server `luz` is the light that was lost. */
  aoFalharEnvio?: (luz?: FlashLightBody) => void;
  iniciarRun?: (escolhas: EscolhasDaRun) => Promise<void>;
  retomar?: () => void;
  perdiaARun?: () => boolean;
  apareceu?: (luz: Luz, instante: number) => void;
  tocou?: (instante: number, interrompida: boolean) => void;
}
