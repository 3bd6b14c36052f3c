/*
 * Checks, with literal inputs and exact outputs, how results are condensed into best marks, short
 * dates, a coach's remark and a filter, and how scores become SVG path text. The filter cases
 * share one list, which they only read.
 */
import { expect, test } from 'vitest';
import { dataCurta, doTreinador, drillLabel, filtroDe, fmtPontos, melhoresMarcas } from './regras';
import { tracar } from './tracar';

test('the best mark follows the direction of its drill, and among equal counts the latest drill leads', () => {
  const resultados = [
    ['novo', 3],
    ['reacao', 310],
    ['simon', 6],
    ['reacao', 280],
    ['simon', 9],
    ['novo', 8],
    ['simon', 7],
  ] as const;
  // `novo` and `reacao` tie at two results; `novo` appears first in the input, and the stable sort
  // keeps that order. Lower is better for `reacao`, so 280 beats 310.
  expect(melhoresMarcas(resultados.map(([drill, pontos]) => ({ drill, pontos })))).toEqual([
    { drill: 'simon', n: 3, melhor: 9 },
    { drill: 'novo', n: 2, melhor: 8 },
    { drill: 'reacao', n: 2, melhor: 280 },
  ]);
  expect([drillLabel('novo'), fmtPontos('novo', 8), fmtPontos('reacao', 280)]).toEqual(['novo', '8', '280 ms']);
});

test("a short date is the phone's day", () => {
  // Built from local parts: west of Greenwich the ISO string may already say 8 March, yet the
  // local day stays the 7th.
  const tarde = new Date(2025, 2, 7, 23, 30).toISOString();
  expect([dataCurta(tarde), dataCurta('ontem')]).toEqual(['07/03/25', 'ontem']);
});

test("the coach's card has the newest date, and the newest remark that isn't blank", () => {
  const avaliacoes = [
    { recorded_at: '2025-01-05', context: 'antiga' },
    { recorded_at: '2025-03-01', context: '  ' },
    { recorded_at: '2025-02-10', context: ' Boa chamada ' },
    { recorded_at: '2025-02-20', context: null },
  ];
  expect(doTreinador(avaliacoes)).toEqual({ data: '2025-03-01', nota: ' Boa chamada ' });
});

const vezes = (n: number, levelId: string, speed: number) =>
  Array(n).fill({ drill: 'pose', levelId, speed, pontos: 1, createdAt: '' });
/**
 * `elite` and `base` tie at four results, and the speeds of `base` tie at two each, so both
 * tie-breaks are exercised.
 */
const RESULTADOS = [
  ...vezes(3, 'elite', 1),
  ...vezes(1, 'elite', 4),
  ...vezes(2, 'base', 4),
  ...vezes(2, 'base', 2),
  ...vezes(3, 'iniciante', 4),
];

test.each([
  ['the first of the levels with most results, at the lowest of its speeds with most', {}, 'base', 2],
  ['a chosen speed holds on another level that has it', { levelId: 'elite', speed: 4 }, 'elite', 4],
  ['but not on one that lacks it', { levelId: 'elite', speed: 2 }, 'elite', 1],
  ['a single speed is no filter', { levelId: 'iniciante', speed: 4 }, 'iniciante', undefined],
  ['a level whose results are gone gives way', { levelId: 'god' }, 'base', 2],
])('filter: %s', (_, escolhido, id, speed) => {
  expect(filtroDe(RESULTADOS, 'pose', escolhido)).toMatchObject({ nivel: { id }, speed });
});

test('the curve spreads its points by their order, and equal scores lie on the base line', () => {
  const { curva, melhores, zona } = tracar([300, 400, 350], 300, { from: 1, to: 1 });
  // 350 is halfway from 300 to 400, so y is 90 - 0.5 × 82 = 49.
  expect(curva).toBe('M14.0 90.0 L130.0 8.0 L246.0 49.0');
  // A dot's path starts at its left edge: 14 - 4.2 = 9.8.
  expect(melhores.match(/M[^a]+/g)).toEqual(['M9.8 90.0']);
  expect(zona).toEqual({ x: 125, largura: 10 });
  expect(tracar([7, 7], 7, null)).toMatchObject({ curva: 'M14.0 90.0 L246.0 90.0', outros: '', zona: null });
});
