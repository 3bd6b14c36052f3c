// Measures what a person waits for: the first text, the first answered tap, a screen opened for the first time, and
// how much has to be fetched for it. Run it alone with `npm run bench -- arranque`.
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Page } from '@playwright/test';
import { criarServidor } from '../../server/servidor';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';

const VEZES = 7;

const mediana = (valores: number[]) => valores.sort((a, b) => a - b)[valores.length >> 1] ?? Number.NaN;

/** Runs in the page: notes when the first text of the app was drawn. */
function notarPrimeiroTexto() {
  const procurar = () => {
    // The home's own: the lock's name stands there before, while it looks whether anybody is signed in.
    if (!document.querySelector('h1')) return requestAnimationFrame(procurar);
    // The frame after the one in which the text entered the page has shown it.
    return requestAnimationFrame(() => Object.assign(globalThis, { primeiroTexto: performance.now() }));
  };
  requestAnimationFrame(procurar);
}

/** Presses a button as soon as it is there and free; gives when, and when the heading of the new screen showed. */
const tocar = (page: Page, botao: string, titulo: string) =>
  page.evaluate(
    async ([nome, esperado]) => {
      const quadro = () => new Promise(requestAnimationFrame);
      const alvo = () =>
        [...document.querySelectorAll<HTMLElement>('[role=button]')].find((b) =>
          b.textContent.includes(nome as string),
        );
      while (document.querySelector('[data-testid=splash]') || !alvo()) await quadro();
      const inicio = performance.now();
      alvo()?.click();
      while (![...document.querySelectorAll('h1')].some((h) => h.textContent === esperado && h.offsetParent)) {
        await quadro();
      }
      return { inicio, fim: performance.now() };
    },
    [botao, titulo],
  );

async function abrir(page: Page, endereco: string): Promise<{ texto: number; toque: number }> {
  await page.goto(endereco, { waitUntil: 'commit' });
  await page.waitForFunction(() => 'primeiroTexto' in globalThis);
  const texto = await page.evaluate(() => (globalThis as unknown as { primeiroTexto: number }).primeiroTexto);
  return { texto, toque: (await tocar(page, 'drills · flash', 'Reação e movimento')).fim };
}

async function medir(browser: Browser, porta: number) {
  const frio: { texto: number; toque: number }[] = [];
  const quente: { texto: number; toque: number }[] = [];
  const ecra: number[] = [];
  for (let i = 0; i < VEZES; i++) {
    const contexto = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'pt-PT' });
    const page = await contexto.newPage();
    // The compiler marks named functions with a helper that the page doesn't have.
    await page.addInitScript('globalThis.__name = (f) => f');
    await page.addInitScript(notarPrimeiroTexto);
    const endereco = `http://arranque${i}.orvel.localhost:${porta}/`;
    frio.push(await abrir(page, endereco));
    const { inicio, fim } = await tocar(page, 'Simon', 'Simon');
    ecra.push(fim - inicio);
    // The browser keeps compiled scripts only from the second time on that it meets them.
    await abrir(page, endereco);
    quente.push(await abrir(page, endereco));
    await contexto.close();
  }
  return { frio, quente, ecra };
}

function ficheiros(pasta: string): string[] {
  return readdirSync(pasta, { withFileTypes: true }).flatMap((f) =>
    f.isDirectory() ? ficheiros(join(pasta, f.name)) : [join(pasta, f.name)],
  );
}

construirParaNavegador();
const servidor = await criarServidor({ porta: 0, app: 'dist' });
const browser = await chromium.launch({
  executablePath: encontrarChromium(),
  args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
});
const { frio, quente, ecra } = await medir(browser, servidor.porta);
await browser.close();
await servidor.parar();

const ms = (valores: number[]) => `${Math.round(mediana(valores))} ms`;
console.log(`Primeiro texto: ${ms(frio.map((m) => m.texto))} a frio, ${ms(quente.map((m) => m.texto))} depois`);
console.log(
  `Primeiro toque respondido, com o ecrã de arranque pelo meio: ${ms(frio.map((m) => m.toque))} a frio, ` +
    `${ms(quente.map((m) => m.toque))} depois`,
);
console.log(`Abrir um ecrã pela primeira vez: ${ms(ecra)}`);

const inicial = [...readFileSync('dist/index.html', 'utf8').matchAll(/src="\/([^"]+\.js)"/g)].map(
  (m) => `dist/${m[1]}`,
);
const kb = (bytes: number) => `${Math.round(bytes / 1000)} kB`;
const soma = (valores: number[]) => valores.reduce((a, b) => a + b, 0);
console.log(
  `JavaScript do arranque: ${kb(soma(inicial.map((f) => statSync(f).size)))}, ` +
    `${kb(soma(inicial.map((f) => gzipSync(readFileSync(f)).length)))} comprimido`,
);
// What two lazily loaded pieces both import ends up here, unasked.
const comum = inicial.filter((f) => f.includes('__common'));
console.log(`Disso, o script comum: ${kb(soma(comum.map((f) => statSync(f).size)))}`);
const android = ficheiros('dist-android').filter((f) => f.endsWith('.hbc'));
console.log(`Pacote para Android: ${kb(soma(android.map((f) => statSync(f).size)))}`);
