import { expect, test } from 'vitest';
import { addDays } from '@/data/dias';
import { conquistasDe } from './conquistas';
import { type Atividade, habitoDe, minutosComBola, nivelDe } from './regras';

// The clocks went forward two days before.
const HOJE = '2025-04-01';
const em = (dias: number, tipo: Atividade['tipo'] = 'drill', minutos = 0) => ({
  dia: addDays(HOJE, dias),
  tipo,
  minutos,
});
const seguidos = (quantos: number, ate: number) => Array.from({ length: quantos }, (_, i) => em(ate - i));

test.each([
  [-5, 1, 0, 0, 60, 0],
  [59, 1, 59, 0, 60, 59 / 60],
  [60, 2, 60, 60, 180, 0],
  [179.9, 2, 179, 60, 180, 119 / 120],
  [3999, 10, 3999, 3100, 4000, 899 / 900],
  [4000, 11, 4000, 4000, 5000, 0],
  [5500, 12, 5500, 5000, 6000, 0.5],
  [12_345, 19, 12_345, 12_000, 13_000, 0.345],
])('%d minutes are level %d', (comBola, nivel, minutos, deste, proximo, progresso) => {
  expect(nivelDe(comBola)).toEqual({ nivel, minutos, deste, proximo, progresso });
});

test('minutes count whatever their day, and never take away', () => {
  expect(minutosComBola([em(3, 'jogo', 40), em(-900, 'rotina', 12), em(0, 'jogo', -30)])).toBe(52);
});

test.each([
  ['nothing', [], 0, 0, false],
  ['a run that today can still lengthen', [-2, -1, -1], 2, 2, false],
  ['a gap yesterday', [0, -2], 1, 1, true],
  ['a run that ended the day before yesterday', [-2, -4, -3], 0, 3, false],
  ['days still to come', [2, 1, 0], 1, 1, true],
])('the habit of %s', (_, dias, atual, melhor, hojeFeito) => {
  expect(
    habitoDe(
      dias.map((dia) => em(dia)),
      HOJE,
    ),
  ).toEqual({ atual, melhor, hojeFeito });
});

test.each<[string, Atividade[], string[]]>([
  ['a match without minutes, six days, a long routine', [em(-9, 'jogo'), ...seguidos(6, 0), em(0, 'rotina', 90)], []],
  ['two matches of 59 minutes', [em(-7, 'jogo', 59), em(-14, 'jogo', 59)], ['primeiro-jogo']],
  ['an hour in one match', [em(-7, 'jogo', 60)], ['primeiro-jogo', 'uma-hora-de-jogo']],
  ['a past week', seguidos(7, -40), ['semana-seguida']],
  ['29 days', seguidos(29, 0), ['semana-seguida']],
  ['30 days', seguidos(30, -2), ['semana-seguida', 'mes-seguido']],
  ['nine routines and 999 minutes', Array(9).fill(em(0, 'rotina', 111)), []],
  ['ten routines and 1000 minutes', Array(10).fill(em(0, 'rotina', 100)), ['dez-rotinas', 'mil-minutos']],
])('the achievements of %s', (_, atividades, ganhas) => {
  expect([...conquistasDe(atividades, HOJE)]).toEqual(ganhas);
});
