import {
  apiCreateRoom,
  apiFlashDiscardRun,
  apiFlashFinishRun,
  apiFlashLight,
  apiFlashStartRun,
  apiJoinRoom,
  apiPostResult,
  type FlashLightBody,
} from '@/data/api';
import { deixarRunPorFechar, runFechada, uuid } from '@/data/store';
import { insistir } from '../multi/insistir';
import type { FlashCommands, FlashResultBody } from './FlashCommands';
import { definicoesDaSala } from './regras';

/**
 * How long the request for a light may take: it is given up well before the run would declare a miss of a target that
 * may never have heard of the light.
 */
const LUZ_PERDIDA_MS = 5000;

/** Fails when the request does, or when it has no answer after this long. */
const dentroDe = (ms: number, pedido: Promise<unknown>) =>
  Promise.race([pedido, new Promise((_, falhou) => setTimeout(falhou, ms))]);

const semEsperar = (pedido: Promise<unknown>, falhou = () => {}) => void pedido.catch(falhou);

/** Every action is a request, and the server tells the room. A run's finish is repeated for as long as `noEcra`. */
export function createServerFlashCommands(
  token: () => string,
  noEcra: () => boolean,
  aoPerderLuz?: (luz: FlashLightBody) => void,
): FlashCommands {
  const enviarResultado = (roomId: number, resultado: FlashResultBody) => {
    const corpo = { ...resultado, registered_via: 'touch', client_op_id: uuid() } as const;
    return () => apiPostResult(token(), roomId, corpo);
  };

  // The history shows only finished runs: the finish is repeated here, and by the sync once the screen has closed.
  const finishRun = async (roomId: number, runId: number, totais: { total_time_ms: number }) => {
    await deixarRunPorFechar(roomId, runId, totais.total_time_ms);
    await insistir(async () => {
      await apiFlashFinishRun(token(), roomId, runId, totais);
      await runFechada(runId);
    }, noEcra);
  };

  return {
    createRoom: async (device_id, cores) =>
      (await apiCreateRoom(token(), { ...definicoesDaSala(cores), device_id })).room,
    joinRoom: async (code, deviceId) => (await apiJoinRoom(token(), code, deviceId, null, 'flash')).room,
    startRun: async (roomId, run) => (await apiFlashStartRun(token(), roomId, run)).run.id,
    light: (roomId, luz) =>
      semEsperar(dentroDe(LUZ_PERDIDA_MS, apiFlashLight(token(), roomId, luz)), () => aoPerderLuz?.(luz)),
    // A miss is repeated until the server has it: the athlete's record counts it already, and the history has to agree.
    postMiss: (roomId, falha) =>
      void insistir(enviarResultado(roomId, { ...falha, reaction_time_ms: null, correct: false }), noEcra),
    postResult: (roomId, resultado) => semEsperar(enviarResultado(roomId, resultado)()),
    finishRun: (...fim) => semEsperar(finishRun(...fim)),
    async discardRun(roomId, runId) {
      await apiFlashDiscardRun(token(), roomId, runId);
    },
    // The server ends the room when its host leaves the channel, announces who joins, and hands out the colours. Who
    // leaves is missed in the channel.
    endRoom: async () => {},
    announceSelf: () => {},
    announceLeaving: async () => {},
    sendRoomParams: () => {},
  };
}
