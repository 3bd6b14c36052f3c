/*
 * Creates, finds and ends rooms, admits phones to them, decides who counts as host or participant,
 * and tells a room's phones what happened. A route's right looks the room up first; the route then
 * loads it with `salaDe` and hands the row on to the other functions. Addresses name a room by id,
 * while joining and the channel go by its code. The state is in the database, so a `Sala` read
 * earlier doesn't show a later change.
 */
import { randomInt } from 'node:crypto';
import type { Room, RoomParticipant, RoomSettings } from '@/data/api';
import type { Db } from '@/data/db';
import { clampLevel, MIN_LEVEL } from '@/drills/escada';
import { type Campo, texto } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import type { Autor, Direito, Pedido } from '../http/rota';
import { inserir } from '../nucleo/inserir';

export interface Sala {
  id: number;
  codigo: string;
  anfitriao: number;
  login: string;
  modo: 'sala' | 'flash';
  sync_mode: string;
  nivel: number;
  /** JSON of `RoomParams`. */
  params: string;
  /**
   * Null until the room is ended.
   */
  terminada_em: string | null;
}

interface Participante extends RoomParticipant {
  conta: number;
  /**
   * Null when no player can be named. Rights go by `conta`, never by this.
   */
  user_id: number | null;
}

type DaSala = Pick<Pedido<{ salaId?: string }>, 'db' | 'params'>;

export const idDeTexto = texto({ min: 1, max: 100 });

/** A moment, brought to the one format of the service. */
export const instante: Campo<string> = {
  // The offset is resolved to UTC: '2026-01-05T10:00:00+01:00' becomes '2026-01-05T09:00:00.000Z'.
  // With one format, comparing the texts also compares the times.
  ler(valor, nome) {
    const ms = Date.parse(texto({ max: 40 }).ler(valor, nome));
    if (Number.isNaN(ms)) throw new Recusa(422, `O campo «${nome}» não é uma data.`);
    return new Date(ms).toISOString();
  },
};

export const salaDoCodigo = (db: Db, codigo: string) =>
  db.first<Sala>('SELECT * FROM salas WHERE codigo = ?', [codigo]);

const procurarSala = ({ db, params }: DaSala) =>
  db.first<Sala>('SELECT * FROM salas WHERE id = ?', [params.salaId ?? '']);

/** The room that a request's address names. */
export async function salaDe(pedido: DaSala): Promise<Sala> {
  const sala = await procurarSala(pedido);
  if (!sala) throw naoEncontrado('Esta sala não existe.');
  return sala;
}

/**
 * Looks at `conta` only, so being named as the player of somebody else's phone doesn't count. A
 * room that wasn't found gives false.
 */
export const participa = async (db: Db, sala: Sala | null, conta: number): Promise<boolean> =>
  !!sala && !!(await db.first('SELECT 1 FROM participantes WHERE sala = ? AND conta = ?', [sala.id, conta]));

export const ANFITRIAO: Direito = {
  nome: 'quem criou a sala',
  // A missing room gives undefined, which equals no account id, so the request is refused here
  // before `salaDe` could answer that the room doesn't exist.
  pode: async (pedido) => (await procurarSala(pedido))?.anfitriao === pedido.conta.id,
};

export const PARTICIPANTE: Direito = {
  nome: 'quem entrou na sala, pelo seu telefone; quem a criou, por todos',
  pode: async (pedido) => participa(pedido.db, await procurarSala(pedido), pedido.conta.id),
};

export const participanteDe = (db: Db, sala: Sala, device: string) =>
  db.first<Participante>('SELECT * FROM participantes WHERE sala = ? AND device_id = ?', [sala.id, device]);

/**
 * The table allows a device once per room, so callers look for it with `participanteDe` first; a
 * second insert would break the unique constraint.
 */
export async function admitir(db: Db, sala: Sala, novo: Omit<Participante, 'id'>): Promise<Participante> {
  const { device_id, conta, user_id } = novo;
  return { ...novo, id: await inserir(db, 'participantes', { sala: sala.id, device_id, conta, user_id }) };
}

/** In the order in which they came. */
export const participantesDe = (db: Db, sala: Sala) =>
  db.all<RoomParticipant>('SELECT id, device_id, user_id FROM participantes WHERE sala = ? ORDER BY id', [sala.id]);

export const comoRoom = async (db: Db, sala: Sala): Promise<Room> => ({
  id: sala.id,
  code: sala.codigo,
  difficulty_level: sala.nivel,
  params: JSON.parse(sala.params),
  participants: await participantesDe(db, sala),
});

async function codigoLivre(db: Db): Promise<string> {
  for (let tentativa = 0; tentativa < 100; tentativa++) {
    // The upper bound is exclusive, so codes run from 100000 to 999999: six digits, with no
    // leading zero to lose.
    const codigo = String(randomInt(100_000, 1_000_000));
    if (!(await salaDoCodigo(db, codigo))) return codigo;
  }
  // Reached after 100 taken codes in a row, so a crowded table ends in a refusal and not in an
  // endless loop.
  throw new Recusa(503, 'Não há códigos livres para uma sala nova.');
}

export async function criarSala({ db, conta, login, agora }: Autor, nova: RoomSettings, device: string): Promise<Sala> {
  const linha = {
    codigo: await codigoLivre(db),
    anfitriao: conta.id,
    login,
    modo: nova.mode ?? ('sala' as const),
    sync_mode: nova.sync_mode,
    nivel: clampLevel(nova.difficulty_level ?? MIN_LEVEL),
    params: JSON.stringify(nova.params),
    criada_em: agora,
    terminada_em: null,
  };
  const sala = { ...linha, id: await inserir(db, 'salas', linha) };
  // The host's phone becomes the first participant. Without this row `PARTICIPANTE` and the
  // channel would refuse the host in their own room.
  await admitir(db, sala, { device_id: device, conta: conta.id, user_id: conta.id });
  return sala;
}

/** A room that has ended keeps its time, unless the host tells when it really was. */
export async function terminarSala(db: Db, codigo: string, agora: string, dito: string | null = null): Promise<void> {
  // The first value that isn't null wins: a time told by the host replaces a stored one, a stored
  // one outlasts a repeated call, and `agora` serves only for a first end with no time told.
  await db.run('UPDATE salas SET terminada_em = coalesce(?, terminada_em, ?) WHERE codigo = ?', [dito, agora, codigo]);
}

/** All the room's reactions, as its channel told each of them. */
export async function resultadosDe(db: Db, sala: Sala) {
  const linhas = await db.all<{ correct: number }>(
    `SELECT r.participante AS participant_id, p.device_id, r.client_op_id, r.run AS flash_run_id, r.sequence,
       r.reaction_time_ms, r.correct
     FROM reacoes r JOIN participantes p ON p.id = r.participante WHERE r.sala = ? ORDER BY r.id`,
    [sala.id],
  );
  // The column holds 0 or 1, while the channel tells a boolean.
  return linhas.map((linha) => ({ ...linha, correct: !!linha.correct }));
}

const PREFIXO_DO_CANAL = 'presence-room.';

export const canalDe = ({ codigo }: Sala) => PREFIXO_DO_CANAL + codigo;

/** Empty for a channel that is no room's. */
export const codigoDoCanal = (canal: string) =>
  canal.startsWith(PREFIXO_DO_CANAL) ? canal.slice(PREFIXO_DO_CANAL.length) : '';

/** Tells the room's phones, once all that the request wrote is kept. */
export function difundir(pedido: Pick<Pedido, 'depois' | 'tempoReal'>, sala: Sala, evento: string, dados = {}): void {
  pedido.depois(() => pedido.tempoReal.difundir(canalDe(sala), evento, dados));
}
