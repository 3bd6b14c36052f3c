/*
 * Checks the pure functions behind attaching: which months are asked for, which sessions are
 * offered, how they are written and what is sent. Days are fixed strings, so the real date plays
 * no part.
 */
import { expect, test } from 'vitest';
import { itemAAnexar } from './itemAAnexar';
import { esteMesEOSeguinte, quandoE, sessoesOferecidas } from './sessoesOferecidas';

const sessao = (id: string, data: string, nome: string | null = null) => ({ id, data, nome, hora: null });

// The end of January must not skip February, and December must carry into the next year.
test.each([
  ['2027-01-31', '2027-02'],
  ['2026-12-01', '2027-01'],
])('the month after %s is %s', (hoje, seguinte) => {
  expect(esteMesEOSeguinte(hoje)).toEqual([hoje.slice(0, 7), seguinte]);
});

test("sessions are offered from today on, once each, by date and then in the calendar's order", () => {
  const calendario = [
    sessao('ontem', '2027-03-09'),
    sessao('z', '2027-03-20', 'antes'),
    sessao('hoje', '2027-03-10'),
    sessao('a', '2027-03-20'),
    sessao('z', '2027-03-20', 'depois'),
  ];
  // The repeated id `z` keeps its first place but its last data, so "depois" comes before `a`,
  // which has the same date.
  expect(sessoesOferecidas(calendario, '2027-03-10').map(({ id, nome }) => nome ?? id)).toEqual([
    'hoje',
    'depois',
    'a',
  ]);
});

test('a session says its weekday, its day and, if it has one, its time', () => {
  expect(quandoE({ ...sessao('a', '2027-03-01'), hora: '18:30:00' })).toMatch(/^seg.* 01\/03 · 18:30$/);
  expect(quandoE(sessao('a', '2027-03-07'))).toMatch(/^dom.* 07\/03$/);
});

test('an item carries only what the phone knows of the exercise', () => {
  // `toStrictEqual` also refuses keys that are present but undefined. Phase 0 must survive, though
  // it is falsy.
  expect(itemAAnexar('x', undefined, null, 0)).toStrictEqual({ exerciseId: 'x', exerciseNome: 'Exercício', fase: 0 });
  expect(itemAAnexar('x', undefined, { nome: 'Pega', categoria: 'tecnica', duracaoMin: 12 }, null)).toStrictEqual({
    exerciseId: 'x',
    exerciseNome: 'Pega',
    exerciseCategoria: 'tecnica',
    fase: null,
    durationSec: 720,
  });
});
