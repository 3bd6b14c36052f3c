import { syncNow } from '@/data/agenda';
import type { FlashStopType, RoomSettings } from '@/data/api/salas';
import type { Db } from '@/data/db';
import { getDb } from './base';
import { nowIso, uuid } from './ids';
import { eLista, eObjeto, inserir, lerJson } from './linhas';

export const MAX_TENTATIVAS_REPLAY = 5;
const MAIOR_ERRO = 300;

interface ParticipanteOffline {
  deviceId: string;
  userId: number | null;
}

/** A room played over Bluetooth, as its host records it for the server. */
export interface SalaOffline {
  id: string;
  mode: 'flash' | 'sala';
  params: RoomSettings;
  participantes: ParticipanteOffline[];
  hostDeviceId: string;
  serverRoomId: number | null;
  serverRoomCode: string | null;
  status: 'pendente' | 'reconstruida' | 'falhada';
  tentativas: number;
  ultimoErro: string | null;
  createdAt: string;
  replayedAt: string | null;
}

export interface RunOffline {
  id: string;
  roomLocalId: string;
  atletaId: string;
  stopType: FlashStopType;
  stopValue: number;
  timeoutMs: number | null;
  difficultyLevel: number | null;
  totalTimeMs: number | null;
  /** Null for a run that never ended. */
  finishedAt: string | null;
  serverRunId: number | null;
  createdAt: string;
}

export interface ResultadoOffline {
  id: string;
  roomLocalId: string;
  /** Null in a reaction room. */
  runLocalId: string | null;
  deviceId: string;
  sequence: number | null;
  /** Null for a miss. */
  reactionTimeMs: number | null;
  correct: boolean;
  registeredVia: string;
  sentAt: string | null;
  createdAt: string;
}

/** The rooms that are still being played. Only in memory: an app that was killed plays in none. */
const emJogo = new Set<string>();

/** Begins to record a room. No sync sends it before `largarSalaOffline`. */
export async function abrirSalaOffline(
  sala: Pick<SalaOffline, 'mode' | 'params' | 'participantes' | 'hostDeviceId'>,
): Promise<string> {
  const id = uuid();
  emJogo.add(id);
  await inserir(await getDb(), 'offline_rooms', {
    id,
    mode: sala.mode,
    params: JSON.stringify(sala.params),
    participantes: JSON.stringify(sala.participantes),
    hostDeviceId: sala.hostDeviceId,
    status: 'pendente',
    createdAt: nowIso(),
  });
  return id;
}

/** The host has left the room and records nothing more: it may go to the server. */
export function largarSalaOffline(roomId: string): void {
  if (emJogo.delete(roomId)) syncNow();
}

const lerParticipantes = (texto: string | null) => lerJson(texto, eLista, []) as ParticipanteOffline[];

export async function adicionarDeviceNaSalaOffline(
  roomId: string,
  deviceId: string,
  userId: number | null,
): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    const sala = await tx.first<{ participantes: string }>('SELECT participantes FROM offline_rooms WHERE id = ?', [
      roomId,
    ]);
    const participantes = lerParticipantes(sala?.participantes ?? null);
    if (participantes.some((p) => p.deviceId === deviceId)) return;
    await tx.run('UPDATE offline_rooms SET participantes = ? WHERE id = ?', [
      JSON.stringify([...participantes, { deviceId, userId }]),
      roomId,
    ]);
  });
}

export async function abrirRunOffline(
  run: Pick<RunOffline, 'roomLocalId' | 'atletaId' | 'stopType' | 'stopValue' | 'timeoutMs' | 'difficultyLevel'>,
): Promise<string> {
  const { roomLocalId, atletaId, stopType, stopValue, timeoutMs, difficultyLevel } = run;
  const linha = { roomLocalId, atletaId, stopType, stopValue, timeoutMs, difficultyLevel };
  const id = uuid();
  await inserir(await getDb(), 'offline_runs', { id, ...linha, createdAt: nowIso() });
  return id;
}

export async function fecharRunOffline(runId: string, totalTimeMs: number): Promise<void> {
  await (await getDb()).run('UPDATE offline_runs SET totalTimeMs = ?, finishedAt = ? WHERE id = ?', [
    totalTimeMs,
    nowIso(),
    runId,
  ]);
}

/** Forgets a run that was abandoned, with its results. One that has ended stays. */
export async function descartarRunOffline(runId: string): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    const { changes } = await tx.run('DELETE FROM offline_runs WHERE id = ? AND finishedAt IS NULL', [runId]);
    if (changes) await tx.run('DELETE FROM offline_results WHERE runLocalId = ?', [runId]);
  });
}

type NovoResultado = Omit<ResultadoOffline, 'id' | 'registeredVia' | 'sentAt' | 'createdAt'> &
  Partial<Pick<ResultadoOffline, 'id' | 'registeredVia'>>;

/** A result that brings its own `id` is stored once, however often it arrives. */
export async function registarResultadoOffline(resultado: NovoResultado): Promise<void> {
  await (await getDb()).run(
    `INSERT INTO offline_results
       (id, roomLocalId, runLocalId, deviceId, sequence, reactionTimeMs, correct, registeredVia, createdAt)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?) ON CONFLICT (id) DO NOTHING`,
    [
      resultado.id ?? uuid(),
      resultado.roomLocalId,
      resultado.runLocalId,
      resultado.deviceId,
      resultado.sequence,
      resultado.reactionTimeMs,
      Number(resultado.correct),
      resultado.registeredVia ?? 'touch',
      nowIso(),
    ],
  );
}

/** The rooms that wait for the server and are no longer played, oldest first. */
export async function salasOfflinePendentes(db: Db): Promise<SalaOffline[]> {
  // Taken before the read: a room that is left meanwhile may have gained a guest that the read doesn't show.
  const aindaEmJogo = new Set(emJogo);
  const linhas = await db.all<
    Omit<SalaOffline, 'params' | 'participantes'> & Record<'params' | 'participantes', string>
  >("SELECT * FROM offline_rooms WHERE status = 'pendente' ORDER BY createdAt, rowid");
  return linhas
    .filter(({ id }) => !aindaEmJogo.has(id) && !emJogo.has(id))
    .map((linha) => ({
      ...linha,
      params: lerJson(linha.params, eObjeto, {}) as unknown as RoomSettings,
      participantes: lerParticipantes(linha.participantes),
    }));
}

export const runsDaSalaOffline = (roomId: string, db: Db): Promise<RunOffline[]> =>
  db.all('SELECT * FROM offline_runs WHERE roomLocalId = ? ORDER BY createdAt, rowid', [roomId]);

/** The unsent results of a run, or with null those of the room itself, oldest first. */
export async function resultadosOfflinePorEnviar(
  roomId: string,
  runId: string | null,
  db: Db,
): Promise<ResultadoOffline[]> {
  const linhas = await db.all<Omit<ResultadoOffline, 'correct'> & { correct: number }>(
    `SELECT * FROM offline_results WHERE roomLocalId = ? AND runLocalId IS ? AND sentAt IS NULL
     ORDER BY createdAt, rowid`,
    [roomId, runId],
  );
  return linhas.map((linha) => ({ ...linha, correct: !!linha.correct }));
}

export async function guardarServerRoomId(roomId: string, serverId: number, serverCode: string, db: Db): Promise<void> {
  await db.run('UPDATE offline_rooms SET serverRoomId = ?, serverRoomCode = ? WHERE id = ?', [
    serverId,
    serverCode,
    roomId,
  ]);
}

export async function guardarServerRunId(runId: string, serverRunId: number, db: Db): Promise<void> {
  await db.run('UPDATE offline_runs SET serverRunId = ? WHERE id = ?', [serverRunId, runId]);
}

export async function marcarResultadoEnviado(resultId: string, db: Db): Promise<void> {
  await db.run('UPDATE offline_results SET sentAt = ? WHERE id = ?', [nowIso(), resultId]);
}

export async function marcarSalaReconstruida(roomId: string, db: Db): Promise<void> {
  await db.run("UPDATE offline_rooms SET status = 'reconstruida', replayedAt = ? WHERE id = ?", [nowIso(), roomId]);
}

/** After its last attempt a room waits for the person to send it again. */
export async function registarFalhaDeReplay(roomId: string, mensagem: string, db: Db): Promise<void> {
  await db.run(
    `UPDATE offline_rooms SET tentativas = tentativas + 1, ultimoErro = ?,
       status = CASE WHEN tentativas + 1 >= ? THEN 'falhada' ELSE 'pendente' END WHERE id = ?`,
    [mensagem.slice(0, MAIOR_ERRO), MAX_TENTATIVAS_REPLAY, roomId],
  );
}

/** Drill rooms played without the server: how many wait to be rebuilt there, and how many were given up. */
export async function contarSalasOffline(): Promise<{ pendentes: number; falhadas: number }> {
  const linhas = await (await getDb()).all<{ status: string; quantas: number }>(
    'SELECT status, count(*) AS quantas FROM offline_rooms GROUP BY status',
  );
  const quantas = (status: string) => linhas.find((linha) => linha.status === status)?.quantas ?? 0;
  return { pendentes: quantas('pendente'), falhadas: quantas('falhada') };
}

export async function ultimoErroDeReplay(): Promise<string | null> {
  const sala = await (await getDb()).first<{ ultimoErro: string }>(
    `SELECT ultimoErro FROM offline_rooms WHERE ultimoErro IS NOT NULL AND status IN ('pendente', 'falhada')
     ORDER BY createdAt LIMIT 1`,
  );
  return sala?.ultimoErro ?? null;
}

/** Puts the rooms that were given up back in the queue. */
export async function reporSalasFalhadas(): Promise<void> {
  await (await getDb()).run("UPDATE offline_rooms SET status = 'pendente', tentativas = 0 WHERE status = 'falhada'");
}
