/*
 * Runs every role in a table through the five permission tests and the team mark, then checks how
 * typed codes are cleaned.
 */
import { expect, test } from 'vitest';
import {
  limparCodigo,
  marcaDoPapel,
  podeApagarJogo,
  podeConvocar,
  podeEditarEquipa,
  podeOperar,
  podeRegistar,
} from './papeis';

/**
 * Key order matters: the names that pass are joined in this order and compared with the strings
 * below.
 */
const TESTES = {
  editar: podeEditarEquipa,
  operar: podeOperar,
  convocar: podeConvocar,
  registar: podeRegistar,
  apagar: podeApagarJogo,
};

// A missing role counts as the team's own coach, while an unknown one such as 'presidente' gets
// nothing.
test.each([
  [null, 'editar operar convocar registar apagar', null],
  [undefined, 'editar operar convocar registar apagar', null],
  ['treinador', 'editar operar convocar registar apagar', null],
  ['adjunto', 'operar convocar registar', 'pessoal.adjunto'],
  ['administrativo', 'operar convocar apagar', 'pessoal.administrativo'],
  ['clube', 'operar apagar', 'pessoal.clube'],
  ['atleta', '', null],
  ['presidente', '', null],
])('the role %s may: %s', (papel, pode, marca) => {
  const passa = Object.entries(TESTES).filter(([, teste]) => teste(papel));
  expect([passa.map(([nome]) => nome).join(' '), marcaDoPapel(papel)]).toEqual([pode, marca]);
});

// The second code has 15 letters once its spaces are gone, and is cut to 12.
test.each([
  [' ab 12\tcd\n', 'AB12CD'],
  ['abcde fghij klmno', 'ABCDEFGHIJKL'],
  [' \t ', ''],
])('the code %j is cleaned to %j', (escrito, limpo) => expect(limparCodigo(escrito)).toBe(limpo));
