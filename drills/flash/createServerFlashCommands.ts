import {
  apiCreateRoom,
  apiFlashDiscardRun,
  apiFlashFinishRun,
  apiFlashLight,
  apiFlashStartRun,
  apiJoinRoom,
  apiPostResult,
  recusouDeVez,
  sessaoMorta,
} from '@/data/api';
import { uuid } from '@/data/store';
import type { FlashCommands } from './FlashCommands';
import { definicoesDaSala } from './regras';

const NOVA_TENTATIVA_MS = 2000;

/** After a lost light or report the command phone declares the miss or, without a timeout, lights again. */
const semEsperar = (pedido: Promise<unknown>, falhou = () => {}) => void pedido.catch(falhou);

/** Every action is a request, and the server tells the room. A run's finish is repeated for as long as `insistir`. */
export function createServerFlashCommands(
  token: () => string,
  insistir: () => boolean,
  aoPerderLuz?: () => void,
): FlashCommands {
  const postResult: FlashCommands['postResult'] = (roomId, resultado) =>
    semEsperar(apiPostResult(token(), roomId, { ...resultado, registered_via: 'touch', client_op_id: uuid() }));

  // Only a finished run is in the history.
  const finishRun: FlashCommands['finishRun'] = (roomId, runId, totais) => {
    apiFlashFinishRun(token(), roomId, runId, totais).catch((erro) => {
      if (recusouDeVez(erro) || sessaoMorta(erro)) return;
      setTimeout(() => insistir() && finishRun(roomId, runId, totais), NOVA_TENTATIVA_MS);
    });
  };

  return {
    createRoom: async (device_id, cores) =>
      (await apiCreateRoom(token(), { ...definicoesDaSala(cores), device_id })).room,
    joinRoom: async (code, deviceId) => (await apiJoinRoom(token(), code, deviceId, null, 'flash')).room,
    startRun: async (roomId, run) => (await apiFlashStartRun(token(), roomId, run)).run.id,
    light: (roomId, luz) => semEsperar(apiFlashLight(token(), roomId, luz), aoPerderLuz),
    postMiss: (roomId, falha) => postResult(roomId, { ...falha, reaction_time_ms: null, correct: false }),
    postResult,
    finishRun,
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
