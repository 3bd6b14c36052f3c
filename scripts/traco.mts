// What the benchmarks share that take the truth from the browser's own trace: when a stimulus was on the screen, and
// when a finger landed. A page marks each stimulus as it is put up, under a name that no other page uses.
import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import type { Browser, CDPSession } from '@playwright/test';
import { anotar } from './cronometro';

export const FRAME_MS = 1000 / 60;

interface Evento {
  name: string;
  ph: string;
  /** Microseconds, on one clock for all pages. */
  ts: number;
  pid: number;
  args: { id?: string; event_latency?: { event_type?: string } };
}

export async function tracar(browser: Browser, passos: () => Promise<unknown>): Promise<Evento[]> {
  await browser.startTracing(undefined, { categories: ['devtools.timeline', 'blink.user_timing', 'input.scrolling'] });
  await passos();
  const eventos: Evento[] = JSON.parse(String(await browser.stopTracing())).traceEvents;
  return eventos.sort((a, b) => a.ts - b.ts);
}

function daPagina(traco: Evento[], marca: string): Evento[] {
  const pid = traco.find((e) => e.name === marca)?.pid;
  return traco.filter((e) => e.pid === pid);
}

/** Each stimulus of a page, in milliseconds: when it was put up, and when the first frame with it was shown. */
export function estimulosDe(traco: Evento[], marca: string): { posto: number; mostrado: number }[] {
  const eventos = daPagina(traco, marca);
  const mostrados = new Map(
    eventos.filter((e) => e.name === 'AnimationFrame::Presentation').map((e) => [e.args.id, e.ts]),
  );
  const frames: { fim: number; mostrado: number }[] = [];
  let id: string | undefined;
  for (const e of eventos) {
    if (e.name !== 'AnimationFrame') continue;
    if (e.ph === 'b') id = e.args.id;
    const mostrado = mostrados.get(id);
    if (e.ph === 'e' && mostrado) frames.push({ fim: e.ts, mostrado });
  }
  return eventos
    .filter((e) => e.name === marca)
    .map(({ ts }) => ({
      posto: ts / 1000,
      mostrado: (frames.find(({ fim }) => fim >= ts)?.mostrado ?? Number.NaN) / 1000,
    }));
}

/** The true reactions on a page: from the frame that first showed a stimulus to the first finger that landed after it. */
export function reacoesDe(traco: Evento[], marca: string): number[] {
  const estimulos = estimulosDe(traco, marca);
  const toques = daPagina(traco, marca)
    .filter((e) => e.name === 'EventLatency' && e.ph === 'b' && e.args.event_latency?.event_type === 'TOUCH_PRESSED')
    .map((e) => e.ts / 1000);
  return toques.flatMap((toque, i) => {
    const estimulo = estimulos.findLast(({ posto }) => posto < toque);
    return !estimulo || estimulo.posto < (toques[i - 1] ?? 0) ? [] : toque - estimulo.mostrado;
  });
}

export async function tocar(cdp: CDPSession, y = 420): Promise<void> {
  await cdp.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 195, y }] });
  await cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Does something while every core has other work. */
export async function comCarga<T>(passos: () => Promise<T>): Promise<T> {
  const carga = Array.from({ length: availableParallelism() }, () =>
    spawn(process.execPath, ['-e', 'for (;;);'], { stdio: 'ignore' }),
  );
  try {
    return await passos();
  } finally {
    for (const processo of carga) processo.kill();
  }
}

/** Prints how far off some moments are, and holds the median, and the spread if need be, to an aim. */
export function resumir(
  nome: string,
  oQue: string,
  diferencas: number[],
  ate: { mediana: number; dispersao?: number },
) {
  if (!diferencas.length || diferencas.some(Number.isNaN)) throw new Error(`${nome}: the trace lacks ${oQue}.`);
  const ordem = [...diferencas].sort((a, b) => a - b);
  const em = (parte: number) => ordem[Math.round(parte * (ordem.length - 1))] ?? Number.NaN;
  const pior = ordem.reduce((a, b) => (Math.abs(b) > Math.abs(a) ? b : a));
  const dispersao = em(0.95) - em(0.05);
  const ms = (valor: number) => `${valor.toFixed(1)} ms`;
  console.log(
    `${nome.padEnd(12)} ${ordem.length} ${oQue} · median ${ms(em(0.5))} · spread (5–95 %) ${ms(dispersao)} · worst ${ms(pior)}`,
  );
  anotar(`${nome}, median`, em(0.5), 'ms', { ate: ate.mediana });
  anotar(`${nome}, spread`, dispersao, 'ms', { ate: ate.dispersao });
}
