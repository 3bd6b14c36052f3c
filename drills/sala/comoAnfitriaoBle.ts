import { BLE_TUNING } from '@/ble/constantes';
import { criarTurno } from '@/data/criarTurno';
import { adicionarDeviceNaSalaOffline, registarResultadoOffline } from '@/data/store';
import { novoCodigoBle } from '../multi/codigo';
import { criarPresentes } from '../multi/criarPresentes';
import { criarRegisto } from '../multi/criarRegisto';
import type { Resultado } from '../multi/mensagens';
import { redistribuir } from './buildOfflineSchedule';
import { criarHorario } from './criarHorario';
import { createReactionLightsBleSession } from './ligacoes';
import { participantIdDeDevice } from './participantIdDeDevice';
import { definicoesDaSala } from './regras';
import type { Presenca, Visita } from './tipos';

/** Hosts a room over Bluetooth: schedules it, relays the results between the guests, and records them all. */
export function comoAnfitriaoBle(visita: Visita): Presenca {
  const { ambiente, deviceId, escolhas, placar } = visita;
  const definicoes = definicoesDaSala(escolhas);
  const { sync_mode, difficulty_level, params } = definicoes;
  const code = novoCodigoBle(ambiente.aparelho.aleatorio());
  const registo = criarRegisto(visita.falhou);
  const horario = criarHorario((mensagem) => transport.send(mensagem), ambiente.aparelho.agora);
  let terminada = false;
  visita.mudar({
    sala: { id: 0, code, difficulty_level, params },
    participantId: participantIdDeDevice(deviceId),
    deviceIds: [deviceId],
  });

  // No failure matters: a guest that missed a message asks for the ranking when it is back, and ends by itself.
  const dizer = (event: string, payload = {}) => transport.send({ event, payload }).catch(() => {});
  // Results and rankings go out one after the other, since the transport mixes the frames of its sends: a result that
  // crossed the ranking would be missing there or count twice.
  const naVez = criarTurno();
  const dizerNaVez = (event: string, payload: object) => naVez(() => dizer(event, payload));
  const dizerParams = () => dizer('RoomParams', { baseColor: params.baseColor, difficulty_level });

  /** Tells the room's state again, for a guest that came late or was out of reach. */
  async function porEmDia(): Promise<void> {
    const enviado = horario.enviar().catch(() => {});
    await dizerParams();
    if (terminada) return dizer('RoomFinished');
    await enviado;
    if (horario.vezes().length > 0) await dizer('RoomStarted');
  }

  const quemJoga = () => ({
    deviceIds: [deviceId, ...presentes.outros()],
    syncMode: sync_mode,
    difficultyLevel: difficulty_level,
  });

  /** The coming turns go to whoever is there now, except those that are due before the word can arrive. */
  function darVezes(): void {
    const desdeMs = ambiente.aparelho.agora() + BLE_TUNING.leadMs;
    const vezes = redistribuir(horario.vezes(), quemJoga(), desdeMs);
    horario.mudar(vezes).catch(() => {});
    orchestrator.onEventsScheduled(vezes);
  }

  const partilhar = (resultado: Resultado | null) => {
    if (!resultado) return;
    void dizerNaVez('ResultRecorded', resultado);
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

  const presentes = criarPresentes(ouvir, {
    proprio: deviceId,
    mudou(outros) {
      visita.mudar({ deviceIds: [deviceId, ...outros], acompanhado: outros.length > 0 });
      if (horario.vezes().length > 0) darVezes();
    },
    saudou({ device_id: convidado, user_id }) {
      void porEmDia();
      registo.anotar((sala) => adicionarDeviceNaSalaOffline(sala, convidado, user_id));
    },
  });

  ouvir('PedirPlacar', ({ participant_id: para }) => dizerNaVez('Placar', { para, snapshot: placar.snapshot() }));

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
      const { stimuli, rounds, duration_ms: durationMs } = params;
      const pedido = { ...quemJoga(), params: { stimuli, rounds, durationMs } };
      await orchestrator.startOffline(pedido, horario.mudar).catch((erro) => {
        horario.acabou();
        throw erro;
      });
      // Somebody may have come or gone while the schedule was on its way.
      orchestrator.onEventsScheduled(horario.vezes());
      // The parameters once more: a guest that missed them would save its result under its own level.
      void dizer('RoomStarted').then(dizerParams);
    },
    async terminar() {
      terminada = true;
      horario.acabou();
      await dizer('RoomFinished');
    },
    fechar() {
      // Untold, the guests would take the host's leaving for a broken link. The transport stops after its sends.
      if (!terminada && presentes.outros().length > 0) void dizer('RoomFinished');
      presentes.parar();
      horario.acabou();
      return dispose().finally(registo.largar);
    },
  };
}
