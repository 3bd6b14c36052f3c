/*
 * Follows an athlete's attendance through the taps that change it, from a session without a
 * register to one whose lists contradict each other or hold an unknown kind of absence.
 */
import { expect, test } from 'vitest';
import { alternarPresenca, estadoDePresenca, proximoEstadoDePresenca, type Registo } from './presencas';

const PLANTEL = ['A', 'X', 'B'];
/**
 * Frozen because tests share it: a step that assigned to its fields would throw. The array inside
 * isn't frozen.
 */
const NOVA: Registo = Object.freeze({ presencas: [], ausencias: null, status: 'planeada' });

test('the first tap writes the rest of the squad, and four go round', () => {
  let sessao = NOVA;
  const passos = [1, 2, 3, 4].map(() => {
    sessao = proximoEstadoDePresenca(sessao, 'X', PLANTEL);
    return [sessao.presencas.join(''), sessao.ausencias];
  });
  expect(passos).toEqual([
    ['AB', { X: 'falta' }],
    ['AB', { X: 'justificada' }],
    ['AB', { X: 'dispensado' }],
    ['ABX', {}],
  ]);
});

// Presence wins over an absence. "lesionado" isn't in the cycle, so its index is -1 and the next
// one 0, "presente".
test.each<[string, Registo, string, string]>([
  ['no register', NOVA, 'presente', 'falta'],
  ['joined after the register', { presencas: ['A'] }, 'falta', 'justificada'],
  ['done with empty lists', { ...NOVA, status: 'realizada' }, 'falta', 'justificada'],
  ['in both lists', { presencas: ['X', 'X'], ausencias: { X: 'dispensado' } }, 'presente', 'falta'],
  ['a kind of another version', { presencas: [], ausencias: { X: 'lesionado' } }, 'lesionado', 'presente'],
])('%s', (_, sessao, antes, depois) => {
  expect(estadoDePresenca(sessao, 'X')).toBe(antes);
  expect(estadoDePresenca(proximoEstadoDePresenca(sessao, 'X', ['X']), 'X')).toBe(depois);
});

test('toggling leaves the absences alone', () => {
  const semX = alternarPresenca(NOVA, 'X', PLANTEL);
  expect(semX).toEqual({ ...NOVA, presencas: ['A', 'B'] });
  // X comes back at the end, not in its place in the squad.
  expect(alternarPresenca(semX, 'X', PLANTEL).presencas).toEqual(['A', 'B', 'X']);
});
