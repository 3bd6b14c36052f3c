// Measures how true a reaction time is: a robot plays the simple reaction drill in a browser, and the browser's own
// trace says when each green was on the screen and when each finger landed. Run it alone with
// `npm run bench -- reacao`.
import { type ChildProcess, spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { type CDPSession, chromium, type Page } from '@playwright/test';
import { criarServidor } from '../../server/servidor';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';

const CORRIDAS = 20;
const POR_CORRIDA = 10;
const FRAME_MS = 1000 / 60;
/** Shortens the drill's waits to at most 105 ms; the robot mostly taps later than that. */
const RITMO = 0.03;

interface Evento {
  name: string;
  ph: string;
  ts: number;
  pid: number;
  args: { id?: string; event_latency?: { event_type?: string } };
}

const pausa = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Runs in the page: marks each change to green, so that the trace tells which frame was the first to show it. */
function marcarVerdes(ritmo: number) {
  Object.assign(globalThis, { telefone: { ritmo } });
  let verde = false;
  new MutationObserver(() => {
    const agora = [...document.querySelectorAll('[role=button] div')].some((no) => no.textContent === 'JÁ!');
    if (agora && !verde) performance.mark('verde');
    verde = agora;
  }).observe(document, { subtree: true, childList: true, characterData: true });
}

async function tocar(cdp: CDPSession): Promise<void> {
  await cdp.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 195, y: 420 }] });
  await cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Plays one run and returns the times that the app shows. */
async function correr(page: Page, cdp: CDPSession): Promise<number[]> {
  const tempos = page.getByText(/^#\d+ · \d+ ms$/);
  await pausa(200);
  for (let i = 1; i <= POR_CORRIDA || (i < 50 && !(await tempos.first().isVisible())); i++) {
    await tocar(cdp);
    await pausa(160 + Math.random() * 80);
  }
  return (await tempos.allTextContents()).map((texto) => Number(/(\d+) ms/.exec(texto)?.[1]));
}

/** The true reactions: from the frame that first showed the green to the first finger that landed after it. */
function lerTraco(eventos: Evento[]): number[] {
  eventos.sort((a, b) => a.ts - b.ts);
  const verdes = eventos.filter((e) => e.name === 'verde');
  const daPagina = eventos.filter((e) => e.pid === verdes[0]?.pid);
  const mostrados = new Map(
    daPagina.filter((e) => e.name === 'AnimationFrame::Presentation').map((e) => [e.args.id, e.ts]),
  );
  const toques = eventos
    .filter((e) => e.name === 'EventLatency' && e.ph === 'b' && e.args.event_latency?.event_type === 'TOUCH_PRESSED')
    .map((e) => e.ts);

  const frames: { fim: number; mostrado: number }[] = [];
  let id: string | undefined;
  for (const e of daPagina) {
    if (e.name !== 'AnimationFrame') continue;
    if (e.ph === 'b') id = e.args.id;
    const mostrado = mostrados.get(id);
    if (e.ph === 'e' && mostrado) frames.push({ fim: e.ts, mostrado });
  }
  return toques.flatMap((toque, i) => {
    const verde = verdes.findLast(({ ts }) => ts < toque);
    if (!verde || verde.ts < (toques[i - 1] ?? 0)) return [];
    const frame = frames.find(({ fim }) => fim >= verde.ts);
    return (toque - (frame?.mostrado ?? Number.NaN)) / 1000;
  });
}

async function medir(endereco: string, executablePath: string): Promise<number[]> {
  const browser = await chromium.launch({ executablePath });
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
    await page.addInitScript(marcarVerdes, RITMO);
    await page.goto(`${endereco}/drills/reacao-simples`);
    const cdp = await page.context().newCDPSession(page);
    await page.getByRole('radio', { name: '10', exact: true }).click();

    await browser.startTracing(page, { categories: ['devtools.timeline', 'blink.user_timing', 'input.scrolling'] });
    const medidos: number[] = [];
    for (let i = 0; i < CORRIDAS; i++) {
      await page.getByRole('button', { name: i === 0 ? 'Começar' : 'Repetir' }).click();
      medidos.push(...(await correr(page, cdp)));
    }
    const reais = lerTraco(JSON.parse(String(await browser.stopTracing())).traceEvents);
    if (reais.length !== medidos.length) throw new Error(`${medidos.length} tempos para ${reais.length} verdes`);
    return medidos.map((ms, i) => ms - (reais[i] ?? Number.NaN));
  } finally {
    await browser.close();
  }
}

function resumir(nome: string, diferencas: number[]): void {
  const ordem = [...diferencas].sort((a, b) => a - b);
  const em = (parte: number) => ordem[Math.round(parte * (ordem.length - 1))] ?? Number.NaN;
  const pior = ordem.reduce((a, b) => (Math.abs(b) > Math.abs(a) ? b : a));
  const ms = (valor: number) => `${valor.toFixed(1)} ms`;
  console.log(
    `${nome.padEnd(12)} ${ordem.length} toques · mediana ${ms(em(0.5))} · dispersão (5–95 %) ${ms(em(0.95) - em(0.05))} · pior ${ms(pior)}`,
  );
}

const ocupar = (): ChildProcess[] =>
  Array.from({ length: availableParallelism() }, () =>
    spawn(process.execPath, ['-e', 'for (;;);'], { stdio: 'ignore' }),
  );

const executavel = encontrarChromium();
construirParaNavegador(process.env.APP_DIR);
const servidor = await criarServidor({ porta: 0, app: process.env.APP_DIR ?? 'dist', dados: ':memory:' });
const endereco = `http://reacao.orvel.localhost:${servidor.porta}`;
console.log(`Reação medida menos reação verdadeira (um frame são ${FRAME_MS.toFixed(1)} ms)`);
resumir('em descanso', await medir(endereco, executavel));
const carga = ocupar();
try {
  resumir('ocupado', await medir(endereco, executavel));
} finally {
  for (const processo of carga) processo.kill();
  await servidor.parar();
}
