import { adicionarDeviceNaSalaOffline, registarResultadoOffline } from '@/data/store';
import { novoCodigoBle } from '../multi/codigo';
import { criarRegisto } from '../multi/criarRegisto';
import type { Resultado } from '../multi/mensagens';
import type { StimulusEvent } from './buildOfflineSchedule';
import { participantIdDeDevice } from './participantIdDeDevice';
import { definicoesDaSala } from './regras';
import { createReactionLightsBleSession } from './sessoes';
import type { Presenca, Visita } from './tipos';

/** How far a guest's reading of the room's clock may lag. */
const FOLGA_MS = 1000;

/** Hosts a room over Bluetooth: schedules it, relays the results between the guests, and records them all. */
export function comoAnfitriaoBle(visita: Visita): Presenca {
  const { ambiente, deviceId, escolhas, placar } = visita;
  const definicoes = definicoesDaSala(escolhas);
  const { sync_mode, difficulty_level, params } = definicoes;
  const code = novoCodigoBle(ambiente.aparelho.aleatorio());
  const registo = criarRegisto(visita.falhou);
  let deviceIds = [deviceId];
  let horario: StimulusEvent[] = [];
  let terminada = false;
  visita.mudar({
    sala: { id: 0, code, difficulty_level, params },
    participantId: participantIdDeDevice(deviceId),
    deviceIds,
  });

  // A guest that misses a message asks for the ranking when it is back, and ends the room by itself.
  const dizer = (event: string, payload = {}) => transport.send({ event, payload }).catch(() => {});
  const dizerParams = () => dizer('RoomParams', { baseColor: params.baseColor, difficulty_level });

  /** For a guest that came late or was out of reach. The last stimulus always goes: it tells when the room ends. */
  async function porEmDia(): Promise<void> {
    await dizerParams();
    if (terminada) return dizer('RoomFinished');
    if (horario.length === 0) return;
    const desde = ambiente.aparelho.agora() - FOLGA_MS;
    const events = horario.slice(horario.findIndex(({ fireAtServerMs }) => fireAtServerMs > desde));
    await dizer('EventsScheduled', { events });
    await dizer('RoomStarted');
  }

  const partilhar = (resultado: Resultado | null) => {
    if (!resultado) return;
    void dizer('ResultRecorded', resultado);
    const { client_op_id: id, device_id, reaction_time_ms: reactionTimeMs, correct } = resultado;
    if (!device_id) return;
    registo.anotar((roomLocalId) =>
      registarResultadoOffline({
        id,
        roomLocalId,
        runLocalId: null,
        deviceId: device_id,
        sequence: null,
        reactionTimeMs,
        correct,
      }),
    );
  };

  const { orchestrator, transport, ouvir, init, dispose } = createReactionLightsBleSession(
    // Only the host starts and ends its room, so it doesn't listen for that.
    {
      role: 'host',
      deviceId,
      roomId: 0,
      onStimulus: visita.eventos.onStimulus,
      onResult: (resultado) => partilhar(visita.receber(resultado)),
    },
    ambiente,
  );

  ouvir('ParticipantJoined', ({ device_id: convidado, user_id }) => {
    if (!deviceIds.includes(convidado)) deviceIds = [...deviceIds, convidado];
    visita.mudar({ deviceIds });
    void porEmDia();
    registo.anotar((sala) => adicionarDeviceNaSalaOffline(sala, convidado, user_id));
  });

  ouvir('PedirPlacar', ({ participant_id: para }) => dizer('Placar', { para, snapshot: placar.snapshot() }));

  return {
    orchestrator,
    async ligar() {
      await init();
      await orchestrator.connect(code);
      if (visita.aberta())
        await registo.abrir({ mode: 'sala', params: definicoes, participantes: [], hostDeviceId: deviceId });
    },
    reagiu: partilhar,
    async comecar() {
      horario = await orchestrator.startOffline({
        deviceIds,
        syncMode: sync_mode,
        difficultyLevel: difficulty_level,
        params: { stimuli: params.stimuli, rounds: params.rounds, durationMs: params.duration_ms },
      });
      // The parameters once more: a guest that missed them would save its result under its own level.
      void dizer('RoomStarted').then(dizerParams);
    },
    async terminar() {
      terminada = true;
      await dizer('RoomFinished');
      visita.eventos.onFinished();
    },
    fechar() {
      // Untold, the guests would take the host's leaving for a broken link. The transport stops after its sends.
      if (!terminada && deviceIds.length > 1) void dizer('RoomFinished');
      return dispose().finally(registo.largar);
    },
  };
}
