// How fast a squad of 300 athletes opens, and how fast its form answers a letter.
// Run it alone with `npm run bench -- plantel`.
import { chromium, type Page } from '@playwright/test';
import { abrirServico } from '../../e2e/servico.apoio';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { cronometrar, resumo } from '../cronometro';

const ATLETAS = 300;
const ABERTURAS = 10;
const NOME = 'Maria Benedita de Albuquerque e Sampaio';

/** From a fresh start each time, so that nothing of the squad is in memory. */
async function abrirPlantel(page: Page, endereco: string): Promise<number> {
  // The page before lets go of the records a moment after it is left.
  await page.goto('about:blank');
  await page.waitForTimeout(300);
  await page.goto(endereco);
  const entrada = page.getByRole('button', { name: /^Atletas/ });
  await entrada.waitFor();
  await page.waitForTimeout(700);
  await page.evaluate(cronometrar, ['pointerdown', '[data-testid=atleta-do-plantel]'] as [string, string]);
  await entrada.click();
  return page.evaluate(() => globalThis.resposta);
}

async function escrever(page: Page): Promise<number[]> {
  await page.getByPlaceholder('Nome', { exact: true }).click();
  await page.waitForTimeout(1000);
  const tempos: number[] = [];
  for (const letra of NOME) {
    await page.evaluate(cronometrar, ['keydown', 'body'] as [string, string]);
    await page.keyboard.press(letra === ' ' ? 'Space' : letra);
    tempos.push(await page.evaluate(() => globalThis.resposta));
    await page.waitForTimeout(60);
  }
  return tempos;
}

construirParaNavegador(process.env.APP_DIR ?? 'dist');
const servico = await abrirServico();
const browser = await chromium.launch({
  executablePath: encontrarChromium(),
  args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
});
try {
  const email = await servico.novaPessoa('muitos', 'treinador_gr');
  const atletas = Array.from({ length: ATLETAS }, (_, i) => ({
    id: `inventado-${i}`,
    nome: `Atleta inventado n.º ${i}`,
    dataNascimento: '2012-03-04',
    escalao: 'Sub-15',
  }));
  await (await servico.como(email)).pedir('POST', '/sync/push', { atletas });

  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler of this file marks named functions with a helper that the page doesn't have.
  await context.addInitScript('globalThis.__name = (funcao) => funcao');
  await context.addInitScript("globalThis.telefone = { permissaoDeAvisos: 'granted', splash: false }");
  const page = await context.newPage();
  const endereco = `http://muitos.orvel.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=${email}#/atletas`);
  await page.getByText(`Plantel · ${ATLETAS}`).waitFor();

  const aberturas: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) aberturas.push(await abrirPlantel(page, endereco));
  console.log(`${ATLETAS} atletas`);
  console.log(`  do toque às primeiras linhas  ${resumo(aberturas)}  (até 100 ms)`);
  console.log(`  da tecla à letra              ${resumo(await escrever(page))}  (até um frame)`);
} finally {
  await browser.close();
  await servico.parar();
}
