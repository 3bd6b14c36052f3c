import { expect, test } from 'vitest';
import { suavizar } from './suavizar';

test('a marker glides after its hand, hides while it is in doubt, and returns straight to it', () => {
  const primeiro = suavizar(undefined, { x: 0, y: 1, score: 1 });
  const segundo = suavizar(primeiro, { x: 1, y: 0, score: 0.4 });
  const duvida = suavizar(segundo, { x: 1, y: 0, score: 0.39 });
  const volta = suavizar(duvida, { x: 0.1, y: 0.2, score: 1 });
  expect([primeiro, segundo, duvida, volta]).toEqual([
    { x: 0, y: 1 },
    { x: 0.6, y: 0.4 },
    undefined,
    { x: 0.1, y: 0.2 },
  ]);
});
