import { type Corpo, comConsulta, del, get, type Id, post, rota } from './pedidos';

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

export const apiCreateRoom = (token: string, sala: Corpo) => post(token, '/rooms', sala);
/** A room is joined by its code; every other call names it by its id. */
export const apiJoinRoom = (token: string, codigo: string, deviceId: string, userId?: number | null) =>
  post(token, rota`/rooms/${codigo}/join`, { device_id: deviceId, ...(userId != null && { user_id: userId }) });
export const apiPostResult = (token: string, roomId: Id, resultado: Corpo) =>
  post(token, rota`/rooms/${roomId}/results`, resultado);

export const apiFlashStartRun = (token: string, roomId: Id, run: Corpo) =>
  post(token, rota`/rooms/${roomId}/flash/runs`, run);
export const apiFlashFinishRun = (token: string, roomId: Id, runId: Id, totais: Corpo) =>
  post(token, rota`/rooms/${roomId}/flash/runs/${runId}/finish`, totais);
export const apiFlashDiscardRun = (token: string, roomId: Id, runId: Id) =>
  del(token, rota`/rooms/${roomId}/flash/runs/${runId}`);
export const apiFlashLight = (token: string, roomId: Id, alvo: Corpo) =>
  post(token, rota`/rooms/${roomId}/flash/light`, alvo);
export const apiFlashRuns = (token: string, roomId: Id) => get(token, rota`/rooms/${roomId}/flash/runs`);
export const apiFlashSessions = (token: string) => get(token, '/flash/sessions');
export const apiFlashCleanupStale = (token: string) => post(token, '/flash/cleanup-stale');

export const apiGlobalRanking = (token: string, drill: string, levelId: string, order: 'ASC' | 'DESC') =>
  get<{ rows?: GlobalRankingRow[] }>(token, comConsulta('/ranking/global', { drill, levelId, order }));
