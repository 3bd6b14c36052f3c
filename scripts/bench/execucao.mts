// How fast an attendance tap in a squad of 30 is shown and stored, and how fast a list of 300 sessions opens.
// Run it alone with `npm run bench -- execucao`.
import { chromium, type Page } from '@playwright/test';
import { abrirServico } from '../../e2e/servico.apoio';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { cronometrar, resumo } from '../cronometro';

const ATLETAS = 30;
const SESSOES = 300;
const ITENS = 6;
const ABERTURAS = 10;

declare global {
  var toque: { em: number; baseRespondeu: number };
}

/** Runs in the page. The records live in a worker: its last answer after a tap is the end of that tap's write. */
function vigiarBase(): void {
  globalThis.toque = { em: 0, baseRespondeu: 0 };
  window.addEventListener('pointerup', ({ timeStamp }) => Object.assign(globalThis.toque, { em: timeStamp }), true);
  globalThis.Worker = class extends Worker {
    constructor(...dados: ConstructorParameters<typeof Worker>) {
      super(...dados);
      this.addEventListener('message', () => Object.assign(globalThis.toque, { baseRespondeu: performance.now() }));
    }
  };
}

/** From a fresh start each time, so that nothing of the list is in memory. */
async function abrirLista(page: Page, endereco: string): Promise<number> {
  // The page before lets go of the records a moment after it is left.
  await page.goto('about:blank');
  await page.waitForTimeout(300);
  await page.goto(`${endereco}/sessoes`);
  const entrada = page.getByRole('button', { name: 'Realizadas' });
  await entrada.waitFor();
  await page.waitForTimeout(1000);
  await page.evaluate(cronometrar, ['pointerup', '[data-testid=sessao-da-lista]'] as [string, string]);
  await entrada.click();
  return page.evaluate(() => globalThis.resposta);
}

async function marcarPresencas(page: Page) {
  await page.getByTestId('sessao-da-lista').first().click();
  await page.getByText(`Presenças · ${ATLETAS} de ${ATLETAS}`).waitFor();
  await page.waitForTimeout(1000);
  const [mostrado, guardado]: [number[], number[]] = [[], []];
  for (let n = 0; n < ATLETAS; n++) {
    const nome = `Atleta n.º ${n}`;
    await page.evaluate(cronometrar, ['pointerup', `[aria-label="${nome}, Falta"]`] as [string, string]);
    await page.getByRole('button', { name: `${nome}, presente` }).click();
    mostrado.push(await page.evaluate(() => globalThis.resposta));
    await page.waitForTimeout(400);
    guardado.push(await page.evaluate(() => globalThis.toque.baseRespondeu - globalThis.toque.em));
  }
  return { mostrado, guardado };
}

const varios = <T,>(quantos: number, fazer: (n: number) => T) => Array.from({ length: quantos }, (_, n) => fazer(n));

construirParaNavegador(process.env.APP_DIR ?? 'dist');
const servico = await abrirServico();
const browser = await chromium.launch({
  executablePath: encontrarChromium(),
  args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
});
try {
  const email = await servico.novaPessoa('muitas', 'treinador_gr');
  await (await servico.como(email)).pedir('POST', '/sync/push', {
    atletas: varios(ATLETAS, (n) => ({ id: `inventado-${n}`, nome: `Atleta n.º ${n}`, escalao: 'Sub-15' })),
    sessionInstances: varios(SESSOES, (n) => ({
      id: `sessao-${n}`,
      date: new Date(Date.UTC(2025, 0, 1 + n)).toISOString().slice(0, 10),
    })),
    sessionInstanceItems: varios(SESSOES * ITENS, (n) => ({
      id: `item-${n}`,
      instanceId: `sessao-${n % SESSOES}`,
      ordem: Math.floor(n / SESSOES) + 1,
      exerciseNome: 'Queda lateral técnica',
    })),
  });

  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler of this file marks named functions with a helper that the page doesn't have.
  await context.addInitScript('globalThis.__name = (funcao) => funcao');
  await context.addInitScript("globalThis.telefone = { permissaoDeAvisos: 'granted', splash: false }");
  await context.addInitScript(vigiarBase);
  const page = await context.newPage();
  const endereco = `http://muitas.orvel.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=${email}#/sessoes-instancias`);
  await page.getByTestId('sessao-da-lista').first().waitFor();

  const aberturas: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) aberturas.push(await abrirLista(page, endereco));
  console.log(`${SESSOES} sessões`);
  console.log(`  do toque às primeiras linhas  ${resumo(aberturas)}  (até 100 ms)`);
  const { mostrado, guardado } = await marcarPresencas(page);
  console.log(`Presenças de ${ATLETAS} atletas`);
  console.log(`  do toque ao ecrã              ${resumo(mostrado)}  (até um frame)`);
  console.log(`  do toque a ficar guardado     ${resumo(guardado)}  (até 50 ms)`);
} finally {
  await browser.close();
  await servico.parar();
}
