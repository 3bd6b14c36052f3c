// How fast the plan editor's picker answers a letter, over a large library and under a long plan.
// Run it alone with `npm run bench -- planos`.
import { comBancada, medirLetras, mostrar, novoTelefone, titulo, UM_FRAME } from '../cronometro';

const PROPRIOS = 1000;
const ITENS = 12;
/**
 * The middle search is a narrow one: of the 1,000 invented names, only number 99 and numbers 990
 * to 999 contain it.
 */
const PROCURAS = ['queda lateral', 'n.º 99', 'salto'];

await comBancada(async (servico, browser) => {
  // The plan's items point by id at the first twelve invented exercises, and their order counts
  // from 1. Exercises, plan and items travel in one push.
  await (await servico.como('ana')).pedir('POST', '/sync/push', {
    exercicios: Array.from({ length: PROPRIOS }, (_, n) => ({ id: `seu-${n}`, nome: `Exercício inventado n.º ${n}` })),
    sessionPlans: [{ id: 'longo', nome: 'Longo', escalao: 'Sub-15' }],
    sessionPlanItems: Array.from({ length: ITENS }, (_, n) => ({
      id: `item-${n}`,
      planId: 'longo',
      ordem: n + 1,
      exerciseId: `seu-${n}`,
    })),
  });

  const page = await novoTelefone(browser);
  await page.goto(`http://ana.orvel.localhost:${servico.porta}/_dev/entrar?como=ana#/sessao-plano?id=longo`);
  // This row joins the plan's first item to the name of its exercise, so once it shows, both have
  // arrived and the picker can be opened.
  await page.getByText('1 · Exercício inventado n.º 0').waitFor();
  await page.getByRole('button', { name: '+ Adicionar exercício' }).click();

  const letras: number[] = [];
  for (const procura of PROCURAS) {
    // Each search starts from an empty field, and the pause keeps the redrawing of the full list
    // out of the first letter's time.
    await page.getByRole('searchbox').fill('');
    await page.waitForTimeout(600);
    letras.push(...(await medirLetras(page, procura, '[data-testid=exercicio-a-escolher]')));
  }
  titulo(`The catalogue and ${PROPRIOS} own exercises, in a plan of ${ITENS}`);
  mostrar('from the key to the list', letras, UM_FRAME);
});
