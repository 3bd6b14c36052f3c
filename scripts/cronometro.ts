// What the benchmarks that run in a browser share.
import { appendFileSync } from 'node:fs';
import { setTimeout as pausa } from 'node:timers/promises';
import { type Browser, chromium, type Locator, type Page } from '@playwright/test';
import { abrirServico, type Servico } from '../e2e/servico.apoio';
import { construirParaNavegador, encontrarChromium } from './comum.mjs';

declare global {
  var resposta: Promise<number>;
  var respostas: Promise<Respostas>;
  var instantes: number[];
}

/** Gives a measurement the built app, a server with the sample people and a browser, and closes them after it. */
export async function comBancada(medir: (servico: Servico, browser: Browser) => Promise<void>): Promise<void> {
  construirParaNavegador(process.env.APP_DIR);
  const servico = await abrirServico();
  const browser = await chromium.launch({ executablePath: encontrarChromium() });
  try {
    await medir(servico, browser);
  } finally {
    await browser.close();
    await servico.parar();
  }
}

const PRAZO_MS = 60_000;

/** Fails after a minute. What is awaited in a page may never come: the app may be gone, or show something else. */
export async function comPrazo<T>(resposta: Promise<T>, esperado = ''): Promise<T> {
  let prazo: NodeJS.Timeout | undefined;
  const tarde = new Promise<never>((_, falhar) => {
    const erro = new Error(
      `The app didn't answer within ${PRAZO_MS / 1000} seconds${esperado && `: “${esperado}” is missing`}.`,
    );
    prazo = setTimeout(() => falhar(erro), PRAZO_MS);
  });
  return Promise.race([resposta, tarde]).finally(() => clearTimeout(prazo));
}

export async function novoTelefone(browser: Browser): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler of these files marks named functions with a helper that the page doesn't have.
  await page.addInitScript('globalThis.__name = (funcao) => funcao');
  await page.addInitScript("globalThis.telefone = { permissaoDeAvisos: 'granted', splash: false }");
  return page;
}

/** Starts the app anew, so that nothing is in memory of an opening before. */
export async function recomecar(page: Page, endereco: string): Promise<void> {
  // The page before lets go of the records a moment after it is left.
  await page.goto('about:blank');
  await page.waitForTimeout(300);
  await page.goto(endereco);
}

/** Runs in the page: the time from the next event until the first frame that holds what `seletor` names is painted. */
function cronometrar([evento, seletor]: readonly [string, string]): void {
  globalThis.resposta = new Promise((responder) => {
    const aoAcontecer = ({ timeStamp }: Event) => {
      const pintado = new MessageChannel();
      pintado.port1.onmessage = () => responder(performance.now() - timeStamp);
      // What is in the page when a frame begins is painted by that frame, and a message waits for its end.
      const ver = () =>
        document.querySelector(seletor) ? pintado.port2.postMessage(null) : requestAnimationFrame(ver);
      requestAnimationFrame(ver);
    };
    window.addEventListener(evento, aoAcontecer, { capture: true, once: true });
  });
}

interface Toque {
  /** The event from which the time counts. From `pointerup` on, how long the finger stays down isn't part of it. */
  desde?: 'pointerdown' | 'pointerup';
  /** How long the person looks at the screen before. */
  pausaMs?: number;
}

/** Milliseconds from a tap until `aparece` shows. */
export async function medirToque(alvo: Locator, aparece: string, toque: Toque = {}): Promise<number> {
  const { desde = 'pointerdown', pausaMs = 1000 } = toque;
  const page = alvo.page();
  await alvo.waitFor();
  await page.waitForTimeout(pausaMs);
  // `hover` makes the checks of `click` beforehand: they run in the page, on the app's time.
  await alvo.hover();
  await page.evaluate(cronometrar, [desde, aparece] as const);
  await Promise.all([page.mouse.down(), page.mouse.up()]);
  return comPrazo(page.evaluate(() => globalThis.resposta));
}

interface Respostas {
  /** Until any text is new: the next screen's heading, or the first words of what has opened. */
  responde: number;
  /** Until what the person wants to read is there. */
  mostra: number;
}

/** Runs in the page: times the next press until frames are painted that hold any new text, and the one of this pattern. */
function cronometrarTextos(padrao: string): void {
  const esperado = new RegExp(padrao);
  const lerTudo = () => document.getElementById('root')?.textContent.replace(/\s/g, ' ') ?? '';
  globalThis.respostas = new Promise((responder, falhar) => {
    const aoPremir = ({ timeStamp }: Event) => {
      const antes = lerTudo();
      if (esperado.test(antes)) falhar(new Error(`${esperado} was there before the tap.`));
      let responde: number | undefined;
      const ver = () => {
        const texto = lerTudo();
        const pintado = new MessageChannel();
        pintado.port1.onmessage = () => {
          const mostra = performance.now() - timeStamp;
          if (texto !== antes) responde ??= mostra;
          if (responde !== undefined && esperado.test(texto)) responder({ responde, mostra });
          else requestAnimationFrame(ver);
        };
        pintado.port2.postMessage(null);
      };
      requestAnimationFrame(ver);
    };
    window.addEventListener('pointerdown', aoPremir, { capture: true, once: true });
  });
}

/** Milliseconds from a tap until the app answers with any new text, and until it shows the one of this pattern. */
export async function medirRespostas(alvo: Locator, padrao: string, pausaMs = 700): Promise<Respostas> {
  const page = alvo.page();
  await alvo.waitFor();
  await page.waitForTimeout(pausaMs);
  await alvo.hover();
  await page.evaluate(cronometrarTextos, padrao);
  await Promise.all([page.mouse.down(), page.mouse.up()]);
  return comPrazo(
    page.evaluate(() => globalThis.respostas),
    padrao,
  );
}

/** Runs in the page. */
function contarFrames(): void {
  const instantes: number[] = [];
  globalThis.instantes = instantes;
  const contar = () => {
    instantes.push(performance.now());
    if (globalThis.instantes === instantes) requestAnimationFrame(contar);
  };
  requestAnimationFrame(contar);
}

/** How long each frame takes during a gesture, in milliseconds. */
export async function medirFrames(page: Page, gesto: () => Promise<unknown>): Promise<number[]> {
  await page.evaluate(contarFrames);
  await gesto();
  const instantes = await page.evaluate(async () => {
    // The frame under way counts too.
    await new Promise(requestAnimationFrame);
    const contados = globalThis.instantes;
    globalThis.instantes = [];
    return contados;
  });
  return instantes.slice(1).map((instante, i) => instante - (instantes[i] ?? instante));
}

const FRAME_MS = 1000 / 60;

/**
 * How long each frame takes while a finger moves, once a frame, without waiting for the page. `mover` gets how far it
 * is, 0 to 1.
 */
export function medirGesto(page: Page, movimentos: number, mover: (parte: number) => Promise<unknown>) {
  return medirFrames(page, async () => {
    const inicio = performance.now();
    const enviados: Promise<unknown>[] = [];
    for (let i = 1; i <= movimentos; i++) {
      enviados.push(mover(i / movimentos));
      await pausa(Math.max(0, inicio + i * FRAME_MS - performance.now()));
    }
    await Promise.all(enviados);
  });
}

/** Types into the field that has the focus: for each letter, milliseconds until the frame that shows it and `aparece`. */
export async function medirLetras(page: Page, texto: string, aparece = 'body'): Promise<number[]> {
  const tempos: number[] = [];
  for (const letra of texto) {
    // A letter that the robot's keyboard lacks comes without a key.
    await page.evaluate(cronometrar, [letra <= '~' ? 'keydown' : 'beforeinput', aparece] as const);
    await page.keyboard.type(letra);
    tempos.push(await comPrazo(page.evaluate(() => globalThis.resposta)));
    await page.waitForTimeout(100);
  }
  return tempos;
}

/** A frame of the screen, in whole milliseconds. */
export const UM_FRAME = 17;

interface Alvo {
  ate?: number;
  /** The least that is aimed at, for a figure that is to be as large as possible. */
  desde?: number;
}

let grupo = '';

/** Says on what the figures that follow are measured. */
export function titulo(texto: string): void {
  grupo = texto;
  console.log(texto);
}

/** Hands a figure to the table that ends `npm run bench`. */
export function anotar(figura: string, valor: number, unidade: string, alvo: Alvo = {}): void {
  const { QUADRO } = process.env;
  if (QUADRO) appendFileSync(QUADRO, `${JSON.stringify({ grupo, figura, valor, unidade, ...alvo })}\n`);
}

export const mediana = (valores: number[]): number =>
  [...valores].sort((a, b) => a - b)[valores.length >> 1] ?? Number.NaN;

/** Prints one figure; the table gets its median, with the aim if it has one. */
export function mostrar(figura: string, valores: number[], ate?: number): void {
  const ms = (valor: number) => `${valor.toFixed(0).padStart(4)} ms`;
  const resumo = `median ${ms(mediana(valores))} · best ${ms(Math.min(...valores))} · worst ${ms(Math.max(...valores))}`;
  console.log(`  ${figura.padEnd(31)} ${resumo}`);
  anotar(figura, mediana(valores), 'ms', { ate });
}
