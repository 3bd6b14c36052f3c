import { expect, test } from 'vitest';
import { setActiveLang } from '@/shell/traducao';
import { escreverNumero, lerMedida, lerNumero } from './numero';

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

test.each([
  ['0', 0],
  ['-3,5', -3.5],
  [',5', 0.5],
  ['7,', 7],
  ['1e2', 100],
  ['4,3,5', null],
  ['0x1F', null],
  ['1e999', null],
  [' ', null],
])('«%s» is the number %s', (texto, valor) => {
  expect(lerNumero(texto)).toBe(valor);
});

test('a number reads as it is typed in each language', () => {
  expect([12.5, -3].map(escreverNumero)).toEqual(['12,5', '-3']);
  setActiveLang('en');
  expect(escreverNumero(12.5)).toBe('12.5');
});
