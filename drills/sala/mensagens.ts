import { eObjeto } from '@/data/store/linhas';
import type { Reacao, StatsSnapshotEntry } from './GroupStatsAccumulator';

/** Any phone in range can send anything: what isn't of the right form is read as absent. */
export const campos = (payload: unknown): Record<string, unknown> => (eObjeto(payload) ? payload : {});

export const lerId = (valor: unknown): string | undefined =>
  typeof valor === 'string' && valor.length > 0 && valor.length <= 100 ? valor : undefined;

export const eInteiro = (valor: unknown): valor is number => Number.isSafeInteger(valor) && (valor as number) >= 0;

/** The payload of "ResultRecorded". The two ids come only over Bluetooth. */
export interface Resultado extends Omit<Reacao, 'reaction_time_ms'> {
  reaction_time_ms: number | null;
  device_id?: string;
  client_op_id?: string;
}

export function lerResultado(payload: unknown): Resultado | null {
  const { participant_id, reaction_time_ms, correct, device_id, client_op_id } = campos(payload);
  if (!eInteiro(participant_id)) return null;
  return {
    participant_id,
    reaction_time_ms: eInteiro(reaction_time_ms) ? reaction_time_ms : null,
    correct: !!correct,
    device_id: lerId(device_id),
    client_op_id: lerId(client_op_id),
  };
}

export const eSnapshot = (valor: unknown): valor is StatsSnapshotEntry[] =>
  Array.isArray(valor) &&
  valor.map(campos).every((c) => [c.participant_id, c.total, c.correct, c.sum, c.best ?? 0].every(eInteiro));
