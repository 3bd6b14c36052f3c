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

/** Well before a miss would be declared of a target that may never have heard of its light. */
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

  // Only a finished run is in the history. Whoever has left the screen leaves it to the sync.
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
    // The athlete's record has it already, and the history has to say the same.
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
