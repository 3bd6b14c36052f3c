import type { RoomTransport } from '@/ble/deviceMessage';
import { type AparelhoBle, ESTE_APARELHO } from '@/ble/ligar';
import { criarTurno } from '@/data/criarTurno';
import { novoCodigoBle } from '../multi/codigo';
import { mensagemDe } from '../multi/criarVisitas';
import type { FlashCommands } from './FlashCommands';

/** Every action is a message between the phones, or nothing: the command phone keeps the record itself. */
export function createBleFlashCommands(
  transporte: () => RoomTransport | null,
  onError?: (erro: Error) => void,
  aparelho: Pick<AparelhoBle, 'agora' | 'aleatorio'> = ESTE_APARELHO,
): FlashCommands {
  // One after the other: a transport mixes the frames of its sends, so a short message would overtake a light.
  const naVez = criarTurno();

  function enviar(event: string, payload: object): Promise<void> {
    const transport = transporte();
    if (!transport) onError?.(new Error(`sem transporte para enviar ${event}`));
    return naVez(async () => transport?.send({ event, payload })).catch((erro) =>
      onError?.(new Error(`${event}: ${mensagemDe(erro)}`)),
    );
  }

  return {
    createRoom: async () => ({ id: 0, code: novoCodigoBle(aparelho.aleatorio()) }),
    joinRoom: async (code) => ({ id: 0, code }),
    startRun: async () => aparelho.agora(),
    light: (_sala, { device_id: deviceId, sequence, flash_run_id: flashRunId, timeout_ms: timeoutMs }) =>
      void enviar('FlashTargetLit', { deviceId, sequence, flashRunId, timeoutMs }),
    postMiss: () => {},
    postResult: (_sala, resultado) => void enviar('ResultRecorded', resultado),
    finishRun: () => {},
    discardRun: async () => {},
    endRoom: () => enviar('RoomFinished', {}),
    announceSelf: (device_id, user_id) => void enviar('ParticipantJoined', { participant: { device_id, user_id } }),
    announceLeaving: (device_id) => enviar('ParticipantLeft', { device_id }),
    sendRoomParams: (cores) => void enviar('RoomParams', cores),
  };
}
