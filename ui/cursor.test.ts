/*
 * Checks how a finger's position becomes a value on a scale, and a value a fraction of it.
 */
import { expect, test } from 'vitest';
import { fracaoDoValor, valorNoCursor } from './cursor';

test.each([
  [-20, { min: 1, max: 15, passo: 1 }, 1],
  [150, { min: 1, max: 15, passo: 1 }, 8],
  [999, { min: 1, max: 15, passo: 1 }, 15],
  [70, { min: 0, max: 3, passo: 0.1 }, 0.3],
  [150, { min: 0, max: 355, passo: 5 }, 180],
  [150, { min: 1, max: 15, passo: -2 }, 8],
  [60, { min: 3, max: 23, passo: 5 }, 5],
])('a finger at %i on a track from 50 to 250 of %j gives %d', (x, escala, valor) => {
  // At 60 on the scale from 3 to 23 the raw value is 4, and the nearest multiple of 5 is 5, not 3
  // or 8.
  expect(valorNoCursor(x, 50, 200, escala)).toBe(valor);
});

test('a track without a width or a scale without a range stays at its start', () => {
  expect(valorNoCursor(10, 0, 0, { min: 2, max: 9 })).toBe(2);
  expect(fracaoDoValor(4, { min: 4, max: 4 })).toBe(0);
  expect([-1, 3, 99].map((valor) => fracaoDoValor(valor, { min: 2, max: 6 }))).toEqual([0, 0.25, 1]);
});
