import type { DeviceMessage } from '@/ble/deviceMessage';
import type { EstadoDaLigacao } from '@/ble/ligar';
import { clampLevel } from '../escada';
import { criarSaudacao } from '../multi/criarSaudacao';
import { repetir } from '../multi/repetir';
import { createReactionLightsBleSession } from './ligacoes';
import { participantIdDeDevice } from './participantIdDeDevice';
import type { Presenca, Sala, Visita } from './tipos';

const NOVA_TENTATIVA_MS = 2000;

/** A guest's messages to the host, in order. One that fails stays first, and the host counts a repeat once. */
function criarCorreio(entregar: (mensagem: DeviceMessage) => Promise<void>) {
  const porEntregar: { mensagem: DeviceMessage; entregue: () => void }[] = [];
  let espera: ReturnType<typeof setTimeout> | undefined;
  let aEntregar = false;
  let fechado = false;

  async function enviar(): Promise<void> {
    if (aEntregar) return;
    aEntregar = true;
    clearTimeout(espera);
    try {
      for (let [primeira] = porEntregar; primeira && !fechado; [primeira] = porEntregar) {
        await entregar(primeira.mensagem);
        porEntregar.shift();
        primeira.entregue();
      }
    } catch {
      if (!fechado) espera = setTimeout(() => void enviar(), NOVA_TENTATIVA_MS);
    }
    aEntregar = false;
  }

  return {
    /** Completes when the message is out, and with it all before it. */
    enviar: (event: string, payload: unknown) =>
      new Promise<void>((entregue) => {
        porEntregar.push({ mensagem: { event, payload }, entregue });
        void enviar();
      }),
    fechar(): void {
      fechado = true;
      clearTimeout(espera);
    },
  };
}

/** Joins a host's room over Bluetooth. Without the link it plays on, and catches up when the link is back. */
export function comoConvidadoBle(visita: Visita, code: string): Presenca {
  const { ambiente, auth, deviceId, escolhas, placar } = visita;
  const participantId = participantIdDeDevice(deviceId);
  const correio = criarCorreio((mensagem) => transport.send(mensagem));
  let sala: Sala = { id: 0, code, difficulty_level: escolhas.nivel, params: {} };
  const saudacao = criarSaudacao(
    {
      saudar: () => void correio.enviar('ParticipantJoined', { device_id: deviceId, user_id: auth.user.id }),
      // The goodbye goes behind the results that wait, which the host still has to record.
      despedir: () => correio.enviar('ParticipantLeft', { device_id: deviceId }),
    },
    visita.mudar,
  );
  let entrou = false;
  let faltaOHorario = true;
  let deixarDePedir = () => {};
  visita.mudar({ sala, participantId });

  /**
   * Asks the host for its ranking. The request goes behind the results that wait, so the ranking has them, and none
   * that is tapped later.
   */
  function pedirPlacar(): void {
    placar.pediu();
    void correio.enviar('PedirPlacar', { participant_id: participantId });
  }

  function apresentar(): void {
    deixarDePedir();
    deixarDePedir = repetir(NOVA_TENTATIVA_MS, pedirPlacar);
    pedirPlacar();
    saudacao.comecar();
  }

  function calar(): void {
    deixarDePedir();
    saudacao.parar();
  }

  const onEstadoLigacao = (ligacao: EstadoDaLigacao) => {
    visita.mudar({ ligacao });
    if (ligacao === 'ligado' && entrou) apresentar();
    else calar();
  };
  const { orchestrator, transport, ouvir, init, dispose } = createReactionLightsBleSession(
    { ...visita.eventos, role: 'guest', deviceId, roomId: 0, onResult: visita.receber, onEstadoLigacao },
    ambiente,
  );

  ouvir('RoomParams', ({ baseColor, difficulty_level: nivel }) => {
    saudacao.respondida();
    const difficulty_level = nivel === null ? sala.difficulty_level : clampLevel(nivel);
    sala = { ...sala, difficulty_level, params: { baseColor } };
    visita.mudar({ sala });
  });

  ouvir('EventsScheduled', () => {
    faltaOHorario = false;
  });

  // One lost frame spoils a schedule. A greeting makes the host send it again; the guest asks only once, since a
  // schedule fills the air.
  ouvir('RoomStarted', () => {
    if (faltaOHorario && entrou) saudacao.comecar();
    faltaOHorario = false;
  });

  ouvir('Placar', ({ para, snapshot }) => {
    if (para !== participantId) return;
    deixarDePedir();
    placar.adotar(snapshot, participantId, visita.comPassado());
  });

  return {
    orchestrator,
    async ligar() {
      await init();
      await orchestrator.connect(code);
      entrou = true;
      if (visita.aberta()) apresentar();
    },
    reagiu: (resultado) => void correio.enviar('ResultRecorded', resultado),
    async fechar() {
      deixarDePedir();
      await saudacao.sair();
      correio.fechar();
      await dispose();
    },
  };
}
