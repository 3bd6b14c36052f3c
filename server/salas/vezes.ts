import type { RoomParams } from '@/data/api';
import type { Db } from '@/data/db';
import { buildOfflineSchedule, redistribuir, type StimulusEvent, slotCount } from '@/drills/sala/buildOfflineSchedule';
import { Recusa } from '../http/recusa';
import type { Sala } from './salas';

const ANTECEDENCIA_MS = 1500;
const MAXIMO_DE_ESTIMULOS = 2000;

interface Telefone {
  device_id: string;
  conta: number;
}

export const telefonesDe = (db: Db, sala: Sala) =>
  db.all<Telefone>('SELECT device_id, conta FROM participantes WHERE sala = ? ORDER BY id', [sala.id]);

/** Whose phones are there: the accounts in the room's channel, and always the host's. */
const estao =
  (sala: Sala, noCanal: readonly number[]) =>
  ({ conta }: Telefone) =>
    conta === sala.anfitriao || noCanal.includes(conta);

export async function montarHorario(
  db: Db,
  sala: Sala,
  noCanal: readonly number[],
  agora: string,
): Promise<StimulusEvent[]> {
  const { stimuli, rounds, duration_ms: durationMs }: RoomParams = JSON.parse(sala.params);
  const deviceIds = (await telefonesDe(db, sala)).filter(estao(sala, noCanal)).map(({ device_id }) => device_id);
  const pedido = {
    deviceIds,
    syncMode: sala.sync_mode,
    difficultyLevel: sala.nivel,
    params: { stimuli, rounds, durationMs },
  };
  // The stimuli are counted before the schedule is built: one of any length could be asked for.
  const deCadaVez = sala.sync_mode === 'single_random' ? 1 : deviceIds.length;
  if (slotCount(pedido) * deCadaVez > MAXIMO_DE_ESTIMULOS) {
    throw new Recusa(422, `Uma sala tem no máximo ${MAXIMO_DE_ESTIMULOS} estímulos.`);
  }
  return buildOfflineSchedule({ ...pedido, serverNowMs: Date.parse(agora), leadMs: ANTECEDENCIA_MS });
}

/** Somebody came into a room's channel, or left the room. A phone whose link is down has done neither. */
export interface Mudanca {
  conta: number;
  como: 'entrou' | 'saiu';
}

interface EmJogo {
  sala: Sala;
  telefones: readonly Telefone[];
  noCanal: readonly number[];
  horario: readonly StimulusEvent[];
}

/** The schedule with its coming turns dealt among whoever is there now; null when it stays as it is. */
export function acertarHorario(
  { sala, telefones, noCanal, horario }: EmJogo,
  { conta, como }: Mudanca,
  agora: string,
): StimulusEvent[] | null {
  const desdeMs = Date.parse(agora) + ANTECEDENCIA_MS;
  const comVez = new Set(horario.flatMap((e) => (e.fireAtServerMs < desdeMs ? [] : e.targetDeviceId)));
  const sobra = como === 'saiu';
  const mudou = telefones.some((t) => t.conta === conta && comVez.has(t.device_id) === sobra);
  if (!comVez.size || !mudou) return null;
  const esta = estao(sala, noCanal);
  const jogam = telefones.filter((t) => esta(t) || (comVez.has(t.device_id) && t.conta !== conta));
  const deviceIds = jogam.map(({ device_id }) => device_id);
  return redistribuir(horario, { deviceIds, syncMode: sala.sync_mode, difficultyLevel: sala.nivel }, desdeMs);
}
