import type { apiCreateRoom, apiJoinRoom } from '@/data/api';
import { MENOR_REACAO_MS } from '@/drills/motor/medicao';
import { inteiro, lista, logico, numero, opcional, ouNulo, registo, texto, umDe } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { COM_SESSAO, CONTA, type Direito, type Pedido, rota } from '../http/rota';
import { exigirAutorizacao, retida } from '../nucleo/acessos';
import { inserir } from '../nucleo/inserir';
import { runDe } from './flash';
import {
  ANFITRIAO,
  admitir,
  canalDe,
  codigoDoCanal,
  comoRoom,
  criarSala,
  difundir,
  idDeTexto,
  instante,
  PARTICIPANTE,
  participa,
  participanteDe,
  type Sala,
  salaDe,
  salaDoCodigo,
  terminarSala,
} from './salas';
import type { Membro } from './tempoReal/canais';
import { montarHorario } from './vezes';

const curto = texto({ max: 60 });
const PARAMS = registo({
  baseColor: opcional(curto),
  targetColor: opcional(curto),
  rounds: opcional(numero({ min: 0 })),
  duration_ms: opcional(numero({ min: 0 })),
  stimuli: opcional(lista(registo({ type: curto, value: opcional(curto), action: opcional(curto) }), 50)),
});

/** The right depends on the channel, which the body names: the route checks it. */
const DO_CANAL: Direito = { nome: 'quem entrou na sala do canal', pode: () => true };

const DE_OUTRO_DRILL = {
  sala: 'Este código é de uma sala de reação: entra em «Reação de sala».',
  flash: 'Este código é de uma sala Flash: entra em «Flash».',
};

const jaTerminou = () => new Recusa(422, 'Esta sala já terminou.');

async function salaParaEntrar({ db, conta, agora, confirmarCodigo }: Omit<Pedido, 'params' | 'corpo'>, codigo: string) {
  const sala = await salaDoCodigo(db, codigo);
  // Somebody who is in the room already isn't guessing codes, and a wait after wrong ones must not stop a replay.
  if (sala && (await participa(db, sala, conta.id))) return sala;
  return confirmarCodigo(agora, `sala:${conta.id}`, 'Não há nenhuma sala com este código.', () => sala);
}

/** Whom to put down as the player of a new phone. */
async function quemJoga({ db, conta, login }: Omit<Pedido, 'params' | 'corpo'>, sala: Sala, dito: number | null) {
  // An account that is gone counts as held back too.
  if (dito !== null) return (await retida(db, dito)) ? null : dito;
  // The host's own phone brings in another one only in a replay, and then doesn't know who held it.
  return login === sala.login ? null : conta.id;
}

export const rotas = [
  rota({ metodo: 'GET', caminho: '/time', quem: COM_SESSAO, faz: ({ agora }) => ({ server_ms: Date.parse(agora) }) }),
  rota({
    metodo: 'POST',
    caminho: '/rooms',
    quem: CONTA,
    entrada: {
      sync_mode: curto,
      mode: opcional(umDe('flash')),
      difficulty_level: opcional(inteiro),
      device_id: idDeTexto,
      params: PARAMS,
    },
    async faz(p): ReturnType<typeof apiCreateRoom> {
      await exigirAutorizacao(p);
      return { room: await comoRoom(p.db, await criarSala(p, p.corpo, p.corpo.device_id)) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/rooms/:codigo/join',
    quem: { nome: 'qualquer conta que saiba o código', pode: () => true },
    entrada: { device_id: idDeTexto, user_id: ouNulo(inteiro), mode: opcional(umDe('sala', 'flash')) },
    async faz(p): ReturnType<typeof apiJoinRoom> {
      const { db, conta, corpo } = p;
      await exigirAutorizacao(p);
      const sala = await salaParaEntrar(p, p.params.codigo);
      // In a room of the other drill the phone would never light, and the room would wait for it.
      if (corpo.mode && corpo.mode !== sala.modo) throw new Recusa(422, DE_OUTRO_DRILL[sala.modo]);
      const anfitriao = sala.anfitriao === conta.id;
      if (corpo.user_id !== null && !anfitriao) throw semDireito('Só quem criou a sala pode inscrever outra pessoa.');
      const jaEsta = await participanteDe(db, sala, corpo.device_id);
      if (jaEsta && jaEsta.conta !== conta.id && !anfitriao) {
        throw semDireito('Este telemóvel já está na sala com outra conta.');
      }
      if (!jaEsta && sala.terminada_em) throw jaTerminou();
      const novo = { device_id: corpo.device_id, conta: conta.id, user_id: await quemJoga(p, sala, corpo.user_id) };
      const { id, device_id, user_id } = jaEsta ?? (await admitir(db, sala, novo));
      const participant = { id, device_id, user_id };
      difundir(p, sala, 'ParticipantJoined', { participant });
      return { room: await comoRoom(db, sala), participant };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/broadcasting/auth',
    quem: DO_CANAL,
    entrada: { socket_id: curto, channel_name: curto },
    async faz(p) {
      const { socket_id, channel_name } = p.corpo;
      const sala = await salaDoCodigo(p.db, codigoDoCanal(channel_name));
      if (!(await participa(p.db, sala, p.conta.id))) throw semDireito('Não estás nesta sala.');
      await exigirAutorizacao(p);
      // The parts of what is signed stand between colons: one with a colon in it could pass for two.
      if (!/^\d+\.\d+$/.test(socket_id)) throw new Recusa(422, 'O campo «socket_id» não é de uma ligação.');
      const membro: Membro = { user_id: String(p.conta.id), user_info: { anfitriao: sala?.login === p.login } };
      const channel_data = JSON.stringify(membro);
      return { auth: p.tempoReal.assinar(socket_id, channel_name, channel_data, p.login), channel_data };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/rooms/:salaId/start',
    quem: ANFITRIAO,
    async faz(p) {
      const sala = await salaDe(p);
      if (sala.terminada_em) throw jaTerminou();
      const noCanal = p.tempoReal.contas(canalDe(sala));
      difundir(p, sala, 'EventsScheduled', { events: await montarHorario(p.db, sala, noCanal, p.agora) });
      difundir(p, sala, 'RoomStarted');
      return {};
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/rooms/:salaId/results',
    quem: PARTICIPANTE,
    entrada: {
      device_id: idDeTexto,
      client_op_id: idDeTexto,
      flash_run_id: ouNulo(inteiro),
      sequence: ouNulo(inteiro),
      reaction_time_ms: ouNulo(numero({ min: 0 })),
      correct: logico,
      registered_via: ouNulo(curto),
      error_type: ouNulo(curto),
    },
    async faz(p) {
      const { db, conta } = p;
      const { device_id, client_op_id, flash_run_id, sequence, reaction_time_ms, correct } = p.corpo;
      await exigirAutorizacao(p);
      const sala = await salaDe(p);
      const inscrito = await participanteDe(db, sala, device_id);
      if (inscrito?.conta !== conta.id && sala.anfitriao !== conta.id) throw semDireito('Este telemóvel não é o teu.');
      // A time that nobody can have isn't counted, and phones don't send it. An older phone's is left out without a
      // refusal, which would hold up a whole replay.
      if (flash_run_id === null && reaction_time_ms !== null && reaction_time_ms < MENOR_REACAO_MS) return {};
      if (await db.first('SELECT 1 FROM reacoes WHERE sala = ? AND client_op_id = ?', [sala.id, client_op_id])) {
        return {};
      }
      // Over Bluetooth a guest's greeting can be lost and its results arrive all the same.
      const participante = inscrito ?? (await admitir(db, sala, { device_id, conta: conta.id, user_id: null }));
      await inserir(db, 'reacoes', {
        sala: sala.id,
        client_op_id,
        participante: participante.id,
        run: flash_run_id === null ? null : (await runDe(db, sala, flash_run_id)).id,
        sequence,
        reaction_time_ms,
        correct: Number(correct),
        registered_via: p.corpo.registered_via,
        error_type: p.corpo.error_type,
        do_comando: Number(sala.login === p.login),
        em: p.agora,
      });
      const resultado = { device_id, client_op_id, flash_run_id, sequence, reaction_time_ms, correct };
      difundir(p, sala, 'ResultRecorded', { participant_id: participante.id, ...resultado });
      return {};
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/rooms/:salaId/finish',
    quem: ANFITRIAO,
    entrada: { finished_at: ouNulo(instante) },
    async faz(p) {
      const sala = await salaDe(p);
      await terminarSala(p.db, sala.codigo, p.agora, p.corpo.finished_at);
      difundir(p, sala, 'RoomFinished');
      return {};
    },
  }),
];
