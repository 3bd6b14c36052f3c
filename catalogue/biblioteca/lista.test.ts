import { expect, test } from 'vitest';
import type { Exercicio } from '@/data/tipos';
import { abreSubcategoria, type Filtros, filtrar, prepararBiblioteca, SEM_FILTROS } from './lista';

const exercicio = (nome: string, categoria: string, subcategoria: string | null, resto: Partial<Exercicio> = {}) =>
  ({ id: nome, nome, categoria, subcategoria, fase: 'formacao', escalaoMax: 'Sénior', ...resto }) as Exercicio;

const BIBLIOTECA = prepararBiblioteca([
  exercicio('Circuito', 'inventada', null),
  exercicio('Força de braços', 'forca', null),
  exercicio('Queda lateral técnica', 'tecnica', 'Quedas e defesas no solo'),
  exercicio('Árvore de pegas', 'tecnica', 'Pega e blocagem', { escalaoMax: 'Sub-13' }),
  exercicio('Bola ao peito', 'tecnica', 'Pega e blocagem', { fase: 'iniciacao' }),
  exercicio('Drible', 'tecnica_campo', 'Condução e drible'),
  exercicio('Saída aos pés', 'especifico', null),
  exercicio('Zona de pega', 'tecnica', 'Pega e blocagem', { oculto: 1 }),
]);
const nomes = (itens: readonly Exercicio[]) => itens.map(({ nome }) => nome);

test('the library goes by category, subcategory and Portuguese name, each subcategory under one heading', () => {
  expect(nomes(BIBLIOTECA)).toEqual([
    'Árvore de pegas',
    'Bola ao peito',
    'Zona de pega',
    'Queda lateral técnica',
    'Força de braços',
    'Saída aos pés',
    'Drible',
    'Circuito',
  ]);
  expect(nomes(BIBLIOTECA.filter((item, i) => abreSubcategoria(item, BIBLIOTECA[i - 1])))).toEqual([
    'Árvore de pegas',
    'Queda lateral técnica',
    'Drible',
  ]);
});

test.each<[string, string, Partial<Filtros>, string[]]>([
  ['a word inside the name, whatever its case and the blanks around it', ' QUEDA ', {}, ['Queda lateral técnica']],
  ['accents count', 'forca', {}, []],
  ['phase', '', { categoria: 'tecnica', fase: 'iniciacao' }, ['Bola ao peito']],
  ['an age group that is past the oldest of an exercise', 'peg', { escalao: 'Sub-15' }, []],
  ['one that is not', 'peg', { escalao: 'Sub-7' }, ['Árvore de pegas']],
  ['a folder', '', { pasta: 1 }, ['Bola ao peito', 'Drible']],
  ['a folder that is gone hides nothing', 'bola', { pasta: 2 }, ['Bola ao peito']],
])('narrows by %s', (_, texto, filtros, ficam) => {
  const pastas = [{ id: 1, nome: 'Terça', exercicios: ['Drible', 'Bola ao peito', 'apagado'] }];
  const achados = filtrar(BIBLIOTECA, texto, { ...SEM_FILTROS, ...filtros }, pastas, (item) => !item.oculto);
  expect(nomes(achados)).toEqual(ficam);
});
