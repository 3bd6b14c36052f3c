import type { TimeReading } from '@/ble/deviceMessage';

/** One probe of the room's clock: `t0` and `t1` are this phone's wall clock before it and after its reply. */
export interface ClockSample {
  t0: number;
  serverMs: number;
  t1: number;
}

export interface ClockSync {
  /** The room's clock minus this phone's. */
  offsetMs: number;
  rttMs: number;
  samplesUsed: number;
}

export const rttOf = ({ t0, t1 }: ClockSample): number => t1 - t0;
export const offsetOf = ({ t0, serverMs, t1 }: ClockSample): number => serverMs - (t0 + t1) / 2;

export const localToServer = (localMs: number, offsetMs: number): number => localMs + offsetMs;
export const serverToLocal = (serverMs: number, offsetMs: number): number => serverMs - offsetMs;

export function median(numeros: readonly number[]): number {
  const ordenados = [...numeros].sort((a, b) => a - b);
  const baixo = ordenados[Math.floor((ordenados.length - 1) / 2)];
  const cima = ordenados[Math.floor(ordenados.length / 2)];
  if (baixo === undefined || cima === undefined) throw new Error('median: lista vazia');
  return (baixo + cima) / 2;
}

/** Only the quickest probes count: the longer one took, the more its two ways may have differed. */
export function estimateClockSync(
  amostras: readonly ClockSample[],
  { rttToleranceMs = 30 }: { rttToleranceMs?: number } = {},
): ClockSync {
  if (amostras.length === 0) throw new Error('estimateClockSync: são necessárias pelo menos 1 amostra');
  const menor = Math.min(...amostras.map(rttOf));
  const boas = amostras.filter((amostra) => rttOf(amostra) <= menor + rttToleranceMs);
  return { offsetMs: Math.round(median(boas.map(offsetOf))), rttMs: Math.round(menor), samplesUsed: boas.length };
}

interface Opcoes {
  now?: () => number;
  sleep?: (ms: number) => Promise<unknown>;
  interProbeDelayMs?: number;
  rttToleranceMs?: number;
}

const dormir = (ms: number) => new Promise<void>((acordar) => setTimeout(acordar, ms));

/** Probes the room's clock, one probe after the other. One that fails ends it. */
export async function runClockSync(
  probe: () => Promise<TimeReading>,
  rounds = 7,
  { now = () => Date.now(), sleep = dormir, interProbeDelayMs, rttToleranceMs }: Opcoes = {},
): Promise<ClockSync> {
  const amostras: ClockSample[] = [];
  for (let ronda = 0; ronda < rounds; ronda++) {
    if (ronda > 0 && interProbeDelayMs) await sleep(interProbeDelayMs);
    const antes = now();
    const { serverMs, t0 = antes } = await probe();
    amostras.push({ t0, serverMs, t1: now() });
  }
  return estimateClockSync(amostras, { rttToleranceMs });
}
