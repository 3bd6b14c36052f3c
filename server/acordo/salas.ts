import {
  type Acordo, acrescento, aoMenos, type Forma, instante, inteiro, logico, numero, texto, um, uuid,
} from './formas';

const params = {
  'baseColor? targetColor?': texto, 'rounds? duration_ms?': inteiro, 'stimuli?': [{ 'type value?': texto }],
};
const sala = {
  'id difficulty_level?': inteiro, code: texto, params, participants: [aoMenos({ id: inteiro, device_id: texto })],
};
const paragem = { stop_type: um('targets', 'duration'), 'stop_value timeout_ms? difficulty_level?': inteiro };

export const SALAS: Acordo = {
  'GET /time': { responde: { server_ms: numero } },
  'POST /rooms': {
    pede: { 'sync_mode device_id': texto, 'mode?': um('flash'), 'difficulty_level?': inteiro, params },
    responde: { room: sala },
  },
  'POST /rooms/:codigo/join': {
    pede: {
      device_id: texto, 'user_id?': inteiro,
      mode: acrescento(um('sala', 'flash'), "another drill's code is accepted, and the phone waits"),
    },
    responde: { room: sala, participant: aoMenos({ id: inteiro }) },
  },
  // Who is in a room's channel is an account: its id is the `user_id` of the `channel_data`.
  'POST /broadcasting/auth': { pede: { 'socket_id channel_name': texto }, responde: { 'auth channel_data': texto } },
  'POST /rooms/:sala/start': {},
  'POST /rooms/:sala/results': { pede: {
    'device_id registered_via error_type?': texto, client_op_id: uuid, correct: logico,
    'flash_run_id? sequence? room_event_id? reaction_time_ms?': inteiro,
  } },
  'POST /rooms/:sala/finish': { pede: { 'finished_at?': instante } },
  'POST /rooms/:sala/flash/runs': { pede: { atleta_id: texto, ...paragem }, responde: { run: { id: inteiro } } },
  'POST /rooms/:sala/flash/light': { pede: { 'device_id?': texto, 'sequence flash_run_id timeout_ms?': inteiro } },
  'POST /rooms/:sala/flash/runs/:run/finish': { pede: { total_time_ms: inteiro, 'finished_at?': instante } },
  'DELETE /rooms/:sala/flash/runs/:run': {},
  'GET /rooms/:sala/flash/runs': { responde: { runs: [{
    'atleta_id atleta_nome': texto, 'presented successes misses total_time_ms?': inteiro, ...paragem,
    'avg_time_to_target_ms?': numero,
  }] } },
  'POST /flash/cleanup-stale': {},
  'GET /flash/sessions': { responde: { sessions: [{
    'room_id run_count': inteiro, code: texto, atletas: [texto], 'last_finished_at?': instante,
  }] } },
  'GET /ranking/global': { consulta: { 'drill levelId': texto, order: um('ASC', 'DESC') }, responde: { rows: [{
    'nome_publico foto_ref? escalao? clube? emblema_ref?': texto, tentativas: inteiro, best: numero,
  }] } },
  'GET /r/:ref/photo|emblema': {},
};

/** What a room's channel says. Here a phone that comes late, or again, hears what it has missed, and gets turns. */
export const AVISOS: Record<string, Forma> = {
  EventsScheduled: { events: [{
    sequence: inteiro, fireAtServerMs: numero, 'targetDeviceId stimulusType stimulusValue? expectedAction?': texto,
  }] },
  RoomStarted: {}, RoomFinished: {},
  ResultRecorded: {
    'participant_id flash_run_id? sequence? reaction_time_ms?': inteiro, device_id: texto, correct: logico,
    client_op_id: acrescento(uuid, 'a result that is told again counts twice'),
  },
  ParticipantJoined: { participant: aoMenos({ device_id: texto, 'user_id?': inteiro }) },
  FlashTargetLit: { 'deviceId?': texto, 'sequence flashRunId timeoutMs?': inteiro },
};
