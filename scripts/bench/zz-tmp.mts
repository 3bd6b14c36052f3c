// How fast the exercise library opens, answers and scrolls, with the catalogue alone and with made-up exercises on top.
// Run it alone with `npx tsx scripts/bench/biblioteca.mts`.
import { type Browser, type CDPSession, chromium, type Page } from '@playwright/test';
import { criarServidor } from '../../server/servidor';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';

const FRAME_MS = 1000 / 60;
const ABERTURAS = 12;
const PALAVRA = 'defesa com queda';
const PROCURAS = 3;
/** Pixels a second: a hard fling. */
const VELOCIDADE = 6000;
const TODAS = 571;

type Servidor = Awaited<ReturnType<typeof criarServidor>>;

declare global {
  var medida: { toque: number; feito: Promise<number> };
  var vazios: { frames: number; comVazio: number; parar: () => void };
}

/** Runs in the page: the time from the next press or letter to the frame that shows what `mostra` waits for. */
function cronometrar([evento, seletor]: [string, string]): void {
  const depoisDePintar = (feito: (ms: number) => void, toque: number) => {
    const canal = new MessageChannel();
    canal.port1.onmessage = () => feito(performance.now() - toque);
    requestAnimationFrame(() => canal.port2.postMessage(null));
  };
  globalThis.medida = {
    toque: 0,
    feito: new Promise((feito) => {
      const aoTocar = ({ timeStamp }: Event) => {
        const ver = () => {
          if (!seletor || document.querySelector(seletor)) depoisDePintar(feito, timeStamp);
          else requestAnimationFrame(ver);
        };
        // After the app's own listeners, which render at once.
        queueMicrotask(() => setTimeout(ver));
      };
      window.addEventListener(evento, aoTocar, { capture: true, once: true });
    }),
  };
}

/** Runs in the page: counts the frames in which a part of the list, as high as a card, shows nothing. */
function vigiarVazios(): void {
  const vazios = { frames: 0, comVazio: 0, aVer: true, parar: () => {} };
  const cheio = (y: number) => document.elementFromPoint(60, y)?.closest('[role=button], [role=heading]');
  const ver = () => {
    vazios.frames += 1;
    // Between two cards there are a few pixels, and some more under a subheading.
    if ([290, 410, 530, 650].some((y) => !cheio(y) && !cheio(y + 12) && !cheio(y + 24))) vazios.comVazio += 1;
    if (vazios.aVer) requestAnimationFrame(ver);
  };
  vazios.parar = () => {
    vazios.aVer = false;
  };
  requestAnimationFrame(ver);
  globalThis.vazios = vazios;
}

const mediana = (valores: number[]) => [...valores].sort((a, b) => a - b)[valores.length >> 1] ?? Number.NaN;
const resumo = (valores: number[]) =>
  `mediana ${mediana(valores).toFixed(0).padStart(4)} ms · pior ${Math.max(...valores)
    .toFixed(0)
    .padStart(4)} ms`;

async function abrirBiblioteca(page: Page, endereco: string): Promise<number> {
  // The page before lets go of the records a moment after it is left.
  await page.goto('about:blank');
  await page.waitForTimeout(300);
  await page.goto(`${endereco}/sessoes`);
  const entrada = page.getByRole('button', { name: /^Biblioteca/ });
  await entrada.waitFor();
  await page.waitForTimeout(700);
  await page.evaluate(cronometrar, ['pointerdown', '[aria-label^="Desenhar"]'] as [string, string]);
  await entrada.click();
  return page.evaluate(() => globalThis.medida.feito);
}

async function escrever(page: Page): Promise<number[]> {
  const campo = page.getByRole('searchbox');
  const tempos: number[] = [];
  for (let i = 0; i < PROCURAS; i++) {
    await campo.fill('');
    await page.waitForTimeout(600);
    for (const letra of PALAVRA) {
      await page.evaluate(cronometrar, ['keydown', ''] as [string, string]);
      await page.keyboard.press(letra === ' ' ? 'Space' : letra);
      tempos.push(await page.evaluate(() => globalThis.medida.feito));
      await page.waitForTimeout(60);
    }
  }
  await campo.fill('');
  return tempos;
}

async function deslizar(page: Page, cdp: CDPSession): Promise<string> {
  await page.waitForTimeout(500);
  await page.evaluate(vigiarVazios);
  for (const yDistance of [-9000, 9000, -9000]) {
    await cdp.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance, speed: VELOCIDADE });
  }
  const { frames, comVazio } = await page.evaluate(() => {
    globalThis.vazios.parar();
    return { frames: globalThis.vazios.frames, comVazio: globalThis.vazios.comVazio };
  });
  return `${comVazio} de ${frames} frames`;
}

async function medir(browser: Browser, endereco: string, abrandar: number, inventados: boolean): Promise<void> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler that runs this file wraps each named function in a call that the page doesn't know.
  await context.addInitScript('globalThis.__name = (funcao) => funcao');
  const page = await context.newPage();
  const cdp = await context.newCDPSession(page);
  await page.goto(`${endereco}/_dev/entrar?como=bartolomeu`);
  await page.getByRole('button', { name: 'Não permitir' }).click();
  await abrirBiblioteca(page, endereco);
  if (inventados) {
    await page.getByRole('button', { name: /atualizar biblioteca/ }).click();
    await page.getByRole('button', { name: 'OK' }).click();
  }
  const linhas = /de (\d+)/.exec((await page.getByText(/^\d+ de \d+ exercícios$/).textContent()) ?? '')?.[1];

  await cdp.send('Emulation.setCPUThrottlingRate', { rate: abrandar });
  const aberturas: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) aberturas.push(await abrirBiblioteca(page, endereco));
  const letras = await escrever(page);
  const vazios = await deslizar(page, cdp);
  console.log(`${linhas} exercícios${abrandar > 1 ? `, processador ${abrandar} vezes mais lento` : ''}`);
  console.log(`  do toque aos primeiros cartões   ${resumo(aberturas)}`);
  console.log(`  da tecla à lista                 ${resumo(letras)}`);
  console.log(`  com cartões em falta ao deslizar ${vazios}`);
  await context.close();
}

/** Shared exercises, as the server would hand them out, until the phone has as many as the whole catalogue. */
async function inventar({ db }: Servidor, quantos: number): Promise<void> {
  const agora = new Date().toISOString();
  const exercicios = Array.from({ length: quantos }, (_, i) => ({
    id: `inventado-${i}`,
    nome: `Exercício inventado n.º ${i}, com bola`,
    categoria: ['tecnica', 'agilidade', 'forca', 'preventivo'][i % 4],
    subcategoria: ['Pega e blocagem', 'Coordenação e footwork', 'Core e estabilização'][i % 3],
    material: 'bolas, cones, balizas pequenas',
    descricao: 'Uma descrição tão comprida como as outras. '.repeat(10),
    publico: 'gr',
  }));
  await db.run("INSERT INTO biblioteca (id, de, dados, mudou) SELECT value->>'id', 0, value, ? FROM json_each(?)", [
    agora,
    JSON.stringify(exercicios),
  ]);
}

const executablePath = encontrarChromium();
const app = process.env.APP_DIR ?? 'dist';

const servidor = await criarServidor({ porta: 0, app, dados: ':memory:' });
const browser = await chromium.launch({ executablePath, args: process.getuid?.() === 0 ? ['--no-sandbox'] : [] });
try {
  console.log(`Biblioteca de exercícios (um frame são ${FRAME_MS.toFixed(1)} ms)`);
  await medir(browser, `http://poucos.orvel.localhost:${servidor.porta}`, 1, false);
  await inventar(servidor, TODAS - 191);
  await medir(browser, `http://muitos.orvel.localhost:${servidor.porta}`, 1, true);
  await medir(browser, `http://lento.orvel.localhost:${servidor.porta}`, 4, true);
} finally {
  await browser.close();
  await servidor.parar();
}
