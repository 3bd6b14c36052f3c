import { expect, test } from 'vitest';
import { janelaParaIndices, sinalCrescimento, velocidadesPorIntervalo } from './crescimento';

const alturas = (medidas: Record<string, number>) =>
  Object.entries(medidas).map(([medido_em, valor]) => ({ medido_em, valor }));

test('each height is paired with the last one at least 90 days before it, without those that are no measurement', () => {
  const medidas = { '2025-01-01': 156, '2024-06-01': 0, ontem: 170, '': 160, '2024-01-01': 157, '2024-10-04': 156.5 };
  expect(velocidadesPorIntervalo(alturas(medidas))).toEqual([
    { de: '2024-01-01', ate: '2024-10-04', cmAno: expect.closeTo((-0.5 * 365.25) / 277) },
    { de: '2024-01-01', ate: '2025-01-01', cmAno: expect.closeTo(-365.25 / 366) },
  ]);
  expect(velocidadesPorIntervalo(alturas({ ...medidas, '2024-10-03': 156 })).at(-1)).toMatchObject({
    de: '2024-10-03',
  });
});

test.each([
  ['one height', { '2024-01-01': 150 }, null],
  ['half a centimetre in ten days', { '2024-12-01': 150, '2024-12-11': 150.5 }, null],
  ['3 cm in 92 days', { '2024-10-01': 150, '2025-01-01': 153 }, { de: '2024-10-01', ate: '2025-01-01' }],
  ['7 cm in 366 days', { '2024-01-01': 150, '2025-01-01': 157 }, null],
  ['7 cm in 365 days', { '2024-01-01': 150, '2024-12-31': 157 }, { de: '2024-01-01', ate: '2024-12-31' }],
  [
    'a slow interval between two fast ones',
    {
      '2023-01-01': 149,
      '2024-01-01': 150,
      '2024-04-01': 153,
      '2024-07-01': 153,
      '2024-10-01': 156,
      '2025-01-01': 156,
    },
    { de: '2024-01-01', ate: '2024-10-01' },
  ],
])('the spurt of %s', (_, medidas, janela) => {
  expect(sinalCrescimento(alturas(medidas), new Date('2025-01-02'))).toEqual({ ativo: !!janela, janela });
});

test('a spurt goes on for 270 days, and keeps its window afterwards', () => {
  const medidas = alturas({ '2023-10-01': 150, '2024-01-01': 153 });
  expect(sinalCrescimento(medidas, new Date('2024-09-27T00:00:00.000Z')).ativo).toBe(true);
  expect(sinalCrescimento(medidas, new Date('2024-09-27T00:00:00.001Z'))).toEqual({
    ativo: false,
    janela: { de: '2023-10-01', ate: '2024-01-01' },
  });
});

test("a window covers a chart's points from midnight to midnight", () => {
  const datas = ['2024-01-31T23:59:00Z', '2024-02-01T00:00:00Z', '2024-03-01T00:00:00Z', '2024-03-01T09:00:00Z'];
  expect(janelaParaIndices(datas, { de: '2024-02-01', ate: '2024-03-01' })).toEqual({ from: 1, to: 2 });
  expect(janelaParaIndices(datas, { de: '2024-02-02', ate: '2024-02-28' })).toBeNull();
});
