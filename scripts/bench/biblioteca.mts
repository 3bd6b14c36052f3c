// How fast the exercise library opens, answers and scrolls: with the goalkeepers' exercises, and with all of them.
// Run it alone with `npm run bench -- biblioteca`.
import type { Browser, CDPSession, Page } from '@playwright/test';
import { EXERCICIOS_DE_CAMPO } from '../../catalogue/field/exerciciosDeCampo';
import {
  anotar,
  comBancada,
  medirLetras,
  medirToque,
  mostrar,
  novoTelefone,
  recomecar,
  titulo,
  UM_FRAME,
} from '../cronometro';

const PRIMEIRAS = 5;
const ABERTURAS = 12;
const DESENHOS = 5;
/** A drawn exercise that everybody sees. */
const DE_TODOS = 'Mobilização articular e ativação geral';
const PALAVRA = 'defesa com queda';
const PROCURAS = 3;
/** Pixels a second: a hard fling. */
const VELOCIDADE = 6000;

declare global {
  var vazios: { frames: number; comVazio: number; aVer: boolean };
}

/** Runs in the page: counts the frames in which a part of the list, as high as a card, shows nothing. */
function vigiarVazios(): void {
  const vazios = { frames: 0, comVazio: 0, aVer: true };
  const cheio = (y: number) => document.elementFromPoint(60, y)?.closest('[role=button], [role=heading]');
  const ver = () => {
    vazios.frames += 1;
    // Between two cards there are a few pixels, and some more beside a subheading.
    if ([290, 410, 530, 650].some((y) => !cheio(y) && !cheio(y + 12) && !cheio(y + 24))) vazios.comVazio += 1;
    if (vazios.aVer) requestAnimationFrame(ver);
  };
  requestAnimationFrame(ver);
  globalThis.vazios = vazios;
}

async function abrirBiblioteca(page: Page, endereco: string, pausaMs = 700): Promise<number> {
  await recomecar(page, `${endereco}/sessoes`);
  return medirToque(page.getByRole('button', { name: /^Biblioteca/ }), '[aria-label^="Desenhar"]', { pausaMs });
}

interface Caso {
  endereco: string;
  quem: string;
  /** The exercise whose drawing is opened. */
  desenhado: string;
}

/** A new phone, whose person goes straight to the library: it writes the catalogue first. */
async function estrear(browser: Browser, { endereco, quem }: Caso) {
  const page = await novoTelefone(browser);
  await page.goto(`${endereco}/_dev/entrar?como=${quem}`);
  await page.waitForURL(`${endereco}/`);
  return { page, primeira: await abrirBiblioteca(page, endereco, 0) };
}

/** The first drawing since the app was started. */
async function abrirDesenho(page: Page, { endereco, desenhado }: Caso): Promise<number> {
  await abrirBiblioteca(page, endereco);
  await page.getByRole('searchbox').fill(desenhado);
  return medirToque(page.getByRole('button', { name: `Desenhar ${desenhado} na prancheta` }), '[aria-label="Passo 2"]');
}

async function escrever(page: Page): Promise<number[]> {
  const campo = page.getByRole('searchbox');
  const tempos: number[] = [];
  for (let i = 0; i < PROCURAS; i++) {
    await campo.fill('');
    await page.waitForTimeout(600);
    tempos.push(...(await medirLetras(page, PALAVRA)));
  }
  await campo.fill('');
  return tempos;
}

async function deslizar(page: Page, cdp: CDPSession) {
  await page.waitForTimeout(500);
  await page.evaluate(vigiarVazios);
  for (const yDistance of [-9000, 9000, -9000]) {
    await cdp.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance, speed: VELOCIDADE });
  }
  return page.evaluate(() => Object.assign(globalThis.vazios, { aVer: false }));
}

async function medir(browser: Browser, caso: Caso, abrandar = 1): Promise<void> {
  const { endereco } = caso;
  const { page, primeira } = await estrear(browser, caso);
  const primeiras = [primeira];
  while (abrandar === 1 && primeiras.length < PRIMEIRAS) {
    const outro = await estrear(browser, caso);
    primeiras.push(outro.primeira);
    await outro.page.context().close();
  }
  const linhas = /\d+ exercícios$/.exec((await page.getByText(/^\d+ de \d+ exercícios$/).textContent()) ?? '')?.[0];

  const cdp = await page.context().newCDPSession(page);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: abrandar });
  const aberturas: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) aberturas.push(await abrirBiblioteca(page, endereco));
  const letras = await escrever(page);
  titulo(`${linhas}${abrandar > 1 ? `, processor ${abrandar} times slower` : ''}`);
  // The aims are for a processor at its own speed.
  const ate = (alvo: number) => (abrandar > 1 ? undefined : alvo);
  if (abrandar === 1) mostrar('first time, with the seeding', primeiras, 500);
  mostrar('from the tap to the first cards', aberturas, ate(100));
  mostrar('from the key to the list', letras, ate(UM_FRAME));
  const { comVazio, frames } = await deslizar(page, cdp);
  console.log(`  cards missing while scrolling   ${comVazio} of ${frames} frames`);
  anotar('cards missing while scrolling', comVazio, 'frames', { ate: ate(0) });
  const desenhos: number[] = [];
  for (let i = 0; i < DESENHOS; i++) desenhos.push(await abrirDesenho(page, caso));
  mostrar('from the tap to the first drawing', desenhos, ate(300));
  await page.close();
}

await comBancada(async (servico, browser) => {
  const caso = (edicao: string, quem: string, desenhado: string): Caso => ({
    endereco: `http://biblioteca.${edicao}.localhost:${servico.porta}`,
    quem,
    desenhado,
  });
  const [deCampo] = EXERCICIOS_DE_CAMPO;
  const todos = caso('brenn', 'rui', deCampo?.nome ?? DE_TODOS);
  await medir(browser, caso('orvel', 'bartolomeu', DE_TODOS));
  await medir(browser, todos);
  await medir(browser, todos, 4);
});
