// Measures what a person waits for: the first text, the first answered tap, a screen opened for the first time, and
// how much has to be fetched for it. Run it alone with `npm run bench -- arranque`.
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Page } from '@playwright/test';
import { criarServidor } from '../../server/servidor';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { anotar, comPrazo, mostrar, titulo } from '../cronometro';

const VEZES = 7;

/** Runs in the page: notes when the first text of the app was drawn. */
function notarPrimeiroTexto() {
  const procurar = () => {
    // Only the home's own heading counts: before it the lock's name stands there, while it looks whether anybody is
    // signed in.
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
          b.textContent.replace(/\s/g, ' ').includes(nome as string),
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
  return { texto, toque: (await comPrazo(tocar(page, 'drills · flash', 'Reação e movimento'))).fim };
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
    const { inicio, fim } = await comPrazo(tocar(page, 'Simon', 'Simon'));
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

titulo('Cold');
mostrar(
  'first text',
  frio.map((m) => m.texto),
);
// The splash lies between the first text and the first answered tap.
mostrar(
  'first tap answered',
  frio.map((m) => m.toque),
);
mostrar('a screen for the first time', ecra, 60);
titulo('Warm');
mostrar(
  'first text',
  quente.map((m) => m.texto),
  180,
);
mostrar(
  'first tap answered',
  quente.map((m) => m.toque),
);

/** Prints the size of some scripts together. */
function pesar(figura: string, scripts: string[], ate?: number): void {
  const soma = (tamanhoDe: (ficheiro: string) => number) =>
    scripts.reduce((total, ficheiro) => total + tamanhoDe(ficheiro), 0) / 1000;
  const kb = soma((f) => statSync(f).size);
  const comprimido = soma((f) => gzipSync(readFileSync(f)).length);
  console.log(`  ${figura.padEnd(31)} ${kb.toFixed(0)} kB, ${comprimido.toFixed(0)} kB compressed`);
  anotar(figura, kb, 'kB', { ate });
}

titulo('Sizes');
const inicial = [...readFileSync('dist/index.html', 'utf8').matchAll(/src="\/([^"]+\.js)"/g)].map(
  (m) => `dist/${m[1]}`,
);
pesar('scripts of the start', inicial, 2000);
// What two lazily loaded pieces both import ends up in this common script, unasked.
pesar(
  '… of them, the common one',
  inicial.filter((f) => f.includes('__common')),
);
pesar(
  'bundle for Android',
  ficheiros('dist-android').filter((f) => f.endsWith('.hbc')),
);
