import { expect, test } from 'vitest';
import { iniciais } from './iniciais';

test('initials of names of any length', () => {
  const nomes = ['inês', ' Ana  Maria da Costa ', 'élio Ávila', '  ', ''];
  expect(nomes.map(iniciais)).toEqual(['I', 'AC', 'ÉÁ', '?', '?']);
});
