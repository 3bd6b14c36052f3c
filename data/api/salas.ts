import { comConsulta, del, get, type Id, post, rota } from './pedidos';

/** One line of the global ranking, in the server's order. */
export interface GlobalRankingRow {
  nome_publico: string;
  foto_ref?: string | null;
  escalao?: string | null;
  clube?: string | null;
  emblema_ref?: string | null;
  tentativas: number;
  best: number;
}

/** A reaction room gives `rounds` or `duration_ms`, and its `stimuli`; Flash only the colours. */
export interface RoomParams {
  baseColor?: string;
  targetColor?: string;
  rounds?: number;
  duration_ms?: number;
  stimuli?: { type: string; value?: string; action?: string }[];
}

/** What a room is made from, but for the host's phone. */
export interface RoomSettings {
  sync_mode: string;
  mode?: 'flash';
  difficulty_level?: number;
  params: RoomParams;
}

export interface RoomParticipant {
  id: number;
  device_id: string;
  user_id?: number | null;
}

export interface Room {
  id: number;
  code: string;
  difficulty_level?: number | null;
  params: RoomParams;
  participants: RoomParticipant[];
}

export interface RoomResultBody {
  device_id: string;
  /** The server stores a result once, however often it is sent under this id. */
  client_op_id: string;
  flash_run_id?: number;
  sequence?: number;
  room_event_id?: number | null;
  /** Null for a miss. */
  reaction_time_ms: number | null;
  correct: boolean;
  registered_via: string;
  error_type?: string | null;
}

export type FlashStopType = 'targets' | 'duration';

export interface FlashStartRunBody {
  atleta_id: string;
  stop_type: FlashStopType;
  /** The number of targets, or the duration in milliseconds. */
  stop_value: number;
  timeout_ms: number | null;
  difficulty_level?: number;
}

export interface FlashLightBody {
  /** Null switches every target off. */
  device_id: string | null;
  sequence: number;
  flash_run_id: number;
  timeout_ms: number | null;
}

/** A room of the history. */
export interface FlashSessionInfo {
  room_id: number;
  code: string;
  run_count: number;
  atletas: string[];
  last_finished_at?: string | null;
}

/** A finished run, as the server has counted it. */
export interface FlashRunRow {
  atleta_id: string;
  atleta_nome: string;
  presented: number;
  successes: number;
  misses: number;
  total_time_ms?: number | null;
  avg_time_to_target_ms?: number | null;
  stop_type: FlashStopType;
  stop_value: number;
  difficulty_level?: number | null;
  timeout_ms?: number | null;
}

export const apiCreateRoom = (token: string, sala: RoomSettings & { device_id: string }) =>
  post<{ room: Room }>(token, '/rooms', sala);
/** A room is joined by its code; every other call names it by its id. With `mode`, the other drill's code is refused. */
export const apiJoinRoom = (
  token: string,
  codigo: string,
  deviceId: string,
  userId?: number | null,
  mode?: 'sala' | 'flash',
) =>
  post<{ room: Room; participant: RoomParticipant }>(token, rota`/rooms/${codigo}/join`, {
    device_id: deviceId,
    ...(userId != null && { user_id: userId }),
    ...(mode && { mode }),
  });
export const apiPostResult = (token: string, roomId: Id, resultado: RoomResultBody) =>
  post(token, rota`/rooms/${roomId}/results`, resultado);
export const apiFinishRoom = (token: string, roomId: Id, fim?: { finished_at: string }) =>
  post(token, rota`/rooms/${roomId}/finish`, fim);

export const apiFlashStartRun = (token: string, roomId: Id, run: FlashStartRunBody) =>
  post<{ run: { id: number } }>(token, rota`/rooms/${roomId}/flash/runs`, run);
export const apiFlashFinishRun = (
  token: string,
  roomId: Id,
  runId: Id,
  totais: { total_time_ms: number; finished_at?: string },
) => post(token, rota`/rooms/${roomId}/flash/runs/${runId}/finish`, totais);
export const apiFlashDiscardRun = (token: string, roomId: Id, runId: Id) =>
  del(token, rota`/rooms/${roomId}/flash/runs/${runId}`);
export const apiFlashLight = (token: string, roomId: Id, alvo: FlashLightBody) =>
  post(token, rota`/rooms/${roomId}/flash/light`, alvo);
export const apiFlashRuns = (token: string, roomId: Id) =>
  get<{ runs: FlashRunRow[] }>(token, rota`/rooms/${roomId}/flash/runs`);
export const apiFlashSessions = (token: string) => get<{ sessions: FlashSessionInfo[] }>(token, '/flash/sessions');
export const apiFlashCleanupStale = (token: string) => post(token, '/flash/cleanup-stale');

export const apiGlobalRanking = (token: string, drill: string, levelId: string, order: 'ASC' | 'DESC') =>
  get<{ rows?: GlobalRankingRow[] }>(token, comConsulta('/ranking/global', { drill, levelId, order }));
