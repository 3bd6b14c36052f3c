/*
 * Puts a phone into a room kept by the server and hands back the `Presenca` that the visit drives.
 * The room is requested first, because the session needs its id; room and participant go to the
 * screen state before anything is connected. The channel opens only in `ligar`, and `fechar`
 * undoes the whole.
 */
import { API_BASE, apiCall, apiCreateRoom, apiFinishRoom, apiJoinRoom } from '@/data/api';
import { t } from '@/shell/traducao';
import { criarPresentes } from '../multi/criarPresentes';
import { insistir } from '../multi/insistir';
import { createReactionLightsSession } from './ligacoes';
import { definicoesDaSala } from './regras';
import type { Presenca, Visita } from './tipos';

async function pedirSala({ auth, deviceId, escolhas }: Visita, codigo: string | null) {
  if (codigo !== null) return apiJoinRoom(auth.token, codigo, deviceId, null, 'sala');
  const { room } = await apiCreateRoom(auth.token, { ...definicoesDaSala(escolhas), device_id: deviceId });
  // When no participant carries this device id, `participant` is undefined and the state gets a
  // null `participantId`.
  return { room, participant: room.participants.find(({ device_id }) => device_id === deviceId) };
}

/** Joins the server's room with this code, or without one makes a room. The server schedules, relays and ends it. */
export async function peloServidor(visita: Visita, codigo: string | null): Promise<Presenca> {
  const { ambiente, auth, deviceId } = visita;
  let fechada = false;
  // Checked before the request, so that a phone without the channel doesn't make or join a room.
  if (!ambiente.tempoReal) throw new Error(t('drillSalaReacao.soPreview'));
  const { room, participant } = await pedirSala(visita, codigo);
  visita.mudar({ sala: room, participantId: participant?.id ?? null });

  const api = { apiBaseUrl: API_BASE, authToken: auth.token };
  const { orchestrator, ouvirChegadas, init, dispose } = createReactionLightsSession(
    {
      ...api,
      ...visita.eventos,
      reverb: { ...ambiente.tempoReal, ...api },
      userId: auth.user.id,
      deviceId,
      roomId: room.id,
      onResult: visita.receber,
      onEstadoLigacao: (ligacao) => visita.mudar({ ligacao }),
      // `presentes` is created below, from what this call returns, so this callback must not run
      // before the call is over.
      onContas: (contas) => presentes.noCanal(contas),
    },
    ambiente,
  );
  const presentes = criarPresentes(ouvirChegadas, {
    proprio: deviceId,
    // Stays false for a guest, however many others are there.
    mudou: (outros) => visita.mudar({ acompanhado: codigo === null && outros.length > 0 }),
  });
  return {
    orchestrator,
    async ligar() {
      await init();
      // The room may have been left while `init` was running; then the session is disposed of
      // instead of connected.
      await (visita.aberta() ? orchestrator.connect(room.code) : dispose());
    },
    comecar: () => orchestrator.startOnline(apiCall(auth.token)),
    // The end is repeated until this phone leaves the room's channel: then the server ends the room by itself.
    terminar: () =>
      insistir(
        () => apiFinishRoom(auth.token, room.id),
        () => !fechada,
      ),
    fechar() {
      fechada = true;
      presentes.parar();
      return dispose();
    },
  };
}
