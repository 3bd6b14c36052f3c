import { expect, test } from 'vitest';
import type { SessionInstance } from '@/data/tipos';
import { atletaDaAnalise, manterLugares } from './plantel';

const plantel = (ids: string) => [...ids].map((id) => ({ id, nome: id }));

test('a squad that is refreshed keeps its places; newcomers stand last', () => {
  expect(manterLugares(plantel('DBE'), plantel('ABCD'))).toEqual(plantel('DBAC'));
});

test.each<[Partial<SessionInstance>, string, string | undefined]>([
  [{ targetType: 'athlete', targetRef: 'T', presencas: ['B'] }, 'AB', 'T'],
  [{ targetType: 'athlete', targetRef: null }, 'AB', undefined],
  [{ targetRef: '7', presencas: ['B'] }, 'AB', 'B'],
  [{}, 'AB', 'A'],
  [{}, '', undefined],
])('the analysis of %j, among "%s", is of %s', (sessao, ids, de) => {
  expect(atletaDaAnalise({ targetType: 'group', presencas: [], ...sessao } as SessionInstance, plantel(ids))).toBe(de);
});
