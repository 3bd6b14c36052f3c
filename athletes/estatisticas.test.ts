/*
 * Checks the figures drawn from an athlete's results: summaries, records, days in a row,
 * evolution, levels and speeds. Small builders make the rows, newest first as the functions
 * expect, and the expected series come back in time order. The drills are the real ones, so the
 * expectations also rest on their direction, levels, averages and score texts.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { drillById } from '@/drills';
import { flashRankPontos } from '@/drills/pontosDoFlash';
import {
  contarRecordes,
  evolucaoDoDrill,
  type LinhaDeEstatistica,
  niveisDoDrill,
  resumoPorDrill,
  streakDias,
  velocidadesDoDrill,
} from './estatisticas';

// The time zone set for the streak cases must not reach the tests that follow.
afterEach(() => vi.unstubAllEnvs());

/** Results on successive days from 1 March, given in time order and returned newest first, as the store lists them. */
const linhas = (drill: string, levelId: string, pontos: number[], speed = 0): LinhaDeEstatistica[] =>
  pontos
    .map((p, i) => ({
      drill,
      levelId,
      speed,
      pontos: p,
      createdAt: `2026-03-${String(i + 1).padStart(2, '0')}T12:00:00Z`,
    }))
    .reverse();
/**
 * Rows that differ in their date alone, kept in the order given.
 */
const emDias = (...datas: string[]) =>
  datas.map((createdAt) => ({ ...linhas('reacao', 't5', [300])[0], createdAt })) as LinhaDeEstatistica[];

/**
 * The dates that `linhas` gives its first n rows; the single-digit day holds up to n = 9.
 */
const ate = (n: number) => Array.from({ length: n }, (_, i) => `2026-03-0${i + 1}T12:00:00Z`);

test('the summary covers the level with most results, better or worse in the direction of the drill', () => {
  // 'reacao' has 7 results, 4 of them at t5, so t5 speaks for it with n = 4. 'outro' has 6 but is
  // no known drill, and drops out.
  const todas = [
    ...linhas('gonogo', 'base', [500, 900, 500]),
    ...linhas('outro', 'x', [1, 2, 3, 4, 5, 6]),
    ...linhas('simon', 'lento', [4]),
    ...linhas('reacao', 't5', [300, 280, 290, 250]),
    ...linhas('reacao', 't3', [200, 201, 202]),
  ];
  // 'gonogo' is stable because the trend compares just the first score with the last, 500 and 500,
  // whatever lies between. The 3 records further down are 900 there, and 280 and 250 at t5; t3
  // only gets slower.
  expect(resumoPorDrill(todas)).toEqual([
    {
      drill: 'reacao',
      levelId: 't5',
      n: 4,
      melhor: 250,
      serie: [300, 280, 290, 250],
      datas: ate(4),
      tendencia: 'melhorou',
    },
    {
      drill: 'gonogo',
      levelId: 'base',
      n: 3,
      melhor: 900,
      serie: [500, 900, 500],
      datas: ate(3),
      tendencia: 'estavel',
    },
    { drill: 'simon', levelId: 'lento', n: 1, melhor: 4, serie: [4], datas: ate(1), tendencia: 'estavel' },
  ]);
  // Records count every level; a first result, an equal one and an unknown drill count nothing.
  expect(contarRecordes(todas)).toBe(3);
});

test('of two levels with as many results, the newest goes', () => {
  // Both levels have the same dates, so it is their place in the list that decides: the group met
  // first keeps the lead on an equal count.
  const empate = [...linhas('reacao', 't3', [200, 210]), ...linhas('reacao', 't5', [300, 310])];
  expect(resumoPorDrill(empate)[0]).toMatchObject({ levelId: 't3', tendencia: 'piorou' });
});

test.each([
  ['no result', [], 0],
  ['a gap before the latest day', ['2026-03-07T10:00:00Z', '2026-03-05T10:00:00Z', '2026-03-04T10:00:00Z'], 1],
  [
    'over the end of a month and the change to summer time',
    ['2026-04-01', '2026-03-31', '2026-03-30', '2026-03-29', '2026-03-28'],
    5,
  ],
  ['twice in a day', ['2026-03-07T18:00:00Z', '2026-03-07T10:00:00Z', '2026-03-06T10:00:00Z'], 2],
  ['late in the evening, already the next day here', ['2026-07-02T23:30:00Z', '2026-07-02T10:00:00Z'], 2],
])('days in a row: %s', (_, datas, dias) => {
  // Days are counted in local time, so the zone is fixed for the test to give the same on any
  // machine. In Lisbon 23:30 UTC on 2 July is 00:30 on 3 July, which makes two days of the last
  // case.
  vi.stubEnv('TZ', 'Europe/Lisbon');
  expect(streakDias(emDias(...datas))).toBe(dias);
});

test('the evolution marks records against the whole history and shows those of the period', () => {
  const historia = [...linhas('reacao', 't5', [300, 280, 290, 250]), ...linhas('reacao', 't3', [100])];
  // Seven days back from here is 2 March at 12:00, and the limit is inclusive: 280 stays and 300
  // falls out. 280 is still a record, since it beat the 300 outside the period. The mean is 820 /
  // 3, rounded to 273.
  const agora = new Date('2026-03-09T12:00:00Z');
  const ver = (periodo: string) => evolucaoDoDrill(historia, 'reacao', periodo, { agora });

  expect(ver('semana')).toEqual({
    levelId: 't5',
    pontos: [
      { valor: 280, data: '2026-03-02T12:00:00Z', recorde: true },
      { valor: 290, data: '2026-03-03T12:00:00Z', recorde: false },
      { valor: 250, data: '2026-03-04T12:00:00Z', recorde: true },
    ],
    melhor: 250,
    media: 273,
    ultima: 250,
    asc: true,
  });
  expect(ver('tudo')?.pontos).toHaveLength(4);
  // `ver` reads this same Date, so moving it to September leaves the month empty: the level is
  // still named and the figures are 0. Null is kept for a drill without results or one that isn't
  // known.
  agora.setMonth(8);
  expect(ver('mes')).toMatchObject({ levelId: 't5', pontos: [], melhor: 0, media: 0, ultima: 0 });
  expect(evolucaoDoDrill(historia, 'simon', 'tudo')).toBeNull();
  expect(evolucaoDoDrill(linhas('outro', 'x', [1]), 'outro', 'tudo')).toBeNull();
});

test('levels and speeds with results, in their own order', () => {
  const pose = [
    ...linhas('pose', 'god', [9]),
    ...linhas('pose', 'antigo', [5, 6]),
    ...linhas('pose', 'base', [10, 20], 4),
    ...linhas('pose', 'base', [10], 2),
    ...linhas('pose', 'base', [1], 31),
  ];
  // The drill's own order wins over the order of the rows, and 'antigo', which it doesn't list,
  // goes last under a made-up label. Base counts its 4 results across all speeds.
  expect(niveisDoDrill(pose, 'pose').map((nivel) => `${nivel.label} ${nivel.n}`)).toEqual([
    'Base 4',
    'God 1',
    'Nível antigo 2',
  ]);
  // `speed` is an index into the speed list, hence 2 is labelled '3'; 31 lies outside the list and
  // is shown by its number.
  expect(velocidadesDoDrill(pose, 'pose', 'base')).toEqual([
    { speed: 2, label: '3', n: 1 },
    { speed: 4, label: '5', n: 2 },
    { speed: 31, label: 'Vel 31', n: 1 },
  ]);
  expect(evolucaoDoDrill(pose, 'pose', 'tudo', { levelId: 'base', speed: 4 })?.pontos.map((p) => p.valor)).toEqual([
    10, 20,
  ]);
});

test('a run without a touch counts nowhere, and rates and times are averaged apart', () => {
  // Each score packs a hit rate and a time into one number, so a plain mean of the scores would
  // mix them. Apart, 67 and 100 give 83.5, shown as 84%, and 604 and 401 give 502.5, shown as 503
  // ms.
  const [meia, toda, nada] = [flashRankPontos(67, 604), flashRankPontos(100, 401), flashRankPontos(0, null)];
  const runs = [
    ...linhas('flash-timeout', '1', [nada, meia, toda, nada]),
    ...linhas('flash', '1', [99_999, 412, 99_999]),
  ];
  // Lists the text of each point, then of the best, the mean and the latest. Runs without a touch
  // keep their place among the points as a dash, but the latest figure skips them.
  const ver = (drill: string) => {
    const { pontos = [], melhor = 0, media = 0, ultima = 0 } = evolucaoDoDrill(runs, drill, 'tudo') ?? {};
    const { scoreText } = drillById(drill);
    return [pontos.map(({ valor }) => valor), melhor, media, ultima].flat().map(scoreText);
  };
  expect(ver('flash-timeout')).toEqual([
    '—',
    '67% · 604 ms',
    '100% · 401 ms',
    '—',
    '100% · 401 ms',
    '84% · 503 ms',
    '100% · 401 ms',
  ]);
  expect(ver('flash')).toEqual(['—', '412 ms', '—', '412 ms', '412 ms', '412 ms']);
  expect(resumoPorDrill(runs).map(({ serie }) => serie)).toEqual([[meia, toda], [412]]);
  // The second beats the first; what came before that had no time to beat.
  expect(contarRecordes(runs)).toBe(1);
  // With no touched run at all, the figures fall back on the untouched ones, so the best isn't
  // taken from an empty list.
  expect(evolucaoDoDrill(linhas('flash', '1', [99_999]), 'flash', 'tudo')).toMatchObject({
    melhor: 99_999,
    media: 99_999,
  });
});
