import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { markDirty, runSyncNow, setSyncRunner, suspenderSync } from './agenda';

let corridas: (() => void)[] = [];
const comecar = vi.fn(() => new Promise<void>((acabar) => corridas.push(acabar)));
const acabar = async () => {
  corridas.shift()?.();
  await vi.advanceTimersByTimeAsync(0);
};

beforeEach(() => {
  vi.useFakeTimers();
  corridas = [];
  comecar.mockClear();
  setSyncRunner(comecar);
});
afterEach(async () => {
  while (corridas.length) await acabar();
  setSyncRunner(null);
  vi.useRealTimers();
});

test('a burst of edits ends in one run after the last', async () => {
  for (let i = 0; i < 5; i++) {
    markDirty();
    vi.advanceTimersByTime(1000);
  }
  expect(comecar).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1500);
  expect(comecar).toHaveBeenCalledTimes(1);
});

test('requests during a run give one further run, also after a failure', async () => {
  comecar.mockImplementationOnce(() => Promise.reject(new Error('sem rede')));
  const primeira = runSyncNow();
  const outras = [runSyncNow(), runSyncNow()];
  await Promise.all([primeira, ...outras]);
  await vi.advanceTimersByTimeAsync(0);
  expect(comecar).toHaveBeenCalledTimes(2);
  await acabar();
  expect(comecar).toHaveBeenCalledTimes(2);
});

test('a pending timer is overtaken by an immediate run', async () => {
  markDirty();
  void runSyncNow();
  vi.advanceTimersByTime(5000);
  expect(comecar).toHaveBeenCalledTimes(1);
});

test('nothing starts while suspended, and what was asked for follows the release', async () => {
  const soltar = suspenderSync();
  markDirty();
  vi.advanceTimersByTime(3000);
  await runSyncNow();
  expect(comecar).not.toHaveBeenCalled();
  soltar();
  soltar();
  expect(comecar).toHaveBeenCalledTimes(1);
});

test('without a runner nothing is scheduled', () => {
  setSyncRunner(null);
  markDirty();
  expect(vi.getTimerCount()).toBe(0);
});
