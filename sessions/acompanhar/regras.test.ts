/*
 * Checks that primeirasIniciais ignores extra spaces and a third word, and answers "?" for a blank
 * name.
 */
import { expect, test } from 'vitest';
import { primeirasIniciais } from './regras';

test.each([
  ['  inês   maria Carvalho', 'IM'],
  ['Atleta', 'A'],
  [' ', '?'],
])('the initials of "%s" are %s', (nome, iniciais) => {
  expect(primeirasIniciais(nome)).toBe(iniciais);
});
