import { expect, test } from 'vitest';
import type { SessionInstance } from '@/data/tipos';
import { atletasDaAnalise, comConvidados, comNome, manterLugares } from './plantel';

const plantel = (ids: string) => [...ids].map((id) => ({ id, nome: id }));

test('a squad that is refreshed keeps its places; newcomers stand last', () => {
  expect(manterLugares(plantel('DBE'), plantel('ABCD'))).toEqual(plantel('DBAC'));
});

test('a guest stands below the squad once marked, and nobody else does', () => {
  const doTime = { atletas: plantel('DB'), substituto: false };
  const sessao = { presencas: ['A', 'B', 'desconhecido'], ausencias: { C: 'falta' } };
  expect(comConvidados(doTime, sessao, plantel('ABCE')).atletas).toEqual(plantel('DBAC'));
});

test.each<[Partial<SessionInstance>, string]>([
  [{ targetType: 'athlete', targetRef: 'T', presencas: ['B'] }, 'T'],
  [{ targetType: 'athlete', targetRef: null }, ''],
  [{ targetRef: '7', presencas: ['B', 'saiu', 'A'] }, 'AB'],
  [{}, 'BC'],
  [{ ausencias: { B: 'falta', C: 'falta' } }, ''],
])('an analysis in %j may be of "%s"', (sessao, de) => {
  const ids = atletasDaAnalise(
    { targetType: 'group', presencas: [], ausencias: {}, ...sessao } as SessionInstance,
    plantel('BC'),
  );
  expect(comNome(ids, plantel('ABCTAB'))).toEqual(plantel(de));
});
