/*
 * Checks how many weeks a block covers, counting both its first and its last day.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { semanasDe } from './semanasDe';

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['2026-03-02', '2026-03-02', 1],
  ['2026-03-02', '2026-03-08', 1],
  ['2026-03-02', '2026-03-09', 2],
  // Over the two changes of the clocks.
  ['2026-03-02', '2026-03-30', 5],
  ['2026-10-20', '2026-10-26', 1],
])('%s to %s are %i weeks', (inicio, fim, semanas) => {
  // From 20 to 26 October is six days and an hour here; unrounded, that would make two weeks.
  vi.stubEnv('TZ', 'Europe/Lisbon');
  expect(semanasDe({ inicio, fim })).toBe(semanas);
});
