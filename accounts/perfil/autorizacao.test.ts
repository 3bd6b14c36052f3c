import { expect, test } from 'vitest';
import { assente, autorizacaoEmFalta } from './autorizacao';

const HOJE = new Date(2026, 4, 20);

test.each([
  ['2014-01-01', true, 'nenhum', 'falta'],
  ['2014-01-01', true, 'pendente', 'espera'],
  ['2014-01-01', false, 'pendente', 'espera'],
  ['2014-01-01', true, 'recusado', 'falta'],
  ['2014-01-01', false, 'recusado', 'falta'],
  ['2014-01-01', false, 'desconhecido', 'falta'],
  ['2009-01-01', false, 'recusado', null],
  ['2014-01-01', true, 'aceite', null],
  ['2011-05-21', false, 'pendente', 'espera'],
  ['2011-05-20', false, 'pendente', null],
  ['2009-01-01', true, 'pendente', 'espera'],
  ['2009-01-01', false, undefined, null],
] as const)('born %s, held back %s, asked: %s → %s', (nascimento, retido, status, falta) => {
  expect(autorizacaoEmFalta({ retido, status, nascimento }, HOJE)).toBe(falta);
});

test('an answer about the photo alone also says who answers, and an earlier one where the server tells it', () => {
  const consentimento = { status: 'pendente', ranking_status: 'nenhum', allow_ranking: false };
  expect(assente(consentimento)).toBeNull();
  expect(assente({ ...consentimento, ranking_status: 'recusado' })).toBe('guardian');
  expect(assente({ ...consentimento, settled: 'birth_date' })).toBe('birth_date');
});
