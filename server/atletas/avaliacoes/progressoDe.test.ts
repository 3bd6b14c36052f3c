import { expect, test } from 'vitest';
import { progressoDe } from './progressoDe';
import type { Protocolo } from './protocolos';

const comum = { label: '', unit: '' };
const salto: Protocolo = {
  ...comum,
  direction: 'higher_better',
  thresholds: { competent: 30, proficient: 40, elite: 50 },
};
const sprint: Protocolo = {
  ...comum,
  direction: 'lower_better',
  thresholds: { competent: 4, proficient: 3.5, elite: 3 },
};

test.each([
  [salto, [30, 70, 40], 'proficient', 'improving', 33.3],
  [salto, [50, 29.9], 'developing', 'declining', -40.2],
  [salto, [50], 'elite', 'flat', 0],
  [salto, [0, 30], 'competent', 'improving', 0],
  [salto, [-10, -5], 'developing', 'improving', 50],
  [sprint, [4.5, 3], 'elite', 'improving', 33.3],
  [sprint, [3, 3.51], 'competent', 'declining', -17],
  [sprint, [4.01, 3, 4.01], 'developing', 'flat', 0],
])('case %#: the band of the last value, and its change since the first', (protocolo, valores, band, trend, pct) => {
  expect(progressoDe(protocolo, valores)).toMatchObject({ band, trend, improvement_pct: pct, samples: valores.length });
});
