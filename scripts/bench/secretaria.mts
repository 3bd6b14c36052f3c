// How fast an office with 300 athletes and 3,000 instalments shows its rows, and its forms answer a letter.
// Run it alone with `npm run bench -- secretaria`.
import type { Page } from '@playwright/test';
import type { apiCreateTeam, apiPrestacoes } from '@/data/api';
import { comBancada, medirLetras, medirToque, mostrar, novoTelefone, recomecar, titulo, UM_FRAME } from '../cronometro';

const ATLETAS = 300;
const QUOTAS = 10;
const ABERTURAS = 10;
const TEXTO = 'Torneio de fim de ano, com transporte';
/** Typed without hyphens: the field puts them in by itself. */
const DATA = '20300615';

/** Runs in the page, once the rows show: milliseconds from the tap until the later of the two replies had arrived. */
function ateAResposta(): number {
  const respostas = performance.getEntriesByType('resource').filter(({ name }) => /\/(quotas|prestacoes)$/.test(name));
  const fim = Math.max(...respostas.map((resposta) => (resposta as PerformanceResourceTiming).responseEnd));
  return fim - (performance.getEntriesByName('toque')[0]?.startTime ?? Number.NaN);
}

async function abrir(page: Page, endereco: string): Promise<number> {
  await recomecar(page, endereco);
  await page.evaluate(() =>
    addEventListener('pointerdown', ({ timeStamp }) => performance.mark('toque', { startTime: timeStamp }), true),
  );
  const desdeOToque = await medirToque(
    page.getByRole('button', { name: /^Quotas e documentos/ }),
    '[data-testid=prestacao]',
  );
  return desdeOToque - (await page.evaluate(ateAResposta));
}

await comBancada(async (servico, browser) => {
  const [ana, sonia] = [await servico.como('ana'), await servico.como('sonia')];
  await servico.db.exec('DELETE FROM quotas; DELETE FROM membros');
  const clube_id = (await servico.db.first<{ id: number }>("SELECT id FROM clubes WHERE nome = 'Atlético da Ribeira'"))
    ?.id;
  const atletas = Array.from({ length: ATLETAS }, (_, i) => ({
    id: `inventado-${i}`,
    nome: `Atleta inventado n.º ${i}`,
  }));
  await ana.pedir('POST', '/sync/push', { atletas });
  const equipa = { name: 'Todos', clube_id, client_op_id: 'todos' };
  const { team } = await ana.pedir<Awaited<ReturnType<typeof apiCreateTeam>>>('POST', '/teams', equipa);
  for (const { id } of atletas) await ana.pedir('POST', `/teams/${team?.id}/members`, { atleta_id: id });
  for (let i = 0; i < QUOTAS; i++) {
    const quota = { nome: `Quota ${i}`, valor_centimos: 2500, periodicidade: 'mensal', dia_vencimento: 8 };
    await sonia.pedir('POST', `/entidades/${clube_id}/quotas`, quota);
  }
  const livro = await sonia.pedir<Awaited<ReturnType<typeof apiPrestacoes>>>(
    'GET',
    `/entidades/${clube_id}/prestacoes`,
  );
  titulo(`${ATLETAS} athletes, ${livro.prestacoes.length} instalments`);

  const page = await novoTelefone(browser);
  const endereco = `http://sonia.brenn.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=sonia@exemplo.test`);
  await page.getByRole('button', { name: /^Quotas e documentos/ }).waitFor();
  const tempos: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) tempos.push(await abrir(page, endereco));
  mostrar('from the answer to the first rows', tempos, 200);

  const escrever = async (name: string, texto = TEXTO) => {
    await page.getByRole('textbox', { name }).click();
    await page.waitForTimeout(1000);
    return medirLetras(page, texto);
  };
  await page.getByRole('button', { name: 'Nova quota' }).click();
  mostrar('from the key to the letter, new fee', await escrever('Nome da quota'), UM_FRAME);
  await page.getByRole('button', { name: 'Marcar paga' }).first().click();
  mostrar('from the key to the letter, payment', await escrever('Nota (opcional)'), UM_FRAME);

  await page.getByRole('tab', { name: 'Documentos' }).click();
  await page
    .getByRole('button', { name: /^Atleta inventado/ })
    .first()
    .click();
  // If the field is touched while its card still opens, the browser's list loses its place and draws all 300 rows. A
  // phone's list doesn't.
  await page.waitForTimeout(800);
  mostrar('from the key to the letter, document', await escrever('Válido até', DATA), UM_FRAME);
});
