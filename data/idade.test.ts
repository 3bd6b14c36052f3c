import { expect, test } from 'vitest';
import { idadeAnos, precisaDeConsentimento } from './idade';

const noDia = (ano: number, mes: number, dia: number, hora = 0) => new Date(ano, mes - 1, dia, hora, hora && 59);

test.each([
  ['turns 15 today, right after midnight', '2011-05-10', noDia(2026, 5, 10), 15, false],
  ['turns 15 tomorrow, right before midnight', '2011-05-11', noDia(2026, 5, 10, 23), 14, true],
  ['had the birthday in an earlier month', '2010-12-31', noDia(2026, 1, 1), 15, false],
  ['was born on 29 February', '2012-02-29', noDia(2027, 2, 28), 14, true],
  ['and turns a year older on 1 March', '2012-02-29', noDia(2027, 3, 1), 15, false],
  ['has no readable birth date', '', noDia(2026, 5, 10), Number.NaN, true],
])('an athlete who %s', (_, nascimento, hoje, idade, crianca) => {
  expect(idadeAnos(nascimento, hoje)).toBe(idade);
  expect(precisaDeConsentimento(nascimento, hoje)).toBe(crianca);
});
