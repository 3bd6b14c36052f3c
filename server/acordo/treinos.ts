import { type Acordo, acrescento, aoMenos, dia, instante, inteiro, logico, mes, texto, um, uuid } from './formas';

const item = { 'ordem sets? restSec? durationSec?': inteiro, 'exerciseId notes?': texto, autonomo: logico };
/**
 * Here its `client_op_id` begins with the one that the coach's phone sent: without that, a training which was taken back
 * before its answer came stays with the athletes.
 */
const atribuicao = {
  'id team_id?': inteiro, 'atleta_id session_id? title notes? status concluida_por? client_op_id?': texto,
  'scheduled_for?': dia.or(instante), 'completed_at?': instante, 'atleta?': { 'id nome': texto },
  'team?': { id: inteiro, name: texto }, items: [{ ...item, id: inteiro, 'exerciseNome descricao? material?': texto }],
};
const nova = {
  'title session_id?': texto, 'scheduled_for?': dia, client_op_id: uuid,
  items: acrescento([item], 'a plan that was deleted before its training was sent arrives without exercises'),
};
const rotina = {
  'routine_name category? note?': texto, 'rpe?': um('facil', 'medio', 'duro'),
  'exercises_total exercises_done': inteiro, done_at: instante,
};

export const TREINOS: Acordo = {
  'POST /assignments': { pede: { ...nova, atleta_id: texto } },
  'POST /teams/:equipa/assign': { pede: nova, responde: { 'created total skipped': inteiro } },
  'PATCH /assignments/:id/complete': { pede: {
    completed_at: acrescento(instante, 'a training done without network counts when the phone is back'),
  } },
  'DELETE /assignments/:id': {},
  'GET /coach/assignments': { responde: { assignments: [atribuicao] } },
  'POST /coach/assignments/reschedule': {
    pede: { 'title atleta_id?': texto, 'from to': dia, 'team_id?': inteiro }, responde: { movidos: inteiro },
  },
  'GET /teams/:equipa/assignments': { responde: { assignments: [
    aoMenos({
      id: inteiro, 'title status atleta_id': texto, 'atleta?': aoMenos({ nome: texto }), 'scheduled_for?': dia.or(instante),
    }),
  ] } },
  'GET /me/assignments': { responde: { assignments: [atribuicao], 'deleted_op_ids?': [texto] } },
  'POST /me/proactive-workouts': { pede: { id: uuid, ...rotina, 'atleta_id routine_key': texto } },
  'GET /atletas/:atleta/proactive-workouts': { responde: { workouts: [{
    id: texto, ...rotina, routine_key: acrescento(texto, "another phone's routines bring no minutes to the level"),
  }] } },

  'GET /coach/calendario': {
    consulta: { 'mes?': mes }, responde: { 'sessoes?': [{ 'id nome? hora?': texto, data: dia }] },
  },
  'GET /exercicios/:exercicio/sessoes': { responde: { 'sessoes?': [texto] } },
  'GET /sessoes/:id': { responde: {
    sessao: aoMenos({
      'id nome? treinador? hora? local? objetivo?': texto, date: dia, 'duracaoMin?': inteiro,
      'fases?': [{ nome: texto, 'minutos?': inteiro }],
      'itens?': [aoMenos({ 'id exerciseNome?': texto, 'ordem? fase? sets? durationSec?': inteiro })],
    }),
    'pode_editar?': logico,
  } },
  'POST /sessoes/:id/itens': {
    pede: { 'exerciseId exerciseNome exerciseCategoria?': texto, 'fase? durationSec?': inteiro },
    responde: { ja_estava: logico },
  },
};
