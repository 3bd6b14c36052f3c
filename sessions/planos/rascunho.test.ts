/*
 * Checks how a plan's draft is edited, compared with what another phone has stored, and read back
 * from its older form. Steps are plain functions from a plan to its changed fields, so a test
 * builds a plan by running a few of them over the empty one. The dispute tests run two such series
 * over the same base, one for each phone, and look at which fields are left for the coach to
 * decide. The last test is about the search of the exercise picker.
 */
import { expect, test } from 'vitest';
import { tocar } from '@/shell/useFormulario';
import { distinguir } from './distinguir';
import { filtrarExercicios } from './filtrarExercicios';
import {
  addExercicio,
  disputados,
  lerEscritos,
  moveItem,
  type Passo,
  PLANO_NOVO,
  type PlanoEditado,
  removeItem,
  setEscalao,
  setParam,
  updateItem,
} from './rascunho';

function aplicar(de: PlanoEditado, passos: readonly Passo[]): PlanoEditado {
  let plano = de;
  // Each step sees the plan the one before it left. A step that returns an empty object changes
  // nothing.
  for (const passo of passos) plano = { ...plano, ...passo(plano) };
  return plano;
}
const depoisDe = (...passos: Passo[]) => aplicar(PLANO_NOVO, passos);

/** The same exercise three times. */
const TRES = ['a', 'b', 'c'].map((chave) => addExercicio({ id: 'agachamento', duracaoMin: 5 }, chave));

// Moving past either end finds no neighbour, so the step returns no change and the order stays.
test.each<[string, Passo, string]>([
  ['the first up', moveItem(0, -1), 'abc'],
  ['the last down', moveItem(2, 1), 'abc'],
  ['the second up', moveItem(1, -1), 'bac'],
  ['the second down', moveItem(1, 1), 'acb'],
  ['the second out', removeItem(1), 'ac'],
])('%s', (_, passo, ordem) => {
  // The exercise is the same in all three items, so only the keys can show which item went where.
  expect(depoisDe(...TRES, passo).itens.map(({ chave }) => chave)).toEqual([...ordem]);
});

// Sub-5 is held by the lower limit of 0, Sénior by falling back to the group it came from.
// Veteranos isn't in the list and lands on the first group in both directions.
test.each<[string, 1 | -1, string]>([
  ['Sub-15', 1, 'Sub-17'],
  ['Sub-5', -1, 'Sub-5'],
  ['Sénior', 1, 'Sénior'],
  ['Veteranos', 1, 'Sub-5'],
  ['Veteranos', -1, 'Sub-5'],
])('from %s a step of %i leads to %s', (escalao, delta, esperado) => {
  expect(depoisDe(() => ({ escalao }), setEscalao(delta)).escalao).toBe(esperado);
});

test('an emptied parameter goes, a zero stays, and so do those without a field', () => {
  const params = { paramsVersion: 1, nivel: 'intermedio', reps: 8, tempo: '3-1-1' };
  const passos = [setParam(0, 'reps', null), setParam(0, 'tempo', ''), setParam(0, 'weightKg', 0)];
  const { itens } = depoisDe(...TRES, updateItem(0, { params }), ...passos);
  // The strict comparison matters: toEqual would also accept a key left behind with the value
  // undefined.
  expect(itens[0]?.params).toStrictEqual({ paramsVersion: 1, nivel: 'intermedio', weightKg: 0 });
});

const BASE = depoisDe(...TRES);
const juntar = (id: string) => addExercicio({ id, duracaoMin: 5 }, id);
const series = (sets: number) => updateItem(1, { sets });

/** What she typed, what another phone has stored meanwhile, and how the question names the two where one is needed. */
test.each<[string, Passo[], Passo[], [string, string] | null]>([
  ['her list alone', [juntar('queda')], [() => ({ nome: 'Terça' })], null],
  ['her name, another’s list', [() => ({ nome: 'Terça' })], [juntar('queda')], null],
  [
    'the same twice, under other ids',
    [series(4)],
    [series(4), ({ itens }) => ({ itens: itens.map((i) => ({ ...i, chave: 'x' })) })],
    null,
  ],
  ['more and fewer', [juntar('queda')], [removeItem(0)], ['4 exercícios', '2 exercícios']],
  ['as many', [juntar('queda')], [juntar('coifa')], ['4 · queda', '4 · coifa']],
  ['another order', [juntar('queda'), moveItem(3, -1)], [juntar('queda')], ['3 · queda', '3 · agachamento']],
  ['a figure', [series(4)], [series(5)], ['agachamento · Séries 4', 'agachamento · Séries 5']],
  [
    'a note',
    [updateItem(0, { notes: 'Devagar' })],
    [series(5)],
    ['agachamento · «Devagar»', 'agachamento · sem notas'],
  ],
])('two phones: %s', (_, escreve, outro, pergunta) => {
  const [aqui, guardado] = [aplicar(BASE, escreve), aplicar(BASE, outro)];
  // The typed list is in dispute only where the stored one equals neither it nor BASE.
  const disputa = disputados(tocar({}, BASE, aqui), guardado);
  expect(Object.keys(disputa)).toEqual(pergunta ? ['itens'] : []);
  if (pergunta) expect(distinguir(aqui, guardado, (id) => id)).toEqual(pergunta);
});

test('a draft of an earlier version, which didn’t note over what it was typed, asks wherever it differs', () => {
  const { itens, ...forma } = BASE;
  const rascunho = { id: 'p', forma: { ...forma, nome: 'Terça' }, itens };
  const guardado = { ...BASE, nome: 'Quinta' };
  // Only the name is asked about: the other fields have no `de` either, but equal what is stored.
  expect(disputados(lerEscritos(rascunho) ?? {}, guardado)).toEqual({ nome: 'Quinta' });
  expect(lerEscritos({ ...rascunho, id: null })).toMatchObject({ nome: { de: '', para: 'Terça' } });
});

test.each([
  ['Sub-17', '', ['Salto de seniores']],
  ['Sub-15', ' SALTO ', ['Salto de pequenos', 'Salto de seniores']],
  ['Sub-15', 'peque', ['Salto de pequenos']],
])('the picker for %s finds by "%s"', (escalao, procura, nomes) => {
  // The first ends below Sub-17 and drops out there; the second is offered even to Sub-15.
  const exercicios = [
    { nome: 'Salto de pequenos', escalaoMin: 'Sub-7', escalaoMax: 'Sub-15' },
    { nome: 'Salto de seniores', escalaoMin: 'Sénior', escalaoMax: 'Sénior' },
  ];
  expect(filtrarExercicios(exercicios, escalao, procura).map(({ nome }) => nome)).toEqual(nomes);
});
