import { expect, test } from 'vitest';
import { escreverMomento } from './escreverMomento';

test.each([
  ['2026-03-05T18:30', { day: 'numeric', month: 'long' }, 'pt-PT', '5 de março'],
  ['2026-03-05T18:30', { day: 'numeric', month: 'long' }, 'en-GB', '5 March'],
  ['2026-03-05T18:30', undefined, 'en-GB', '05/03/2026'],
  ['', { day: 'numeric', month: 'long' }, 'pt-PT', ''],
] as const)('%j with %j is written in %s: %s', (momento, como, lingua, escrito) => {
  expect(escreverMomento(new Date(momento), como, lingua)).toBe(escrito);
});
