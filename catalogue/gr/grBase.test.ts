import { expect, test } from 'vitest';
import type { Escalao, ExercicioBase, Fase } from '@/data/tipos';
import { categoriasDoCatalogo, subcategoriaOrdem } from '../taxonomia';
import { GR_BASE } from './grBase.dados';

const idade = (escalao: Escalao) => (escalao === 'Sénior' ? 99 : Number(escalao.slice('Sub-'.length)));

const COMECA_EM: Record<Fase, Escalao[]> = {
  iniciacao: ['Sub-7', 'Sub-9', 'Sub-11'],
  formacao: ['Sub-11', 'Sub-13'],
  rendimento: ['Sub-15', 'Sub-17'],
};

const COM_DOSE = ['tecnica', 'agilidade', 'especifico'];

/** Every rule of form and safety that the exercise breaks. */
function faltas(e: ExercicioBase): string[] {
  const frases = e.descricao.split(/(?<=[.!?])\s+/).length;
  const regras = {
    'has a text missing': !e.nome || !e.material || !e.descricao,
    'starts at an age that its phase does not begin with': !COMECA_EM[e.fase].includes(e.escalaoMin),
    'ends before it starts': idade(e.escalaoMax) < idade(e.escalaoMin),
    'lasts too short or too long': !Number.isInteger(e.duracaoMin) || e.duracaoMin < 4 || e.duracaoMin > 20,
    'is too intense': ![1, 2, 3, 4].includes(e.intensidade),
    'cools down too hard': e.subcategoria === 'Retorno à calma' && e.intensidade > 1,
    'says no dose': COM_DOSE.includes(e.categoria) && !/×|séries de/i.test(e.descricao),
    'is not told in one or two whole sentences': frases > 2 || !/^\p{Lu}.*[^.]\.$/u.test(e.descricao),
  };
  return Object.entries(regras).flatMap(([regra, quebrada]) => (quebrada ? `${e.id} ${regra}` : []));
}

test('every exercise keeps the rules of form and safety', () => {
  expect(GR_BASE.flatMap(faltas)).toEqual([]);
});

test('ids are numbered without gaps within their family', () => {
  const familias = { aq: 9, tec: 13, ag: 8, pli: 7, for: 9, esp: 10, prev: 20, mob: 15 };
  const esperados = Object.entries(familias).flatMap(([familia, total]) =>
    Array.from({ length: total }, (_, i) => `base-${familia}-${i + 1}`),
  );
  expect(GR_BASE.map((e) => e.id).sort()).toEqual(esperados.sort());
});

test('a subcategory belongs to one of the categories that goalkeepers have', () => {
  const categorias = new Map(GR_BASE.map((e) => [e.subcategoria, e.categoria]));
  const oferecidas = categoriasDoCatalogo(['gr', 'ambos']).map((c) => c.id);
  const perdidos = GR_BASE.filter(
    (e) =>
      subcategoriaOrdem(e.subcategoria) === 99 ||
      categorias.get(e.subcategoria) !== e.categoria ||
      !oferecidas.includes(e.categoria),
  );
  expect(perdidos).toEqual([]);
});

test('only the drop landing stands twice, with a purpose of its own in each place', () => {
  const repetidos = GR_BASE.filter((e) => GR_BASE.some((outro) => outro !== e && outro.nome === e.nome));
  expect(repetidos.map((e) => e.id)).toEqual(['base-pli-6', 'base-prev-19']);
  expect(new Set(repetidos.map((e) => e.descricao.split(' — ')[0])).size).toBe(1);
  expect(new Set(GR_BASE.map((e) => e.descricao)).size).toBe(GR_BASE.length);
});
