/*
 * Each row lays its changes over one tap that would go forward, and expects both the step to show
 * and whether playback stops.
 */
import { expect, test } from 'vitest';
import { toqueEmApresentar } from './toqueEmApresentar';

/**
 * Exactly half of 400 counts as the right half, so step index 1 goes to 2.
 */
const TOQUE = { x: 200, largura: 400, atual: 1, total: 4, arrastou: false, doisDedos: false, aReproduzir: false };

test.each([
  [{}, 2, false],
  [{ x: 199 }, 0, false],
  [{ atual: 3 }, null, false],
  [{ atual: 0, x: 10 }, null, false],
  [{ atual: 0, total: 1 }, null, false],
  [{ arrastou: true }, null, false],
  [{ doisDedos: true }, null, false],
  [{ largura: 0 }, null, false],
  [{ aReproduzir: true }, null, true],
  [{ aReproduzir: true, arrastou: true }, null, false],
])('a touch in the middle of step 2 of 4, but %o', (toque, destino, pararReproducao) => {
  expect(toqueEmApresentar({ ...TOQUE, ...toque })).toEqual({ destino, pararReproducao });
});
