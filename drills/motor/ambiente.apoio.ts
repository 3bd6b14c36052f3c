import { vi } from 'vitest';
import type { Ambiente } from './motor';

/** A clock that a test moves by hand, and random numbers that it chooses: 0 when none is left. */
export function ambienteFalso(...sortes: number[]): Ambiente & { passar: (ms: number) => void } {
  vi.useFakeTimers({ now: 0, toFake: ['setTimeout', 'clearTimeout', 'performance'] });
  return {
    agora: () => performance.now(),
    esperar: (ms, fazer) => {
      const espera = setTimeout(fazer, ms);
      return () => clearTimeout(espera);
    },
    aleatorio: () => sortes.shift() ?? 0,
    passar: (ms) => vi.advanceTimersByTime(ms),
  };
}
