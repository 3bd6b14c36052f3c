import type { FlashRunRow, FlashStopType } from '@/data/api';
import { type FlashRunSummary, taxaDeSucesso } from './FlashRun';

export interface FlashRunEntry {
  atletaId: string;
  atletaNome: string;
  summary: FlashRunSummary;
  /** A duration is in seconds in the room and in milliseconds in the history; no ranking mixes the two. */
  config: { stopType: FlashStopType; stopValue: number; level: number; timeoutMs: number | null };
}

/** The total time tells nothing about a run that stopped by the clock. */
export const sessionTiebreak = (runs: readonly FlashRunEntry[]): 'total-time' | 'avg-per-target' =>
  runs.length > 0 && runs.every(({ config }) => config.stopType === 'targets') ? 'total-time' : 'avg-per-target';

/** The best first; of runs that tie, the earlier. */
export function rankRuns(runs: readonly FlashRunEntry[]): FlashRunEntry[] {
  const peloTotal = sessionTiebreak(runs) === 'total-time';
  const taxa = ({ summary }: FlashRunEntry) => summary.successRate ?? 0;
  const tempo = ({ summary }: FlashRunEntry) =>
    peloTotal ? summary.totalTimeMs : (summary.avgTimeToTargetMs ?? Number.MAX_SAFE_INTEGER);
  return [...runs].sort((a, b) => taxa(b) - taxa(a) || tempo(a) - tempo(b));
}

const chave = ({ config: { stopType, stopValue, level, timeoutMs } }: FlashRunEntry) =>
  [stopType, stopValue, level, timeoutMs ?? 'off'].join(':');

export const configsDiffer = (runs: readonly FlashRunEntry[]): boolean => new Set(runs.map(chave)).size > 1;

export const runDoServidor = (run: FlashRunRow): FlashRunEntry => ({
  atletaId: run.atleta_id,
  atletaNome: run.atleta_nome,
  summary: {
    presented: run.presented,
    successes: run.successes,
    misses: run.misses,
    totalTimeMs: run.total_time_ms ?? 0,
    successRate: taxaDeSucesso(run.successes, run.presented),
    avgTimeToTargetMs: run.avg_time_to_target_ms ?? null,
    records: [],
  },
  config: {
    stopType: run.stop_type,
    stopValue: run.stop_value,
    level: run.difficulty_level ?? 1,
    timeoutMs: run.timeout_ms ?? null,
  },
});
