/*
 * Checks each pair's contrast ratio together with its low-contrast verdict; a text that isn't a
 * colour gives null and no warning.
 */
import { expect, test } from 'vitest';
import { contrastRatio, lowContrast } from './cores';

test.each([
  ['#111A14', '#46BE71', 7.5, false],
  [' 46be71 ', '#EF4444', 1.59, true],
  ['#FFFFFF', '#080C09', 19.68, false],
  ['#46BE7', '#46BE71', null, false],
  ['#46BE71', 'red', null, false],
])('%s against %s', (a, b, razao, baixo) => {
  expect([contrastRatio(a, b), lowContrast(a, b)]).toEqual([razao, baixo]);
});
