import { type Acordo, acrescento, aoMenos, dia, instante, inteiro, logico, mapa, numero, operacao, texto } from './formas';

const protocolo = { 'label unit direction?': texto, 'metodos?': [texto] };
const progresso = { 'band trend': texto, 'baseline latest': numero, samples: inteiro };
const avaliacao = { id: inteiro, value: numero, recorded_at: dia.or(instante), 'metodo? context?': texto };
const carga = { 'au minutos': numero };

export const ATLETAS: Acordo = {
  'GET /coach/code': { responde: { coach_code: texto } },
  'GET /coach-links': { responde: { links: [{ id: inteiro, 'status athlete_nome atleta_id?': texto }] } },
  'GET /me/coach-links': { responde: { links: [{ id: inteiro, 'status coach_nome': texto }] } },
  'POST /coach-links': { pede: { coach_code: texto } },
  'POST /coach-links/:id/accept|reject|revoke': {},
  'POST /atletas/:origem/merge-into/:destino': {},

  'GET /assessments/protocols': { responde: { protocols: mapa(protocolo) } },
  'GET /atletas/:atleta/assessments/:protocolo': { responde: {
    protocol: protocolo, 'progress?': { ...progresso, improvement_pct: numero }, history: [avaliacao],
  } },
  'GET /teams/:equipa/benchmark/:protocolo': { responde: { athletes: [{
    athlete: { 'id name?': texto }, 'progress?': aoMenos(progresso),
  }] } },
  'GET /me/assessments': { responde: { assessments: [{
    'protocol_key label band context?': texto, recorded_at: dia.or(instante),
  }] } },
  'POST /assessments': {
    pede: {
      'atleta_id protocol_key metodo?': texto, 'team_id?': inteiro, value: numero, recorded_at: dia,
      client_op_id: operacao,
    },
    responde: { assessment: acrescento(avaliacao, 'the result comes with the reload') },
  },
  'PATCH /assessments/:id': { pede: { value: numero, recorded_at: dia } },
  'DELETE /assessments/:id': {},

  'GET /atletas/:atleta/notas': { responde: { notas: [{
    id: inteiro, 'texto session_label?': texto, created_at: instante, rever: logico,
  }] } },
  'POST /notas': { pede: {
    'texto session_label?': texto, atleta_ids: [texto], rever: logico, client_op_id: operacao,
  } },
  'PATCH /notas/:id': { pede: { 'texto?': texto, 'rever?': logico } },
  'DELETE /notas/:id': {},
  'GET /notas/a-rever': {},
  'GET /atletas/:atleta/carga': { consulta: { 'dia?': dia }, responde: { carga: {
    semana: { 'inicio fim': dia }, 'treino fisio jogos total': carga, 'variacao?': numero, pico: logico,
    'sem_comparacao?': texto,
  } } },
};
