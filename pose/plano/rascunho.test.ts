import { expect, test } from 'vitest';
import { escolherAquecimento, montarRascunho } from './rascunho';

const CATEGORIAS: Record<string, string> = {
  prv: 'preventivo',
  pli: 'pliometria',
  for: 'forca',
  tec: 'tecnica',
  mob: 'mobilidade',
  agi: 'agilidade',
};
const NO_TELEFONE = new Map(
  Object.entries(CATEGORIAS).flatMap(([sigla, categoria]) => [1, 2, 3].map((n) => [sigla + n, { categoria }] as const)),
);
const aceite = (ids: string, confiancaOrd: 1 | 2 | 3, sensivel = false) => ({
  exercicioIds: ids.split(' '),
  confiancaOrd,
  sensivel,
});

test.each([
  [
    'too many are spread over the categories',
    [aceite('prv1 prv2 pli1', 3, true), aceite('for1 for2 tec1 prv3', 2), aceite('tec2 mob1 agi1', 1)],
    'tec1 agi1 pli1 for1 prv1 prv2 prv3 mob1',
  ],
  [
    'two of a sensitive fault get in before surer ones',
    [aceite('tec1 tec2 tec3 for1 for2 for3 prv1 prv2', 3), aceite('prv3 mob1 mob2', 1, true)],
    'tec1 tec2 for1 for2 prv1 prv2 mob1 mob2',
  ],
  [
    'one named twice counts once, at its best',
    [aceite('for3', 3), aceite('for2', 1, true), aceite('for1 for2 for3 ausente', 1)],
    'for3 for2 for1',
  ],
  ['a referral names none', [{ sensivel: true }], ''],
])('exercises: %s', (_, aceites, ids) => {
  expect(montarRascunho(aceites, NO_TELEFONE).join(' ')).toBe(ids);
});

test('warm-ups fit the age group, those of its phase first', () => {
  const comum = { categoria: 'aquecimento', subcategoria: null, fase: 'iniciacao', escalaoMin: 'Sub-9' };
  const exercicios = [
    { nome: 'A', categoria: 'forca' },
    { nome: 'A calma', subcategoria: 'Retorno à calma' },
    { nome: 'A dos grandes', escalaoMin: 'Sub-13' },
    { nome: 'Bola', fase: 'formacao' },
    { nome: 'Ângulos', fase: 'formacao' },
    { nome: 'Zigue-zague' },
  ].map((e) => ({ id: e.nome, escalaoMax: 'Sub-15', ...comum, ...e }));
  expect(escolherAquecimento(exercicios, 'Sub-9', 'iniciacao')).toEqual(['Zigue-zague', 'Ângulos']);
  expect(escolherAquecimento(exercicios, 'Sub-17', 'formacao')).toEqual([]);
  expect(escolherAquecimento(exercicios, null, 'formacao')).toEqual([]);
});
