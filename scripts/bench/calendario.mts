// How fast the month view steps over 2,000 assigned trainings. Run it alone with `npm run bench -- calendario`.
import { chromium } from '@playwright/test';
import { abrirServico } from '../../e2e/servico.apoio';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { cronometrar, resumo } from '../cronometro';

const TREINOS = 2000;
const DIAS = 365;
const PASSOS = 10;

/** Copies of one of Ana's trainings, spread over the year to come, under five titles. */
const MULTIPLICAR = `
WITH RECURSIVE varios(n) AS (SELECT 0 UNION ALL SELECT n + 1 FROM varios WHERE n + 1 < ${TREINOS})
INSERT INTO atribuicoes (treinador, atleta, equipa, plano, itens, titulo, para, estado)
SELECT treinador, atleta, equipa, plano, itens, 'Treino ' || (n / ${DIAS} % 5),
  date('now', '+' || (n % ${DIAS}) || ' days'), CASE n % 3 WHEN 0 THEN 'completed' ELSE 'pending' END
FROM varios, (SELECT * FROM atribuicoes WHERE treinador = ? AND equipa IS NOT NULL LIMIT 1)`;

/** Finds the grid by a day that only that month's has, with its trainings. */
function seletorDoMes(meses: number): string {
  const hoje = new Date();
  const dia = new Date(hoje.getFullYear(), hoje.getMonth() + meses, 20);
  return `[aria-label*=", 20 ${dia.toLocaleDateString('pt-PT', { month: 'long' })};"][aria-label*="Treino 0"]`;
}

construirParaNavegador(process.env.APP_DIR ?? 'dist');
const servico = await abrirServico();
const browser = await chromium.launch({
  executablePath: encontrarChromium(),
  args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
});
try {
  await servico.db.run(MULTIPLICAR, [(await servico.como('ana')).id]);
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler of this file marks named functions with a helper that the page doesn't have.
  await context.addInitScript('globalThis.__name = (funcao) => funcao');
  await context.addInitScript("globalThis.telefone = { permissaoDeAvisos: 'granted', splash: false }");
  const page = await context.newPage();
  await page.goto(`http://muitos.orvel.localhost:${servico.porta}/_dev/entrar?como=ana#/calendario`);
  await page.getByRole('radio', { name: 'Mês' }).click();
  await page.locator('[aria-label*="Treino 0"]').first().waitFor();

  const passos: number[] = [];
  for (let n = 1; n <= PASSOS; n++) {
    await page.waitForTimeout(1000);
    await page.evaluate(cronometrar, ['pointerup', seletorDoMes(n)] as [string, string]);
    await page.getByRole('button', { name: 'Mês seguinte' }).click();
    passos.push(await page.evaluate(() => globalThis.resposta));
  }
  console.log(`${TREINOS} treinos atribuídos`);
  console.log(`  do toque ao mês seguinte  ${resumo(passos)}  (até 100 ms)`);
} finally {
  await browser.close();
  await servico.parar();
}
