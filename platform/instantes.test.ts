/*
 * Runs the phone's own appearance timing on fake frames, showing both the second frame's instant
 * and the cap.
 */
import { expect, test, vi } from 'vitest';
import { aoAparecer } from './instantes.ts';

test.each([
  ['at the beginning of the frame after the one that draws it', 8, 16],
  ['within two refreshes, however late a busy app hears of its frames', 60, 33],
])('on a phone a text appears %s', (_, frameMs, esperado) => {
  vi.useFakeTimers({ now: 0 });
  vi.stubGlobal('requestAnimationFrame', (contar: (instante: number) => void) =>
    setTimeout(() => contar(performance.now()), frameMs),
  );
  const contar = vi.fn();
  aoAparecer(null, contar);
  vi.advanceTimersByTime(500);
  // Frames 8 ms apart put the second at 16; frames 60 ms apart put it at 120, so the cap of 33.3
  // wins.
  expect(contar.mock.calls.map(([instante]) => Math.floor(instante))).toEqual([esperado]);
});
