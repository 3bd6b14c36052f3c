/*
 * Runs the gesture sorter together with the moving view, on a canvas that draws immediately and
 * with a clock that the tests turn by hand. Touches go in as lists of columns; the tests then read
 * which one-finger calls came out, how many frames were drawn and how far the view is zoomed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { modDims } from '@/catalogue/diagrama';
import { frameNoEcra, MARGENS_AO_ALTO } from './enquadramento';
import type { Frame } from './frame';
import { criarGestos } from './gestos';
import { criarVistaEmMovimento, REPOUSO_MS } from './vistaEmMovimento';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const TAMANHO = { largura: 390, altura: 560 };
const AJUSTADO = frameNoEcra({ dims: modDims('f11'), template: 'area', margens: MARGENS_AO_ALTO, ...TAMANHO });

/** A canvas that draws at once what it is asked to. Fingers are given by their column. */
function tela() {
  const desenhos: Frame[] = [];
  const doDedo: string[] = [];
  // `vista` is used inside its own callback, which works because the callback runs only after the
  // assignment.
  const vista = criarVistaEmMovimento({ frame: AJUSTADO, ...TAMANHO }, (frame) => {
    desenhos.push(frame);
    vista.mostra({ frame, ...TAMANHO }, true);
  });
  const anotar = (nome: string) => () => void doDedo.push(nome);
  const umDedo = {
    pousar: anotar('pousar'),
    mover: anotar('mover'),
    levantar: anotar('levantar'),
    cancelar: anotar('cancelar'),
  };
  const gestos = criarGestos(() => ({ umDedo, vista: vista.gestos }));
  return {
    ...gestos,
    vista,
    desenhos,
    doDedo,
    // All fingers share one row, so their distance is simply the difference of their columns.
    dedos: (...colunas: number[]) => gestos.tocar(colunas.map((x) => ({ x, y: 300 }))),
    largar: () => gestos.levantar({ x: 0, y: 0 }),
    // A view that is ahead of the drawing counts first, then the last frame drawn, then the fitted
    // one.
    zoom: () => (vista.adiantado() ?? desenhos.at(-1) ?? AJUSTADO).plan.s / AJUSTADO.plan.s,
  };
}

test('one finger moves no view, and a cancelled touch is no lift', () => {
  const t = tela();
  t.dedos(100);
  t.dedos(200);
  t.largar();
  t.dedos(100);
  // An empty list does nothing; the touch ends only with the `cancelar` that follows.
  t.dedos();
  t.cancelar();
  expect(t.doDedo).toEqual(['pousar', 'mover', 'levantar', 'pousar', 'cancelar']);
  expect([t.desenhos, t.vista.adiantado()]).toEqual([[], undefined]);
});

test('fingers that land and lift one after the other only zoom, and one put down again makes no jump', () => {
  const t = tela();
  t.dedos(150);
  t.dedos(150, 200);
  // The distance goes from 50 to 100, a factor of 2. Later 300 shrinks to 150, which brings the
  // zoom back to 1.
  t.dedos(125, 225);
  t.dedos(125);
  t.dedos(60);
  t.dedos(60, 360);
  t.dedos(60, 360);
  expect(t.zoom()).toBeCloseTo(2);
  t.dedos(135, 285);
  t.dedos(285);
  t.largar();
  expect(t.zoom()).toBeCloseTo(1);
  expect(t.doDedo).toEqual(['pousar', 'cancelar']);
  t.dedos(10);
  expect(t.doDedo.at(-1)).toBe('pousar');
});

test('two fingers on one spot change nothing', () => {
  const t = tela();
  // Half a point apart is below the least distance of 1; otherwise the next move would zoom by 200
  // / 0.5 = 400.
  t.dedos(100, 100.5);
  t.dedos(50, 250);
  expect(t.zoom()).toBe(1);
});

test('a pinch is drawn anew only when the fingers rest, when an edge would show, and when they lift', () => {
  const t = tela();
  t.dedos(150, 250);
  // No fake time passes in this loop, so the rest timer cannot run out.
  for (let d = 1; d <= 50; d++) t.dedos(150 - d, 250 + d);
  expect(t.desenhos).toHaveLength(0);
  vi.advanceTimersByTime(REPOUSO_MS);
  expect(t.desenhos).toHaveLength(1);
  t.dedos(200, 400);
  expect(t.desenhos).toHaveLength(1);
  t.dedos(220, 420);
  expect(t.desenhos).toHaveLength(2);
  t.dedos(221, 421);
  t.largar();
  expect([t.desenhos.length, t.vista.adiantado()]).toEqual([3, undefined]);
});

test('turns of the wheel add up, and a refit is not undone by one still to be drawn', () => {
  const t = tela();
  t.rato.roda(1.5, { x: 100, y: 100 });
  // The second turn starts from the view already at 1.5, hence 1.5 × 2 = 3.
  t.rato.roda(2, { x: 200, y: 100 });
  expect(t.zoom()).toBeCloseTo(3);
  t.vista.mostra({ frame: AJUSTADO, ...TAMANHO }, false);
  // Lets the timers left by the wheel run out, to show that they bring no zoom back.
  vi.runAllTimers();
  expect(t.zoom()).toBe(1);
});
