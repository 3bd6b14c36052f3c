/*
 * Checks the two texts of a shared session, the line of when and where and the list of exercises,
 * above all what is left out when a value is null, zero or missing.
 */
import { expect, test } from 'vitest';
import { exerciciosDe, quandoEOnde } from './resumo';

const minutos = (n: number) => `${n} min`;

test.each([
  [{ hora: '18:30:00', duracaoMin: 90, local: 'Campo 2' }, '05/03/2026 · 18:30 · 90 min · Campo 2'],
  [{ hora: null, duracaoMin: 0, local: null }, '05/03/2026'],
])('a session with %j reads %s', (resto, linha) => {
  expect(quandoEOnde({ date: '2026-03-05', ...resto }, minutos)).toBe(linha);
});

test('exercises are numbered by their place, with what is known of each', () => {
  const nada = { fase: null, sets: null, durationSec: null };
  const itens = [
    { ...nada, id: 'c', ordem: 30, exerciseNome: 'Remates', fase: 4 },
    { id: 'b', ordem: 10, exerciseNome: 'Escada', fase: 0, sets: 4, durationSec: 150 },
    { ...nada, id: 'a' },
  ];
  // An item without `ordem` counts as 0 and comes first. Phase 0 is a real phase, while 4 is
  // beyond the list and leaves no text; 150 s are 2.5 minutes, which round to 3.
  const linhas = exerciciosDe({ itens, fases: [{ nome: 'Aquecimento', minutos: 10 }] }, minutos);
  expect(linhas.map(({ titulo, detalhe }) => [titulo, detalhe])).toEqual([
    ['1. —', ''],
    ['2. Escada', 'Aquecimento · 4× · 3 min'],
    ['3. Remates', ''],
  ]);
});
