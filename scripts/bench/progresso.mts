// How fast the progress and a drill's evolution show for an athlete with 5,000 results.
// Run it alone with `npm run bench -- progresso`.
import { chromium, type Locator, type Page } from '@playwright/test';
import { abrirServico } from '../../e2e/servico.apoio';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { cronometrar, resumo } from '../cronometro';

const RESULTADOS = 5000;
const POR_ENVIO = 250;
const ABERTURAS = 10;
const DOIS_ANOS_MS = 730 * 86_400_000;

async function tocar(page: Page, alvo: Locator, aparece: string): Promise<number> {
  await alvo.waitFor();
  await page.waitForTimeout(1000);
  await page.evaluate(cronometrar, ['pointerdown', aparece] as [string, string]);
  await alvo.click();
  return page.evaluate(() => globalThis.resposta);
}

construirParaNavegador(process.env.APP_DIR ?? 'dist');
const servico = await abrirServico();
const browser = await chromium.launch({
  executablePath: encontrarChromium(),
  args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
});
try {
  const leonor = await servico.como('leonor');
  // The worst case: all of one drill and one level.
  const resultados = Array.from({ length: RESULTADOS }, (_, i) => ({
    id: `inventado-${i}`,
    atletaId: `self-${leonor.id}`,
    atletaNome: 'Leonor Salgado',
    drill: 'flash',
    levelId: '3',
    speed: 0,
    modo: 'cronometrada',
    targetMode: 'temporizado',
    duracaoMs: 400,
    pontos: 400 + ((i * 37) % 90) + Math.round(i / 40),
    acertos: 10,
    erros: 0,
    falsosPositivos: 0,
    createdAt: new Date(Date.now() - (i * DOIS_ANOS_MS) / RESULTADOS).toISOString(),
  }));
  for (let i = 0; i < RESULTADOS; i += POR_ENVIO) {
    await leonor.pedir('POST', '/sync/push', { resultados: resultados.slice(i, i + POR_ENVIO) });
  }

  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler of this file marks named functions with a helper that the page doesn't have.
  await context.addInitScript('globalThis.__name = (funcao) => funcao');
  await context.addInitScript("globalThis.telefone = { permissaoDeAvisos: 'granted', splash: false }");
  const page = await context.newPage();
  const endereco = `http://leonor.orvel.localhost:${servico.porta}`;
  const oDrill = page.getByRole('button', { name: `${RESULTADOS} sessões` });
  await page.goto(`${endereco}/_dev/entrar?como=leonor#/dashboard`);
  await oDrill.waitFor();

  const tempos = { progresso: [] as number[], evolucao: [] as number[], tudo: [] as number[] };
  for (let i = 0; i < ABERTURAS; i++) {
    // From a fresh start, so that no result is in memory. The page before lets go of the records a moment later.
    await page.goto('about:blank');
    await page.waitForTimeout(300);
    await page.goto(endereco);
    const entrada = page.getByRole('button', { name: /^Progresso/ });
    tempos.progresso.push(await tocar(page, entrada, '[data-testid=resultado-recente]'));
    tempos.evolucao.push(await tocar(page, oDrill, '[data-testid=curva-do-drill]'));
    tempos.tudo.push(
      await tocar(page, page.getByRole('radio', { name: 'Tudo' }), '[role=radio]:last-child[aria-checked=true]'),
    );
  }
  console.log(`${RESULTADOS} resultados`);
  console.log(`  do toque ao progresso      ${resumo(tempos.progresso)}  (até 200 ms)`);
  console.log(`  do toque à evolução        ${resumo(tempos.evolucao)}  (até 200 ms)`);
  console.log(`  de «Tudo» à curva inteira  ${resumo(tempos.tudo)}`);
} finally {
  await browser.close();
  await servico.parar();
}
