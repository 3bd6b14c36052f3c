/*
 * Checks the two lists of phrases and the day count that picks from them.
 */
import { expect, test } from 'vitest';
import { fraseDoDia, indiceDoDia } from './fraseDoDia';
import { FRASES_CAMPO } from './frasesCampo.dados';
import { FRASES_GR } from './frasesGr.dados';

test('each list has seventy short phrases, and they share exactly one', () => {
  for (const frases of [FRASES_GR, FRASES_CAMPO]) {
    // The set finds repeated phrases, the length below finds missing ones.
    expect(new Set(frases).size).toBe(70);
    expect(frases.length).toBe(70);
    expect(frases.filter((f) => f.length < 23 || f.length > 62 || f !== f.trim() || /[{}]/.test(f))).toEqual([]);
  }
  // The shared phrase stands at index 2 in one list and at 3 in the other.
  expect(FRASES_GR.filter((f) => FRASES_CAMPO.includes(f))).toEqual([FRASES_GR[2]]);
  expect(FRASES_CAMPO[3]).toBe(FRASES_GR[2]);
});

test('the phrase changes at midnight UTC and goes round, also before 1970', () => {
  // The last moment of 1969 is day -1: -1 % 70 is -1, and adding 70 gives 69. 2026-12-17 is day
  // 20804, which leaves 14.
  const casos: [string, number][] = [
    ['1970-01-01T23:59:59.999Z', 0],
    ['1969-12-31T23:59:59.999Z', 69],
    ['2026-12-17T00:00:00.000Z', 14],
    ['2026-12-17T23:59:59.999Z', 14],
    ['2026-12-18T00:00:00.000Z', 15],
  ];
  expect(casos.map(([em]) => indiceDoDia(new Date(em)))).toEqual(casos.map(([, indice]) => indice));
  expect(fraseDoDia(new Date('1969-12-31'), FRASES_CAMPO)).toBe(FRASES_CAMPO[69]);
});
