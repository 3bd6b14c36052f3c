import { jaNaoExiste, semLigacao } from '@/data/api/cliente';
import {
  apiCreateRoom,
  apiFinishRoom,
  apiFlashFinishRun,
  apiFlashStartRun,
  apiJoinRoom,
  apiPostResult,
} from '@/data/api/salas';
import {
  guardarServerRoomId,
  guardarServerRunId,
  marcarResultadoEnviado,
  marcarSalaReconstruida,
  type RunOffline,
  registarFalhaDeReplay,
  resultadosOfflinePorEnviar,
  runsDaSalaOffline,
  type SalaOffline,
  salasOfflinePendentes,
} from '@/data/store';
import type { Corrida } from './corrida';

/** A record's id on the phone, and on the server. */
interface Ids {
  local: string;
  servidor: number;
}

async function garantirSala({ token, gravar }: Corrida, sala: SalaOffline): Promise<{ id: number; code: string }> {
  if (sala.serverRoomId !== null && sala.serverRoomCode) return { id: sala.serverRoomId, code: sala.serverRoomCode };
  const { room } = await apiCreateRoom(token, { ...sala.params, device_id: sala.hostDeviceId });
  if (!room) throw semLigacao();
  await gravar((tx) => guardarServerRoomId(sala.id, room.id, room.code, tx));
  return room;
}

async function garantirRun({ token, gravar }: Corrida, sala: Ids, run: RunOffline): Promise<number> {
  if (run.serverRunId !== null) return run.serverRunId;
  const { run: criada } = await apiFlashStartRun(token, sala.servidor, {
    atleta_id: run.atletaId,
    stop_type: run.stopType,
    stop_value: run.stopValue,
    timeout_ms: run.timeoutMs,
    difficulty_level: run.difficultyLevel ?? undefined,
  });
  if (!criada) throw semLigacao();
  await gravar((tx) => guardarServerRunId(run.id, criada.id, tx));
  return criada.id;
}

async function enviarResultados({ token, db, gravar }: Corrida, sala: Ids, run?: Ids): Promise<void> {
  for (const resultado of await resultadosOfflinePorEnviar(sala.local, run?.local ?? null, db)) {
    await apiPostResult(token, sala.servidor, {
      device_id: resultado.deviceId,
      flash_run_id: run?.servidor,
      sequence: resultado.sequence ?? undefined,
      reaction_time_ms: resultado.reactionTimeMs,
      correct: resultado.correct,
      registered_via: resultado.registeredVia,
      client_op_id: resultado.id,
    });
    await gravar((tx) => marcarResultadoEnviado(resultado.id, tx));
  }
}

async function enviarRuns(corrida: Corrida, sala: Ids): Promise<void> {
  for (const run of await runsDaSalaOffline(sala.local, corrida.db)) {
    // The app was ended in the middle of this one: like a run that was abandoned, it is kept nowhere.
    if (!run.finishedAt) continue;
    const servidor = await garantirRun(corrida, sala, run);
    const totais = { total_time_ms: run.totalTimeMs ?? 0, finished_at: run.finishedAt };
    try {
      await enviarResultados(corrida, sala, { local: run.id, servidor });
      await apiFlashFinishRun(corrida.token, sala.servidor, servidor, totais);
    } catch (erro) {
      // The run's athlete was deleted since the last attempt, and the run with them; the others' runs must still go.
      if (!jaNaoExiste(erro)) throw erro;
    }
  }
}

/** Goes on where the last attempt stopped: the server's ids and each accepted result are noted at once. */
async function reconstruir(corrida: Corrida, sala: SalaOffline): Promise<void> {
  const { id, code } = await garantirSala(corrida, sala);
  for (const { deviceId, userId } of sala.participantes) await apiJoinRoom(corrida.token, code, deviceId, userId);
  const ids = { local: sala.id, servidor: id };
  if (sala.mode === 'flash') return enviarRuns(corrida, ids);
  await enviarResultados(corrida, ids);
  // The results are there; a room that stays open loses nothing.
  await apiFinishRoom(corrida.token, id, { finished_at: sala.createdAt }).catch(() => {});
}

/** Rebuilds on the server the drill rooms that were played without it. One that fails holds up none of the others. */
export async function reconstruirSalasOffline(corrida: Corrida): Promise<{ reconstruidas: number; falhadas: number }> {
  const contas = { reconstruidas: 0, falhadas: 0 };
  for (const sala of await salasOfflinePendentes(corrida.db)) {
    corrida.confirmar();
    corrida.enviou = true;
    try {
      await reconstruir(corrida, sala);
      await corrida.gravar((tx) => marcarSalaReconstruida(sala.id, tx));
      contas.reconstruidas += 1;
    } catch (erro) {
      const mensagem = erro instanceof Error ? erro.message : String(erro);
      await corrida.gravar((tx) => registarFalhaDeReplay(sala.id, mensagem, tx));
      contas.falhadas += 1;
    }
  }
  return contas;
}
