/*
 * Reads what other devices send into typed values, giving null or false when a required number
 * isn't an integer.
 */
import { campos, eInteiro, lerId } from '../multi/campos';
import type { Reacao, StatsSnapshotEntry } from './GroupStatsAccumulator';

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

/**
 * `best` may be null or missing, since 0 stands in for it here. One bad entry refuses the whole
 * list; an empty list passes.
 */
export const eSnapshot = (valor: unknown): valor is StatsSnapshotEntry[] =>
  Array.isArray(valor) &&
  valor.map(campos).every((c) => [c.participant_id, c.total, c.correct, c.sum, c.best ?? 0].every(eInteiro));
