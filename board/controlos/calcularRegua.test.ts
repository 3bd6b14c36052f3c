/*
 * Checks calcularRegua at ordinary scales, on an exact fit, with the default track, and where the
 * bar's length is clamped.
 */
import { expect, test } from 'vitest';
import { calcularRegua } from './calcularRegua';

test.each([
  [10, 92, '5 m', 50],
  [57.8, 92, '1 m', 57.8],
  [46, 92, '2 m', 92],
  [10, undefined, '10 m', 100],
  [0, 92, '100 m', 18],
  [400, 92, '0,5 m', 92],
])('at %d pixels to a metre, a track of %s says %s', (ppm, pista, rotulo, barra) => {
  expect(calcularRegua(ppm, pista)).toMatchObject({ rotulo, barra });
});
