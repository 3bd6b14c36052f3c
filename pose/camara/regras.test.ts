import { expect, test } from 'vitest';
import { avaliarEnquadramento } from './enquadramento';
import type { PoseFrame } from './PoseChannel';
import { confidentPoints } from './pontos';
import { gridNxM, scoreHit, zoneAt } from './zonas';

const p = (x: number, y: number, score = 1) => ({ x, y, score });
const corpo = (x: number, ombro: number, anca: number): PoseFrame => ({
  leftShoulder: p(x, ombro),
  rightHip: p(x, anca),
});

test('a hand is trusted from 0.4 on, and a wrist never stands in for a fingertip', () => {
  const frame = { leftWrist: p(0.1, 0, 0.39), rightWrist: p(0.9, 0, 0.4) };
  expect(confidentPoints(frame, 'wrist')).toEqual([frame.rightWrist]);
  expect(confidentPoints(frame, 'hand')).toEqual([]);
  expect(confidentPoints({ rightIndex: p(1, 1), leftIndex: p(0, 0) }, 'hand')).toEqual([p(0, 0), p(1, 1)]);
});

test.each<[string, PoseFrame | undefined, string, string]>([
  ['no frame', undefined, 'sem-pessoa', 'Não te vejo'],
  ['an unsure hip', { leftShoulder: p(0.5, 0.2), leftHip: p(0.5, 0.6, 0.39) }, 'sem-pessoa', 'corpo todo'],
  ['one shoulder and the other hip', corpo(0.5, 0.2, 0.6), 'ok', 'Bem enquadrado'],
  ['too close and off centre', corpo(0.1, 0.1, 0.9), 'afasta', 'muito perto'],
  ['the largest span at the left bound', corpo(0.3, 0, 0.68), 'ok', 'Bem enquadrado'],
  ['the smallest span at the right bound', corpo(0.7, 0, 0.28), 'ok', 'Bem enquadrado'],
  ['too far', corpo(0.5, 0.4, 0.6), 'aproxima', 'longe'],
  ['the nose adds to the span, not to the centre', { ...corpo(0.65, 0.4, 0.6), nose: p(1, 0.3) }, 'ok', 'Bem'],
  ['off centre', corpo(0.71, 0.2, 0.6), 'centra', 'ao centro'],
  ['the head at the top', { ...corpo(0.5, 0.2, 0.6), nose: p(0.5, 0.04) }, 'afasta', 'cabeça'],
  ['an unsure head at the top', { ...corpo(0.5, 0.2, 0.6), nose: p(0.5, 0.04, 0.3) }, 'ok', 'Bem enquadrado'],
])('framing: %s', (_, frame, estado, dica) => {
  expect(avaliarEnquadramento(frame)).toEqual({ estado, dica: expect.stringContaining(dica), ok: estado === 'ok' });
});

test.each([
  [0.5, 0.5, 'r1c0'],
  [0.6, 1 / 3, 'r0c1'],
  [0.1, 0.7, 'r2c0'],
  [1, 1, 'r2c1'],
  [1.01, 0.5, undefined],
  [0.5, -0.01, undefined],
])('in three rows of two, (%f, %f) lies in %s', (x, y, id) => {
  expect(zoneAt({ x, y }, gridNxM(3, 2))?.id).toBe(id);
});

test('a green is worth more the sooner it is hit; a red always costs the same', () => {
  expect([-1, 0, 0.25, 0.5, 1, 2].map((f) => scoreHit('green', f))).toEqual([150, 150, 138, 125, 100, 100]);
  expect([0, 1].map((f) => scoreHit('red', f))).toEqual([-75, -75]);
});
