import { expect, test } from 'vitest';
import { filtrarExercicios } from './filtrarExercicios';
import {
  addExercicio,
  comIds,
  mesmoPlano,
  moveItem,
  type Passo,
  PLANO_NOVO,
  removeItem,
  setEscalao,
  setForma,
  setParam,
  updateItem,
} from './rascunho';

const depoisDe = (...passos: Passo[]) => passos.reduce((rascunho, passo) => passo(rascunho), PLANO_NOVO);
/** The same exercise three times. */
const TRES = ['a', 'b', 'c'].map((chave) => addExercicio({ id: 'agachamento', duracaoMin: 5 }, chave));

test.each<[string, Passo, string]>([
  ['the first up', moveItem(0, -1), 'abc'],
  ['the last down', moveItem(2, 1), 'abc'],
  ['the second up', moveItem(1, -1), 'bac'],
  ['the second down', moveItem(1, 1), 'acb'],
  ['the second out', removeItem(1), 'ac'],
])('%s', (_, passo, ordem) => {
  expect(depoisDe(...TRES, passo).itens.map(({ chave }) => chave)).toEqual([...ordem]);
});

test.each<[string, 1 | -1, string]>([
  ['Sub-15', 1, 'Sub-17'],
  ['Sub-5', -1, 'Sub-5'],
  ['Sénior', 1, 'Sénior'],
  ['Veteranos', 1, 'Sub-5'],
  ['Veteranos', -1, 'Sub-5'],
])('from %s a step of %i leads to %s', (escalao, delta, esperado) => {
  expect(depoisDe(setForma({ escalao }), setEscalao(delta)).forma.escalao).toBe(esperado);
});

test('an emptied parameter goes, a zero stays, and so do those without a field', () => {
  const params = { paramsVersion: 1, nivel: 'intermedio', reps: 8, tempo: '3-1-1' };
  const passos = [setParam(0, 'reps', null), setParam(0, 'tempo', ''), setParam(0, 'weightKg', 0)];
  const { itens } = depoisDe(...TRES, updateItem(0, { params }), ...passos);
  expect(itens[0]?.params).toStrictEqual({ paramsVersion: 1, nivel: 'intermedio', weightKg: 0 });
});

test('the ids of a save find their items, whatever was edited while it ran', () => {
  const ids = new Map([
    ['a', 'id-a'],
    ['b', 'id-b'],
  ]);
  const { id, itens } = depoisDe(...TRES, removeItem(0), moveItem(0, 1), updateItem(1, { sets: 4 }), comIds('p', ids));
  expect(id).toBe('p');
  expect(itens).toMatchObject([{ id: undefined }, { id: 'id-b', sets: 4 }]);
});

test('a plan counts as changed by what it says, not by the ids that a save gives', () => {
  const escrito = depoisDe(...TRES);
  const muda = (passo: Passo) => !mesmoPlano(escrito, passo(escrito));
  const passos = [comIds('p', new Map([['a', 'id-a']])), setForma({ nome: 'Terça' }), moveItem(0, 1), removeItem(2)];
  expect([...passos, updateItem(0, { sets: 1 })].map(muda)).toEqual([false, true, false, true, true]);
});

test.each([
  ['Sub-17', '', ['Salto de seniores']],
  ['Sub-15', ' SALTO ', ['Salto de pequenos', 'Salto de seniores']],
  ['Sub-15', 'peque', ['Salto de pequenos']],
])('the picker for %s finds by "%s"', (escalao, procura, nomes) => {
  const exercicios = [
    { nome: 'Salto de pequenos', escalaoMin: 'Sub-7', escalaoMax: 'Sub-15' },
    { nome: 'Salto de seniores', escalaoMin: 'Sénior', escalaoMax: 'Sénior' },
  ];
  expect(filtrarExercicios(exercicios, escalao, procura).map(({ nome }) => nome)).toEqual(nomes);
});
