// How fast the plan editor's picker answers a letter, over a large library and under a long plan.
// Run it alone with `npm run bench -- planos`.
import { chromium } from '@playwright/test';
import { abrirServico } from '../../e2e/servico.apoio';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { cronometrar, resumo } from '../cronometro';

const PROPRIOS = 1000;
const ITENS = 12;
const PROCURAS = ['queda lateral', 'n.º 99', 'salto'];

construirParaNavegador(process.env.APP_DIR ?? 'dist');
const servico = await abrirServico();
const browser = await chromium.launch({
  executablePath: encontrarChromium(),
  args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
});
try {
  await (await servico.como('ana')).pedir('POST', '/sync/push', {
    exercicios: Array.from({ length: PROPRIOS }, (_, n) => ({ id: `seu-${n}`, nome: `Exercício inventado n.º ${n}` })),
    sessionPlans: [{ id: 'longo', nome: 'Longo', escalao: 'Sub-15' }],
    sessionPlanItems: Array.from({ length: ITENS }, (_, n) => ({
      ...{ id: `item-${n}`, planId: 'longo' },
      ...{ ordem: n + 1, exerciseId: `seu-${n}` },
    })),
  });

  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // The compiler of this file marks named functions with a helper that the page doesn't have.
  await page.addInitScript('globalThis.__name = (funcao) => funcao');
  await page.addInitScript("globalThis.telefone = { permissaoDeAvisos: 'granted', splash: false }");
  await page.goto(`http://ana.orvel.localhost:${servico.porta}/_dev/entrar?como=ana#/sessao-plano?id=longo`);
  await page.getByText('1 · Exercício inventado n.º 0').waitFor();
  await page.getByRole('button', { name: '+ Adicionar exercício' }).click();

  const letras: number[] = [];
  for (const procura of PROCURAS) {
    await page.getByRole('searchbox').fill('');
    await page.waitForTimeout(600);
    for (const letra of procura) {
      await page.evaluate(cronometrar, ['input', '[data-testid=exercicio-a-escolher]'] as [string, string]);
      await page.keyboard.type(letra);
      letras.push(await page.evaluate(() => globalThis.resposta));
      await page.waitForTimeout(120);
    }
  }
  console.log(`O catálogo e ${PROPRIOS} exercícios próprios, num plano de ${ITENS}`);
  console.log(`  da tecla à lista  ${resumo(letras)}  (até um frame)`);
} finally {
  await browser.close();
  await servico.parar();
}
