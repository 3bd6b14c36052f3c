// How fast a squad of 300 athletes opens, its form answers a letter, and its comparison shows.
// Run it alone with `npm run bench -- plantel`.
import { chromium, type Page } from '@playwright/test';
import { abrirServico } from '../../e2e/servico.apoio';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { cronometrar, resumo } from '../cronometro';

const ATLETAS = 300;
const MESES_MEDIDOS = 6;
const ABERTURAS = 10;
const NOME = 'Maria Benedita de Albuquerque e Sampaio';

/** From a fresh start each time, so that nothing of the squad is in memory. */
async function abrir(page: Page, endereco: string, botao: RegExp, linha: string): Promise<number> {
  // The page before lets go of the records a moment after it is left.
  await page.goto('about:blank');
  await page.waitForTimeout(300);
  await page.goto(endereco);
  const entrada = page.getByRole('button', { name: botao });
  await entrada.waitFor();
  await page.waitForTimeout(700);
  await page.evaluate(cronometrar, ['pointerdown', `[data-testid=${linha}]`] as [string, string]);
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
    sexo: i % 2 ? 'M' : 'F',
  }));
  const measurements = atletas.flatMap(({ id }, i) =>
    Array.from({ length: MESES_MEDIDOS }, (_, mes) =>
      [
        { id: `${id}-a${mes}`, tipo: 'altura', valor: 140 + (i % 40) + mes / 2 },
        { id: `${id}-p${mes}`, tipo: 'peso', valor: 35 + (i % 30) + mes / 4 },
      ].map((medida) => ({ ...medida, atleta_id: id, medido_em: `2025-0${mes + 1}-15` })),
    ).flat(),
  );
  await (await servico.como(email)).pedir('POST', '/sync/push', { atletas, measurements });

  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler of this file marks named functions with a helper that the page doesn't have.
  await context.addInitScript('globalThis.__name = (funcao) => funcao');
  await context.addInitScript("globalThis.telefone = { permissaoDeAvisos: 'granted', splash: false }");
  const page = await context.newPage();
  const endereco = `http://muitos.orvel.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=${email}#/atletas`);
  await page.getByRole('button', { name: /Desenvolvimento/ }).click();
  await page.getByText(`${ATLETAS} / ${ATLETAS}`).waitFor();

  const aberturas: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) aberturas.push(await abrir(page, endereco, /^Atletas/, 'atleta-do-plantel'));
  console.log(`${ATLETAS} atletas`);
  console.log(`  do toque às primeiras linhas  ${resumo(aberturas)}  (até 100 ms)`);
  console.log(`  da tecla à letra              ${resumo(await escrever(page))}  (até um frame)`);

  const comparacoes: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) {
    comparacoes.push(await abrir(page, `${endereco}/atletas`, /Desenvolvimento/, 'atleta-comparado'));
  }
  console.log(`  do toque à comparação         ${resumo(comparacoes)}  (até 200 ms, ${measurements.length} medições)`);
} finally {
  await browser.close();
  await servico.parar();
}
