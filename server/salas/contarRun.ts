import type { FlashRunRow } from '@/data/api';

export interface Reacao {
  sequence: number;
  device_id: string;
  reaction_time_ms: number | null;
  correct: number;
  do_comando: number;
}

type Contas = Pick<FlashRunRow, 'presented' | 'successes' | 'misses' | 'avg_time_to_target_ms'>;

/**
 * Counts a run as its command phone did, with one result for each number: the miss that it declared, else the first
 * report of the phone that was lit last under that number. There a hit goes before a miss, since the command phone
 * lights a phone again whose miss it couldn't hear. A replay has no lights, and brings only what counted. `reacoes` are
 * in the order of their arrival.
 */
export function contarRun(reacoes: readonly Reacao[], luzes: ReadonlyMap<number, string>): Contas {
  const declarada = (r: Reacao) => luzes.size > 0 && !!r.do_comando && !r.correct;
  const doAlvo = (r: Reacao) => luzes.size === 0 || luzes.get(r.sequence) === r.device_id;
  const contam = new Map<number, Reacao>();
  const delas = reacoes.filter(doAlvo);
  for (const reacao of [...reacoes.filter(declarada), ...delas.filter((r) => r.correct), ...delas]) {
    if (!contam.has(reacao.sequence)) contam.set(reacao.sequence, reacao);
  }
  const certas = [...contam.values()].filter((r) => r.correct);
  const tempos = certas.flatMap((r) => r.reaction_time_ms ?? []);
  const soma = tempos.reduce((a, b) => a + b, 0);
  return {
    presented: contam.size,
    successes: certas.length,
    misses: contam.size - certas.length,
    avg_time_to_target_ms: tempos.length ? Math.round((soma / tempos.length) * 10) / 10 : null,
  };
}
