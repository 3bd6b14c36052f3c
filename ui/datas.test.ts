/*
 * Checks how dates are shown, stepped through and tidied while someone types. Stepping comes in
 * two kinds over the same range of years: one turns each part by itself, the other moves along the
 * calendar.
 */
import { expect, test } from 'vitest';
import {
  arrumarData,
  dataHoraLocal,
  dataLocal,
  diaEHora,
  diaMes,
  diaMesAno,
  lerDia,
  passarDia,
  seguirDia,
} from './datas';

test('timestamps show as the phone has them, bare dates and other texts as they are', () => {
  // The zone is set for these cases and put back at the end, as the expected local times depend on
  // it.
  const antes = process.env.TZ;
  process.env.TZ = 'Europe/Lisbon'; // An hour ahead of UTC from 31 March 2024 on.
  expect(dataLocal('2024-04-30T23:30:00Z')).toBe('2024-05-01');
  expect(dataHoraLocal('2024-04-30T23:30:00Z')).toBe('2024-05-01 00:30');
  expect(diaMes('2024-04-30T23:30:00Z')).toBe('01/05');
  expect(diaMesAno('2024-04-30T23:30:00Z')).toBe('01/05/2024');
  expect(diaEHora('2024-04-30T23:30:00Z')).toBe('01/05/2024 00:30');
  expect(diaMesAno('2024-03-01')).toBe('01/03/2024');
  for (const valor of ['2024-03-01', '', 'abc'])
    expect([dataLocal(valor), dataHoraLocal(valor)]).toEqual([valor, valor]);
  expect(dataLocal(null)).toBe('');
  process.env.TZ = antes;
});

const ANOS = { min: 1970, max: 2026 };

// Each part turns round without carrying into the next: a month after December is January of the
// same year. A day the new month or year lacks becomes its last one, and a year past either end
// comes in at the other.
test.each([
  ['', 'dia', 1, '2014-01-02'],
  ['2014-00-10', 'dia', 1, '2014-01-02'],
  ['2023-02-28', 'dia', 1, '2023-02-01'],
  ['2023-02-01', 'dia', -1, '2023-02-28'],
  ['2024-01-31', 'mes', 1, '2024-02-29'],
  ['2023-12-31', 'mes', 1, '2023-01-31'],
  ['2024-02-29', 'ano', 1, '2025-02-28'],
  ['1970-05-05', 'ano', -1, '2026-05-05'],
  ['2026-05-05', 'ano', 1, '1970-05-05'],
  ['1950-05-05', 'ano', -1, '2026-05-05'],
  ['2030-05-05', 'ano', 1, '1970-05-05'],
] as const)('from %j, %s %i gives %s', (de, parte, passo, para) => {
  expect(passarDia(lerDia(de), parte, passo, ANOS)).toBe(para);
});

// Here a step carries over into month and year, and one that would leave the range changes
// nothing.
test.each([
  ['2026-01-01', 'dia', -1, '2025-12-31'],
  ['2024-02-29', 'dia', 1, '2024-03-01'],
  ['2024-03-01', 'dia', -1, '2024-02-29'],
  ['2024-03-15', 'dia', 1, '2024-03-16'],
  ['2023-12-31', 'mes', 1, '2024-01-31'],
  ['2024-01-31', 'mes', -1, '2023-12-31'],
  ['2024-01-31', 'mes', 1, '2024-02-29'],
  ['2026-12-31', 'dia', 1, '2026-12-31'],
  ['1970-01-05', 'mes', -1, '1970-01-05'],
  ['2026-05-05', 'ano', -1, '2025-05-05'],
] as const)('on the calendar, from %j, %s %i gives %s', (de, parte, passo, para) => {
  expect(seguirDia(lerDia(de), parte, passo, ANOS)).toBe(para);
});

// Dashes appear as digits are typed, so 31122014 has become `3112-20-14` by its last digit and
// must still be read as day, month, year. A trailing dash goes, or deleting would get stuck on it.
test.each([
  // Typed
  ['2026', '2026'],
  ['20260', '2026-0'],
  ['2026-030', '2026-03-0'],
  ['2026-03-011', '2026-03-01'],
  ['2026x', '2026'],
  ['31/', '31'],
  ['3112-20-14', '2014-12-31'],
  ['2012-20-14', '2014-12-20'],
  // Deleted
  ['2026-03-', '2026-03'],
  ['2026-', '2026'],
  // Pasted
  ['2026-03-01', '2026-03-01'],
  [' 20260301 ', '2026-03-01'],
  ['2026-03-01T20:00:00Z', '2026-03-01'],
  ['01/03/2026', '2026-03-01'],
  ['31.12.2014', '2014-12-31'],
  // Edited in the middle
  ['2026--05', '2026--05'],
  ['2026-1-05', '2026-1-05'],
  ['-03-05', '-03-05'],
  ['202603-05', '2026-03-05'],
])('of %j a date field keeps %j', (texto, data) => {
  expect(arrumarData(texto)).toBe(data);
});

// With `true`, digits after the eighth become the time. Seconds and the `Z` are dropped, and the
// hour stays as written, with no change of zone.
test.each([
  ['2026-03-01', '2026-03-01'],
  ['2026-03-012', '2026-03-01 2'],
  ['2026-03-01 200', '2026-03-01 20:0'],
  ['2026-03-01 20:', '2026-03-01 20'],
  ['2026-03-01 ', '2026-03-01'],
  ['2026-03-01T20:00:00Z', '2026-03-01 20:00'],
  ['01/03/2026 20:00', '2026-03-01 20:00'],
  ['2026-03- 20:00', '2026-03- 20:00'],
])('of %j a field for date and time keeps %j', (texto, data) => {
  expect(arrumarData(texto, true)).toBe(data);
});
