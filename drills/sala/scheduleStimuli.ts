import { serverToLocal } from '../multi/clockSync';
import type { StimulusEvent } from './buildOfflineSchedule';

/** The wall clock and one-shot timers, in real milliseconds: the instants are shared with other phones. */
export interface Clock<H = unknown> {
  now(): number;
  setTimer(fazer: () => void, ms: number): H;
  clearTimer(espera: H): void;
}

interface Opcoes {
  /** An event that is late by no more than this fires at once; a later one never. */
  lateToleranceMs?: number;
  onLate?: (evento: StimulusEvent, atrasoMs: number) => void;
}

/** Arms a timer for each event, on this phone's clock. Returns what cancels those that haven't fired. */
export function scheduleStimuli(
  eventos: readonly StimulusEvent[],
  offsetMs: number,
  fire: (evento: StimulusEvent) => void,
  clock: Clock,
  { lateToleranceMs = 0, onLate }: Opcoes = {},
): () => void {
  const esperas: unknown[] = [];
  for (const evento of eventos) {
    const falta = serverToLocal(evento.fireAtServerMs, offsetMs) - clock.now();
    if (falta < -lateToleranceMs) onLate?.(evento, -falta);
    else esperas.push(clock.setTimer(() => fire(evento), Math.max(0, falta)));
  }
  return () => {
    for (const espera of esperas.splice(0)) clock.clearTimer(espera);
  };
}
