/*
 * Pins down the exact output of the arrow head, the wavy line and the ground grid, mostly by
 * comparing path strings. A change of a length, an angle or the rounding in those functions shows
 * up here.
 */
import { expect, test } from 'vitest';
import { modDims } from '@/catalogue/diagrama';
import { createFrame, frameAjustado, planoCom } from '../geometria/frame';
import { caminhoDaGrelha } from './caminhoDaGrelha';
import { ondulado } from './ondulado';
import { pontaDeSeta } from './pontaDeSeta';

const O = { x: 0, y: 0 };

// An undefined size tests the default of 14: the shaft ends 0.6 × 14 = 8.4 before the tip, at
// 91.6.
test.each([
  [{ x: 100, y: 0 }, undefined, [91.6, 0], '100.00,0.00 87.22,5.71 87.22,-5.71'],
  [{ x: 0, y: 100 }, 20, [0, 88], '0.00,100.00 -8.16,81.74 8.16,81.74'],
])('the head of an arrow to %o', (ponta, tamanho, [x = 0, y = 0], pontos) => {
  // The shaft's end isn't rounded by the function, hence `closeTo`; the polygon's text is, so it
  // must match exactly.
  expect(pontaDeSeta(O, ponta, tamanho)).toEqual({ fim: { x: expect.closeTo(x), y: expect.closeTo(y) }, pontos });
});

test.each([0.4, Number.NaN, Number.POSITIVE_INFINITY])('an arrow %d long has no head', (x) => {
  expect(pontaDeSeta(O, { x, y: 0 })).toBeUndefined();
});

// 86 / 26 rounds to 3 waves, 26 / 26 is raised to 2, and below 20 the line stays straight.
test.each([
  [100, 0, 'M0.0 0.0 Q14.3 7.0 28.7 0.0 Q43.0 -7.0 57.3 0.0 Q71.7 7.0 86.0 0.0L100.0 0.0'],
  [0, 40, 'M0.0 0.0 Q-7.0 6.5 0.0 13.0 Q7.0 19.5 0.0 26.0L0.0 40.0'],
  [10, 0, 'M0 0L10 0'],
])('the waves to %i, %i', (x, y, d) => expect(ondulado(O, { x, y })).toBe(d));

test('the grid lies on whole steps of the ground, also on a turned pitch, and only from above', () => {
  const de = (template: 'inteiro' | 'baliza' | 'perspE') =>
    frameAjustado(modDims('f11'), template, { x0: 0, y0: 0, x1: 1000, y1: 700 });
  const f = createFrame({ ...de('inteiro'), ...planoCom(10, true, [0, 0], { x: 30, y: 40 }) });
  const linhas = caminhoDaGrelha(f).split('M').slice(1);
  // `slice(1)` has dropped the empty piece before the first M, so this counts lines.
  expect(linhas).toHaveLength(11 + 14);
  expect(linhas).toEqual(expect.arrayContaining(['-200 -160L1200 -160', '30 -200L30 900']));
  expect([caminhoDaGrelha(de('baliza')), caminhoDaGrelha(de('perspE'))]).toEqual(['', '']);
});
