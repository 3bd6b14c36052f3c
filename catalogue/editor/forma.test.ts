import { expect, test } from 'vitest';
import type { Exercicio } from '@/data/tipos';
import { aGuardar, formaDe, setDuracao, setEscalao } from './forma';

test.each([
  ['Sub-19', 'Sub-19', 'escalaoMin', 1, 'Sub-23', 'Sub-23'],
  ['Sub-23', 'Sub-23', 'escalaoMax', -1, 'Sub-19', 'Sub-19'],
  ['Sub-13', 'Sénior', 'escalaoMax', 1, 'Sub-13', 'Sénior'],
  ['Sub-5', 'Sub-9', 'escalaoMin', -1, 'Sub-5', 'Sub-9'],
  ['Veteranos', 'Sub-9', 'escalaoMin', 1, 'Sub-5', 'Sub-9'],
] as const)('the ages %s to %s, %s by %i: %s to %s', (min, max, ponta, passo, novoMin, novoMax) => {
  const depois = setEscalao({ ...formaDe(null), escalaoMin: min, escalaoMax: max }, ponta, passo);
  expect([depois.escalaoMin, depois.escalaoMax]).toEqual([novoMin, novoMax]);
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
  expect(aGuardar({ ...forma, nome: 'O meu' }, exercicio)).toMatchObject({ nome: 'O meu', descricao });

  const mudada = { ...forma, descricao: `${forma.descricao} E parar.` };
  expect(aGuardar(mudada, exercicio)).toEqual(mudada);
  expect(formaDe({ ...exercicio, descricao: mudada.descricao }).descricao).toBe(mudada.descricao);
});
