import { expect, test } from 'vitest';
import { nomesDistintos } from './nomesDistintos';

test('of two children with one name each has the day of birth behind it, and nobody else', () => {
  const atletas = [
    { id: 'a', nome: 'João Silva', dataNascimento: '2014-03-09' },
    { id: 'b', nome: 'joão silva ', dataNascimento: '2015-11-20' },
    { id: 'c', nome: 'João Silvano', dataNascimento: '2014-03-09' },
    { id: null, nome: 'João Silva' },
  ];
  expect(atletas.map(nomesDistintos(atletas))).toEqual([
    'João Silva · 09/03/2014',
    'joão silva  · 20/11/2015',
    'João Silvano',
    'João Silva',
  ]);
});
