import { expect, test } from 'vitest';
import { alturasDasBarras, bandaCor, bandaLabel, metodoLabel, tendLabel } from './regras';
import { A_ZERO, arrancarParar, segundos } from './tempo';

test.each([
  [
    [3.4, 3.1],
    [84, 12],
  ],
  [
    [10, 20, 15],
    [12, 84, 48],
  ],
  [
    [5, 5],
    [12, 12],
  ],
])('the values %j give the bars %j', (valores, alturas) => {
  expect(alturasDasBarras(valores)).toEqual(alturas);
});

test('a word that the app does not know shows as the server said it', () => {
  expect([bandaLabel('lendario'), bandaCor('toString')]).toEqual(['lendario', '#E0A73E']);
  expect([tendLabel('irregular'), metodoLabel('radar')]).toEqual(['irregular', 'radar']);
});

test.each([
  ['goes on from where it stopped', [0, 1234, 5000, 6000], 2.23],
  ['rounds to hundredths', [0, 4356], 4.36],
  ['rounds a half upwards', [0, 1005], 1.01],
  ['counts the run under way', [0, 1000, 8000], 3],
  ['loses nothing to a clock that is set back', [0, 1000, 5000, 2000], 1],
])('the stopwatch %s', (_, toques, esperado) => {
  expect(segundos(toques.reduce(arrancarParar, A_ZERO), 10_000)).toBe(esperado);
});
