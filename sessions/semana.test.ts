/*
 * Checks the calendar arithmetic and the labels of the week. Days are plain ISO texts, so the same
 * results must come out in zones on both sides of UTC and across changes of the clocks. Time zone
 * and language are state of the whole process, which is why they are put back after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setActiveLang } from '@/shell/traducao';
import {
  addDays,
  dateLongLabel,
  dayLabel,
  isoDate,
  mesocicloEm,
  parseIso,
  startOfWeek,
  weekDates,
  weekRangeLabel,
} from './semana';

afterEach(() => {
  vi.unstubAllEnvs();
  setActiveLang('pt');
});

test.each(['Europe/Lisbon', 'America/Los_Angeles', 'Pacific/Auckland'])(
  'days are those of the calendar in %s',
  (tz) => {
    vi.stubEnv('TZ', tz);
    // Half an hour from midnight on either side: read in UTC, the late one would fall on the 6th
    // in Los Angeles and the early one on the 4th in Auckland.
    expect([new Date(2026, 2, 5, 23, 30), new Date(2026, 2, 5, 0, 30)].map(isoDate)).toEqual([
      '2026-03-05',
      '2026-03-05',
    ]);
    expect(addDays('2026-12-31', 1)).toBe('2027-01-01');
    expect(addDays('2026-03-01', -1)).toBe('2026-02-28');
    // Across both changes of Portugal's clocks.
    expect(addDays('2026-03-30', -2)).toBe('2026-03-28');
    expect(addDays('2026-10-24', 2)).toBe('2026-10-26');
    // 8 March is a Sunday and closes the week that began on the 2nd.
    expect(['2026-03-08', '2026-03-02', '2027-01-01'].map(startOfWeek)).toEqual([
      '2026-03-02',
      '2026-03-02',
      '2026-12-28',
    ]);
    expect(weekDates('2026-03-31').join()).toMatch(/^2026-03-31,(2026-04-0\d,){5}2026-04-06$/);
  },
);

test.each([
  ['2026-03', '2026-03-01'],
  ['2026', '2026-01-01'],
  ['2026-02-30', '2026-03-02'],
  ['2026-03-05T18:00:00.000Z', '2026-03-05'],
])('%s reads as %s', (texto, dia) => expect(isoDate(parseIso(texto))).toBe(dia));

test.each([
  [weekRangeLabel, '2026-03-02', '2–8 março 2026', '2–8 March 2026'],
  [weekRangeLabel, '2026-12-28', '28 dezembro – 3 janeiro 2027', '28 December – 3 January 2027'],
  [dayLabel, '2026-03-07', 'Sáb 7', 'Sat 7'],
  [dateLongLabel, '2026-03-03', 'Ter, 3 março', 'Tue, 3 March'],
])('labels follow the language (%#)', (rotulo, dia, pt, en) => {
  expect(rotulo(dia)).toBe(pt);
  setActiveLang('en');
  expect(rotulo(dia)).toBe(en);
});

test('a day belongs to the first block that holds it, ends included', () => {
  const blocos = [
    { inicio: '2026-03-02', fim: '2026-03-15' },
    { inicio: '2026-03-10', fim: '2026-03-20' },
  ];
  const de = (dia: string) => mesocicloEm(dia, blocos);
  // The 15th lies in both blocks and goes to the first.
  expect(['2026-03-02', '2026-03-15', '2026-03-16', '2026-03-21'].map(de)).toEqual([blocos[0], ...blocos, undefined]);
});
