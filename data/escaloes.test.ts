import { afterEach, expect, test, vi } from 'vitest';
import {
  ageAtSeason,
  escalaoDaIdade,
  escalaoDoNascimento,
  escalaoMaisNovo,
  faseFor,
  groupByEscalao,
  serveAoEscalao,
} from './escaloes';

afterEach(() => vi.unstubAllEnvs());

test('groups by age, and phases by group', () => {
  const idades = [-1, 4, 5, 12, 13, 18, 19, 22, 23, Number.NaN];
  const grupos = ['Sub-5', 'Sub-5', 'Sub-7', 'Sub-13', 'Sub-15', 'Sub-19', 'Sub-23', 'Sub-23', 'Sénior', 'Sénior'];
  expect(idades.map(escalaoDaIdade)).toEqual(grupos);
  expect(['Sub-11', 'Sub-13', 'Sub-17', 'Sub-19', 'x'].map(faseFor)).toEqual([
    'iniciacao',
    'formacao',
    'formacao',
    'rendimento',
    'rendimento',
  ]);
});

test('a birth on 1 January counts for its own year, everywhere', () => {
  vi.stubEnv('TZ', 'America/Sao_Paulo');
  expect(ageAtSeason('2012-01-01', new Date(2025, 6, 31))).toBe(12);
  expect(ageAtSeason('2012-01-01', new Date(2025, 7, 1))).toBe(13);
  expect([escalaoDoNascimento(''), escalaoDoNascimento('ontem')]).toEqual([null, null]);
});

test('which group an exercise serves, the youngest of a list, athletes by group', () => {
  const ate13 = { escalaoMax: 'Sub-13' };
  expect(['Sub-9', 'Sub-13', 'Sub-15', null].map((e) => serveAoEscalao(ate13, e))).toEqual([true, true, false, true]);
  expect([escalaoMaisNovo(['Sénior', '', 'Sub-11', 'Juniores']), escalaoMaisNovo([])]).toEqual(['Sub-11', null]);
  const atletas = [
    ['Rui', 'Sub-9'],
    ['Zé', ''],
    ['Eva', 'Sénior'],
    ['Ária', 'Sub-9'],
  ].map(([nome = '', escalao = '']) => ({ nome, escalao }));
  expect(groupByEscalao(atletas).map((g) => [g.escalao, ...g.atletas.map((a) => a.nome)])).toEqual([
    ['Sub-9', 'Ária', 'Rui'],
    ['Sénior', 'Eva'],
    ['', 'Zé'],
  ]);
});
