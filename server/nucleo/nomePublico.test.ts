import { expect, test } from 'vitest';
import { nomePublico } from './nomePublico';

test.each([
  ['Joana Maria Pinto', 'Joana P.'],
  [' D’Artagnan  Sá-Nogueira', 'D’Artagnan S.'],
  ['Zé', 'Zé'],
  ['matilde.sequeira.2011', 'matilde S.'],
  ['Ganha em http://premio.test/ja', 'Ganha J.'],
  ['2011', 'Alguém'],
])('everybody may read of "%s": %s', (nome, publico) => {
  expect(nomePublico(nome)).toBe(publico);
});
