import { expect, test } from 'vitest';
import { setActiveLang } from '@/shell/traducao';
import { escreverNumero, lerMedida, lerNumero } from './numero';

test.each([
  ['peso', '72,5', 72.5],
  ['peso', '72.5', 72.5],
  ['altura', ' 181 ', 181],
  ['altura', '1,57', null],
  ['altura', '1570', null],
  ['peso', '7,2', null],
  ['peso', '', null],
  ['peso', '72 kg', null],
] as const)('a %s typed as «%s» is read as %s', (tipo, texto, valor) => {
  expect(lerMedida(tipo, texto)).toBe(valor);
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
