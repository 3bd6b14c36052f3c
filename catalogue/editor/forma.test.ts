import { expect, test } from 'vitest';
import type { Exercicio } from '@/data/tipos';
import { aGuardar, copiar, formaDe, setDuracao, setEscalao } from './forma';

test.each([
  ['Sub-19', 'Sub-19', 'escalaoMin', 1, 'Sub-23', 'Sub-23'],
  ['Sub-23', 'Sub-23', 'escalaoMax', -1, 'Sub-19', 'Sub-19'],
  ['Sub-13', 'Sénior', 'escalaoMax', 1, 'Sub-13', 'Sénior'],
  ['Sub-5', 'Sub-9', 'escalaoMin', -1, 'Sub-5', 'Sub-9'],
  ['Veteranos', 'Sub-9', 'escalaoMin', 1, 'Sub-5', 'Sub-9'],
] as const)('the ages %s to %s, %s by %i: %s to %s', (min, max, ponta, passo, novoMin, novoMax) => {
  const forma = { ...formaDe(null), escalaoMin: min, escalaoMax: max };
  const depois = { ...forma, ...setEscalao(forma, ponta, passo) };
  expect([depois.escalaoMin, depois.escalaoMax]).toEqual([novoMin, novoMax]);
});

test('where another phone has moved the other end past the one that is saved, it follows', () => {
  const forma = { ...formaDe(null), escalaoMin: 'Sub-15', escalaoMax: 'Sub-9' };
  expect(aGuardar(forma, { escalaoMin: 'Sub-15' })).toEqual({ escalaoMin: 'Sub-15', escalaoMax: 'Sub-15' });
  expect(aGuardar(forma, { nome: 'O meu' })).toEqual({ nome: 'O meu' });
});

test.each([
  ['campo', 'tecnica_campo'],
  ['gr', 'tecnica'],
  ['ambos', 'tecnica'],
] as const)('a new exercise for %s begins in the category %s, also as it is stored', (paraQuem, categoria) => {
  expect([formaDe(null, paraQuem).categoria, copiar(null, {}, paraQuem).categoria]).toEqual([categoria, categoria]);
});

test('a duration stays between 1 and 120 minutes', () => {
  const com = (duracaoMin: number) => ({ ...formaDe(null), duracaoMin });
  expect(setDuracao(com(1), -1).duracaoMin).toBe(1);
  expect(setDuracao(com(120), 1).duracaoMin).toBe(120);
});

test('in the form each label begins a line; what is stored is what stood there, until somebody changes it', () => {
  const descricao = 'Gritam «já!» Regras: 2 contra 2. Pontos-chave (ataque): abrir. Variante: 3 m. Os outros: ver.';
  const exercicio = { id: 'base-tc-9', categoria: 'tecnica_campo', descricao } as Exercicio;
  const forma = formaDe(exercicio);
  expect(forma.descricao.split('\n')).toEqual([
    'Gritam «já!»',
    'Regras: 2 contra 2.',
    'Pontos-chave (ataque): abrir.',
    'Variante: 3 m. Os outros: ver.',
  ]);
  expect(copiar(exercicio, { nome: 'O meu' })).toMatchObject({ nome: 'O meu', descricao });

  const mudada = `${forma.descricao} E parar.`;
  expect(copiar(exercicio, { descricao: mudada }).descricao).toBe(mudada);
  expect(formaDe({ ...exercicio, descricao: mudada }).descricao).toBe(mudada);
});
