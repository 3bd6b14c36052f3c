import type { EstadoDaLigacao } from '@/ble/ligar';
import type { Room } from '@/data/api';
import type { QuemTreina } from '@/data/store';
import type { Auth } from '@/data/tipos';
import type { AmbienteDaSala } from '../multi/ambiente';
import type { Resultado } from '../multi/mensagens';
import type { StimulusEvent } from './buildOfflineSchedule';
import type { Placar } from './criarPlacar';
import type { ParticipantStats } from './GroupStatsAccumulator';
import type { ReactionLightsOrchestrator, RoomCallbacks } from './ReactionLightsOrchestrator';
import type { Escolhas } from './regras';

export type Sala = Omit<Room, 'participants'>;

export interface EstadoDaSala {
  fase: 'idle' | 'lobby' | 'running' | 'finished';
  /** A room is being made or joined. */
  ocupado: boolean;
  erro: string | null;
  sala: Sala | null;
  anfitriao: boolean;
  atleta: QuemTreina | null;
  participantId: number | null;
  /** Only a Bluetooth host knows them: its own first, then each guest. */
  deviceIds: readonly string[];
  estimulo: StimulusEvent | null;
  /** The last stimulus that was touched too soon, or by a finger that taps without pause: it stays lit. */
  apressado: StimulusEvent | null;
  /** The refused touch was meant for the stimulus before, which had gone. */
  tarde: boolean;
  classificacao: readonly ParticipantStats[];
  /** The link to the server's channel, or a Bluetooth guest's to the host. */
  ligacao: EstadoDaLigacao | null;
  /** For how long the app was away, until the next stimulus. */
  ausenciaMs: number | null;
  /** Somebody else is in this host's room. */
  acompanhado: boolean;
  /** The others play, and this phone has had no turn and gets none. */
  semVez: boolean;
}

/** What the way into a room gets from the room's engine. Once the room is left, none of it reaches the screen. */
export interface Visita {
  ambiente: AmbienteDaSala;
  auth: Auth;
  deviceId: string;
  escolhas: Escolhas;
  placar: Placar;
  eventos: Required<Pick<RoomCallbacks, 'onStimulus' | 'onScheduled' | 'onStarted' | 'onFinished'>>;
  aberta: () => boolean;
  /** Whether what was tapped on this phone before this stay is this athlete's. */
  comPassado: () => boolean;
  mudar: (mudancas: Partial<EstadoDaSala>) => void;
  falhou: (erro: unknown) => void;
  /** Counts a result, and gives it back unless it was counted before. Over Bluetooth this phone's own don't count. */
  receber: (resultado: Resultado) => Resultado | null;
}

/** How a phone is in a room: through the server, or over Bluetooth as the host or as a guest. */
export interface Presenca {
  orchestrator: ReactionLightsOrchestrator;
  ligar: () => Promise<void>;
  /** This phone's own reaction, which is queued and counted already. */
  reagiu?: (resultado: Resultado) => void;
  comecar?: () => Promise<void>;
  terminar?: () => Promise<void>;
  /** Also after a failed `ligar`, or in the middle of it. */
  fechar: () => Promise<void>;
}
