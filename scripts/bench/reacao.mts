// Measures how true a reaction time is: a robot plays the simple reaction drill in a browser, and the browser's own
// trace says when each green was on the screen and when each finger landed. Run it alone with
// `npm run bench -- reacao`.
import { setTimeout as pausa } from 'node:timers/promises';
import { type CDPSession, chromium, type Page } from '@playwright/test';
import { criarServidor } from '../../server/servidor';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { titulo } from '../cronometro';
import { comCarga, FRAME_MS, reacoesDe, resumir, tocar, tracar } from '../traco.mjs';

const CORRIDAS = 20;
const POR_CORRIDA = 10;
/** Shortens the drill's waits to at most 105 ms. A tap within 100 ms of the green counts as none: the robot is slower. */
const RITMO = 0.03;
/** How far down the robot taps. On a busy processor it still taps when the result is up, which has no button there. */
const SEM_BOTOES_Y = 800;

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

/** Plays one run and returns the times that the app shows. */
async function correr(page: Page, cdp: CDPSession): Promise<number[]> {
  const tempos = page.getByText(/^#\d+\s· \d+\sms$/);
  await pausa(200);
  for (let i = 1; i <= POR_CORRIDA || (i < 50 && !(await tempos.first().isVisible())); i++) {
    await tocar(cdp, SEM_BOTOES_Y);
    await pausa(260 + Math.random() * 80);
  }
  return (await tempos.allTextContents()).map((texto) => Number(/(\d+)\sms/.exec(texto)?.[1]));
}

async function medir(endereco: string, executablePath: string): Promise<number[]> {
  const browser = await chromium.launch({ executablePath });
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
    await page.addInitScript(marcarVerdes, RITMO);
    await page.goto(`${endereco}/drills/reacao-simples`);
    const cdp = await page.context().newCDPSession(page);
    await page.getByRole('radio', { name: '10', exact: true }).click();

    const medidos: number[] = [];
    const traco = await tracar(browser, async () => {
      for (let i = 0; i < CORRIDAS; i++) {
        await page.getByRole('button', { name: i === 0 ? 'Começar' : 'Repetir' }).click();
        medidos.push(...(await correr(page, cdp)));
      }
    });
    const reais = reacoesDe(traco, 'verde');
    if (reais.length !== medidos.length) throw new Error(`${medidos.length} times for ${reais.length} greens`);
    return medidos.map((ms, i) => ms - (reais[i] ?? Number.NaN));
  } finally {
    await browser.close();
  }
}

const executavel = encontrarChromium();
construirParaNavegador(process.env.APP_DIR);
const servidor = await criarServidor({ porta: 0, app: process.env.APP_DIR ?? 'dist', dados: ':memory:' });
const endereco = `http://reacao.orvel.localhost:${servidor.porta}`;
titulo('Reaction measured minus true reaction');
const ate = { mediana: FRAME_MS, dispersao: FRAME_MS / 2 };
try {
  resumir('at rest', 'taps', await medir(endereco, executavel), ate);
  resumir('busy', 'taps', await comCarga(() => medir(endereco, executavel)), ate);
} finally {
  await servidor.parar();
}
