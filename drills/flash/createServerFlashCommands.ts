import {
  apiCreateRoom,
  apiFlashDiscardRun,
  apiFlashFinishRun,
  apiFlashLight,
  apiFlashStartRun,
  apiJoinRoom,
  apiPostResult,
} from '@/data/api';
import { deixarRunPorFechar, runFechada, uuid } from '@/data/store';
import { insistir } from '../multi/insistir';
import type { FlashCommands } from './FlashCommands';
import { definicoesDaSala } from './regras';

/** After a lost light or report the command phone declares the miss or, without a timeout, lights again. */
const semEsperar = (pedido: Promise<unknown>, falhou = () => {}) => void pedido.catch(falhou);

/** Every action is a request, and the server tells the room. A run's finish is repeated for as long as `noEcra`. */
export function createServerFlashCommands(
  token: () => string,
  noEcra: () => boolean,
  aoPerderLuz?: () => void,
): FlashCommands {
  const postResult: FlashCommands['postResult'] = (roomId, resultado) =>
    semEsperar(apiPostResult(token(), roomId, { ...resultado, registered_via: 'touch', client_op_id: uuid() }));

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
    light: (roomId, luz) => semEsperar(apiFlashLight(token(), roomId, luz), aoPerderLuz),
    postMiss: (roomId, falha) => postResult(roomId, { ...falha, reaction_time_ms: null, correct: false }),
    postResult,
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
