import { expect, test } from 'vitest';
import { lerMedida } from './medidas';

test.each([
  ['72,5', 72.5],
  ['72.5', 72.5],
  [' 181 ', 181],
  ['', null],
  ['0', null],
  ['-3', null],
  ['1.234,5', null],
  ['72 kg', null],
  ['Infinity', null],
])('«%s» is read as %s', (texto, valor) => {
  expect(lerMedida(texto)).toBe(valor);
});
