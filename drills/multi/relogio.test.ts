/*
 * Pins down clock arithmetic with clocks that the tests move by hand, so each expected number is
 * exact. The offset between two clocks is checked on bare samples, then through the probing loop,
 * then over a simulated Bluetooth link. The reaction timer is checked apart, in one sequence whose
 * steps build on the state left before.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { criarAnfitriaoBle, criarConvidadoBle } from '@/ble/ligar';
import { criarRadioDeTeste } from '@/ble/radio.apoio';
import { estimateClockSync, runClockSync } from './clockSync';
import { createReactionTimer } from './createReactionTimer';

// Each sample is t0, serverMs, t1, and its offset is serverMs minus the midpoint of t0 and t1. In
// the first row the round trips are 100, 40, 60 and 80, so only 40 and 60 lie within 30 of the
// fastest; their offsets 4000 and 4015 give 4007.5, rounded to 4008.
test.each([
  [
    'the slow probes are left out',
    [
      [1000, 5060, 1100],
      [2000, 6020, 2040],
      [3000, 7045, 3060],
      [4000, 8090, 4080],
    ],
    [4008, 40, 2],
  ],
  [
    '30 ms slower counts, 31 does not',
    [
      [0, 105, 10],
      [0, 220, 40],
      [0, 900, 41],
    ],
    [150, 10, 2],
  ],
  ['halves go up, also below zero', [[0, 0, 5]], [-2, 5, 1]],
])('the estimate: %s', (_, sondas, [offsetMs, rttMs, samplesUsed]) => {
  const amostras = sondas.map(([t0 = 0, serverMs = 0, t1 = 0]) => ({ t0, serverMs, t1 }));
  expect(estimateClockSync(amostras)).toEqual({ offsetMs, rttMs, samplesUsed });
});

test('probes follow each other with pauses that count for none of them, and one failure ends it', async () => {
  let agora = 0;
  const sleep = vi.fn(async (ms: number) => (agora += ms));
  const probe = vi.fn(async () => {
    agora += 20;
    // The server reads its clock halfway through the 20 ms trip, so the offset is exact; a counted
    // pause would make rttMs 80.
    return { serverMs: agora - 10 + 180_000 };
  });
  const estimativa = await runClockSync(probe, 11, { now: () => agora, sleep, interProbeDelayMs: 60 });
  expect(estimativa).toEqual({ offsetMs: 180_000, rttMs: 20, samplesUsed: 11 });
  expect(sleep).toHaveBeenCalledTimes(10);

  probe.mockRejectedValueOnce(new Error('sem resposta'));
  await expect(runClockSync(probe)).rejects.toThrow('sem resposta');
  await expect(runClockSync(probe, 0)).rejects.toThrow('pelo menos 1 amostra');
});

test.each([247, 23])('over Bluetooth at MTU %i, a guest finds the clock of its host', async (mtu) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const radio = criarRadioDeTeste();
  radio.definir('rui', { mtu, atrasoMs: 35 });
  await criarAnfitriaoBle(radio.telefone('ana', { agora: () => Date.now() + 180_000 })).join('1234');
  const rui = criarConvidadoBle(undefined, radio.telefone('rui'));
  // Not awaited here: under fake timers the join can't finish until the clock is advanced below.
  const estimativa = rui.join('1234').then(() => runClockSync(() => rui.timeProbe()));
  await vi.advanceTimersByTimeAsync(10_000);
  expect((await estimativa).offsetMs).toBe(180_000);
});

test('a reaction runs from the first frame to the landing, whichever is told first', async () => {
  let agora = 1000;
  const timer = createReactionTimer(() => agora);
  expect(() => timer.measure()).toThrow('markOnset() não foi chamado');

  timer.markOnset();
  timer.apareceu(1030);
  agora = 1283.5;
  expect(timer.measure()).toBe(254);
  expect(await timer.tocou(1230)).toBe(200);
  // The tap before used up the onset, which measure() had left in place.
  await expect(timer.tocou(1240)).rejects.toThrow('markOnset() não foi chamado');

  timer.markOnset();
  expect(timer.aceso(1280)).toBe(false);
  // This tap comes before its frame is reported, so its promise waits: 1500 - 1300 = 200.
  const adiantado = timer.tocou(1500);
  timer.apareceu(1300);
  expect(await adiantado).toBe(200);

  agora = 2000;
  timer.markOnset();
  const semFrame = timer.tocou(2150);
  // With no frame reported, reset settles the waiting tap from the onset itself: 2150 - 2000 =
  // 150.
  timer.reset();
  expect(await semFrame).toBe(150);
  await expect(timer.tocou(2200)).rejects.toThrow('markOnset() não foi chamado');
});
