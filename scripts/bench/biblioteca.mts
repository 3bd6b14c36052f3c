// How fast the exercise library opens, answers and scrolls, with the catalogue alone and with made-up exercises on top.
// Run it alone with `npm run bench -- biblioteca`.
import type { Browser, CDPSession, Page } from '@playwright/test';
import type { Servico } from '../../e2e/servico.apoio';
import { comBancada, medirLetras, medirToque, mostrar, novoTelefone, recomecar, UM_FRAME } from '../cronometro';

const ABERTURAS = 12;
const PALAVRA = 'defesa com queda';
const PROCURAS = 3;
/** Pixels a second: a hard fling. */
const VELOCIDADE = 6000;
/** As many as the catalogue will hold with the exercises for field players. */
const TODOS = 571;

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

async function abrirBiblioteca(page: Page, endereco: string): Promise<number> {
  await recomecar(page, `${endereco}/sessoes`);
  return medirToque(page.getByRole('button', { name: /^Biblioteca/ }), '[aria-label^="Desenhar"]', { pausaMs: 700 });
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

async function deslizar(page: Page, cdp: CDPSession): Promise<string> {
  await page.waitForTimeout(500);
  await page.evaluate(vigiarVazios);
  for (const yDistance of [-9000, 9000, -9000]) {
    await cdp.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance, speed: VELOCIDADE });
  }
  const { frames, comVazio } = await page.evaluate(() => Object.assign(globalThis.vazios, { aVer: false }));
  return `${comVazio} de ${frames} frames`;
}

async function medir(browser: Browser, endereco: string, abrandar: number, comInventados: boolean): Promise<void> {
  const page = await novoTelefone(browser);
  const cdp = await page.context().newCDPSession(page);
  await page.goto(`${endereco}/_dev/entrar?como=bartolomeu`);
  await abrirBiblioteca(page, endereco);
  if (comInventados) {
    await page.getByRole('button', { name: /atualizar biblioteca/ }).click();
    await page.getByRole('button', { name: 'OK' }).click();
  }
  const linhas = /\d+ exercícios$/.exec((await page.getByText(/^\d+ de \d+ exercícios$/).textContent()) ?? '')?.[0];

  await cdp.send('Emulation.setCPUThrottlingRate', { rate: abrandar });
  const aberturas: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) aberturas.push(await abrirBiblioteca(page, endereco));
  const letras = await escrever(page);
  console.log(`${linhas}${abrandar > 1 ? `, processador ${abrandar} vezes mais lento` : ''}`);
  // The aims are for a processor at its own speed.
  mostrar('do toque aos primeiros cartões', aberturas, abrandar > 1 ? undefined : '100 ms');
  mostrar('da tecla à lista', letras, abrandar > 1 ? undefined : UM_FRAME);
  console.log(`  cartões em falta ao deslizar    ${await deslizar(page, cdp)}`);
  await page.close();
}

/** Puts exercises into the shared library, from which a phone fetches them. */
async function inventar(servico: Servico, quantos: number): Promise<void> {
  const exercicios = Array.from({ length: quantos }, (_, i) => ({
    id: `inventado-${i}`,
    nome: `Exercício inventado n.º ${i}, com bola`,
    categoria: ['tecnica', 'agilidade', 'forca', 'preventivo'][i % 4],
    subcategoria: ['Pega e blocagem', 'Coordenação e footwork', 'Core e estabilização'][i % 3],
    material: 'bolas, cones, balizas pequenas',
    descricao: 'Uma descrição tão comprida como as outras. '.repeat(10),
    publico: 'gr',
  }));
  await servico.db.run(
    "INSERT INTO biblioteca (id, de, dados, mudou) SELECT value->>'id', NULL, value, ? FROM json_each(?)",
    [new Date().toISOString(), JSON.stringify(exercicios)],
  );
}

const { CATALOGO_BASE } = await import('../../catalogue/completo');
await comBancada(async (servico, browser) => {
  const telefone = (nome: string) => `http://${nome}.orvel.localhost:${servico.porta}`;
  await medir(browser, telefone('poucos'), 1, false);
  await inventar(servico, Math.max(0, TODOS - CATALOGO_BASE.length));
  await medir(browser, telefone('muitos'), 1, true);
  await medir(browser, telefone('lento'), 4, true);
});
