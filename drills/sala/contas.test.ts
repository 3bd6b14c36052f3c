/*
 * Pins the numbers that a room's phones must agree on: the ranking, the participant number of a
 * device, the stop settings and the interval per level. Expected values are literals, so a changed
 * rounding, limit or mapping fails here.
 */
import { expect, test } from 'vitest';
import { GroupStatsAccumulator } from './GroupStatsAccumulator';
import { participantIdDeDevice } from './participantIdDeDevice';
import { definicoesDaSala, duracaoMaximaMs, ESCOLHAS_INICIAIS, intervaloEmSegundos } from './regras';

test('the ranking goes by the best correct time, then by who came first, and travels whole', () => {
  const contas = new GroupStatsAccumulator();
  // Participant 9 reacts first yet ends last, since a wrong tap gives no best time. 5 and 7 tie at
  // 300, and 5 came first; its wrong 150 counts only in the average: (150 + 300) / 2 = 225.
  const reacoes = [
    [9, 100, false],
    [5, 150, false],
    [5, 300, true],
    [7, 300, true],
    [3, 201, true],
    [3, 202, false],
    [3, 204, true],
  ] as const;
  for (const [participant_id, reaction_time_ms, correct] of reacoes)
    contas.ingest({ participant_id, reaction_time_ms, correct });
  expect(contas.leaderboard().map((c) => [c.participantId, c.bestReactionMs, c.avgReactionMs, c.accuracyPct])).toEqual([
    [3, 201, 202.3, 66.7],
    [5, 300, 225, 50],
    [7, 300, 300, 100],
    [9, null, 100, 0],
  ]);

  const outra = new GroupStatsAccumulator();
  outra.ingest({ participant_id: 1, reaction_time_ms: 1, correct: true });
  // Loading replaces what was counted before, so participant 1 is gone.
  outra.loadSnapshot(contas.snapshot());
  expect(outra.leaderboard()).toEqual(contas.leaderboard());
  expect(outra.statsFor(1)).toBeNull();
});

test('every phone works out the same number for a device', () => {
  expect(['abc', ''].map(participantIdDeDevice)).toEqual([440_920_331, 2_128_831_035]);
});

// The maximum is 5200 ms on top of the play time, at 2200 ms a round: 10 rounds give 22,000 +
// 5200. Input of "-3" becomes one round, "abc" one second.
test.each([
  ['rounds', '10', { rounds: 10 }, 27_200],
  ['rounds', ' 12x', { rounds: 12 }, 31_600],
  ['rounds', '-3', { rounds: 1 }, 7400],
  ['duration', '30', { duration_ms: 30_000 }, 35_200],
  ['duration', 'abc', { duration_ms: 1000 }, 6200],
] as const)('a stop by %s at "%s"', (paragem, valor, fim, maximoMs) => {
  const escolhas = { ...ESCOLHAS_INICIAIS, paragem, valor };
  const cores = { baseColor: '#111A14', targetColor: '#46BE71', stimuli: [{ type: 'color', value: '#46BE71' }] };
  expect(definicoesDaSala(escolhas).params).toEqual({ ...cores, ...fim });
  expect(duracaoMaximaMs(escolhas)).toBe(maximoMs);
});

test('the interval of each level, as the hint tells it', () => {
  expect(Array.from({ length: 15 }, (_, i) => intervaloEmSegundos(i + 1)).join(' ')).toBe(
    '2,2 2,0 1,9 1,6 1,4 1,3 1,1 0,9 0,8 0,7 0,6 0,5 0,4 0,3 0,3',
  );
});
