import { expect, test } from 'vitest';
import { decodeFlashPontos, flashRankPontos } from '../pontosDoFlash';
import { configsDiffer, type FlashRunEntry, rankRuns } from './ranking';
import { configDaRun, RUN_INICIAL, resultadoDaRun } from './regras';

const run = (nome: string, taxa: number | null, total: number, media: number | null, config = {}): FlashRunEntry => ({
  atletaId: nome,
  atletaNome: nome,
  summary: {
    presented: 8,
    successes: 7,
    misses: 1,
    records: [],
    successRate: taxa,
    totalTimeMs: total,
    avgTimeToTargetMs: media,
  },
  config: { stopType: 'targets', stopValue: 10, level: 3, timeoutMs: null, ...config },
});

test.each([
  [87.5, 412.3, 8_899_588, { rate: 88, avg: 412 }],
  [100, 0.4, 10_099_999, { rate: 100, avg: 1 }],
  [50, 250_000, 5_000_001, { rate: 50, avg: 99_999 }],
  [null, null, 1, { rate: 0, avg: 99_999 }],
])('a rate of %s and an average of %s are %d points', (taxa, media, pontos, lidos) => {
  expect([flashRankPontos(taxa, media), decodeFlashPontos(pontos)]).toEqual([pontos, lidos]);
});

test('the rate ranks; the total time breaks ties, or the average once a run stopped by the clock', () => {
  const nomes = (runs: FlashRunEntry[]) => rankRuns(runs).map(({ atletaNome }) => atletaNome);
  const runs = [
    run('nada', null, 1, null),
    run('sem média', 80, 9000, null),
    run('também sem', 80, 8000, null),
    run('ágil', 80, 9500, 400),
    run('certeira', 90, 20_000, 900),
  ];
  expect(nomes(runs)).toEqual(['certeira', 'também sem', 'sem média', 'ágil', 'nada']);
  expect(nomes([...runs, run('a tempo', 80, 1000, 500, { stopType: 'duration' })])).toEqual([
    'certeira',
    'ágil',
    'a tempo',
    'sem média',
    'também sem',
    'nada',
  ]);
});

test.each([
  [{}, false],
  [{ timeoutMs: 3000 }, true],
  [{ level: 4 }, true],
  [{ stopValue: 11 }, true],
  [{ stopType: 'duration' }, true],
])('a second run with %j differs: %s', (config, diferem) => {
  expect(configsDiffer([run('a', 1, 1, 1), run('b', 2, 2, 2, config)])).toBe(diferem);
});

test.each([
  ['', 1, 50],
  ['0', 1, 50],
  ['abc', 1, 50],
  ['12.7', 12, 50],
  ['500', 500, 500],
])('"%s" is a stop at %d, or a timeout of %d ms', (texto, stopValue, timeoutMs) => {
  const escolhas = { ...RUN_INICIAL, valor: texto, timeout: texto, comTimeout: true };
  expect(configDaRun(escolhas)).toMatchObject({ stopValue, timeoutMs });
});

test.each([
  [null, 412.5, { drill: 'flash', pontos: 413, duracaoMs: 413 }],
  [null, null, { drill: 'flash', pontos: 99_999, duracaoMs: 0 }],
  [3000, 412.3, { drill: 'flash-timeout', pontos: 8_899_588, duracaoMs: 412 }],
])('a run with a timeout of %s and an average of %s is saved as %j', (timeoutMs, media, resultado) => {
  const guardado = resultadoDaRun(run('a', 87.5, 1, media, { timeoutMs }));
  expect(guardado).toMatchObject({ ...resultado, levelId: '3', acertos: 7, erros: 1 });
});
