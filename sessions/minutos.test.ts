/*
 * Checks the rounding and limits of minutes, the clock that runs round midnight, and the totals of
 * a session, each with plain values and no set-up.
 */
import { expect, test } from 'vitest';
import { duracaoDaSessao, minutosDoItem, paraMin, paraSec, realizado, relogio } from './minutos';

test('minutes are rounded and kept within their limits', () => {
  expect([null, 59, 60, 61].map(paraMin)).toEqual([0, 1, 1, 2]);
  expect([2.4, 2.5].map(paraSec)).toEqual([120, 180]);
  expect([92, 93, 10, 200].map(duracaoDaSessao)).toEqual([90, 95, 30, 150]);
  expect([0.4, 75, 2.5].map(minutosDoItem)).toEqual([2, 60, 3]);
});

test.each([
  ['7:05', 60, '08:05'],
  ['23:30', 45, '00:15'],
  ['00:10', -20, '23:50'],
  ['7h05', 0, null],
  [undefined, 0, null],
])('%s and %i minutes is %s', (hora, minutos, fim) => expect(relogio(hora, minutos)).toBe(fim));

test('only what was done, whole or in part, counts as worked', () => {
  const itens = [
    { done: 'sim', durationSec: 600, realSec: 480 },
    { done: 'parcial', durationSec: 300 },
    { done: 'cortado', durationSec: 600 },
    { done: 'nao', durationSec: 120 },
  ] as const;
  // Planned: 10 + 5 + 10 + 2 = 27. Worked: 8 from the first one's real time and 5 from the second
  // one's plan, as it has no real time, so 13.
  expect(realizado({ itens })).toEqual({ plano: 27, real: 13, cortados: 1 });
});
