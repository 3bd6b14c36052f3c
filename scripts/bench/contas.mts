// How fast an administrator's list of 2,000 accounts shows its rows, and its forms answer a letter.
// Run it alone with `npm run bench -- contas`.
import type { Page } from '@playwright/test';
import { comBancada, medirLetras, medirToque, mostrar, novoTelefone, recomecar, titulo, UM_FRAME } from '../cronometro';

const CONTAS = 2000;
const ABERTURAS = 10;
const NOME = 'Maria Benedita de Albuquerque';

/** Runs in the page, once the rows show: milliseconds from the tap until the reply had arrived. */
function ateAResposta(): number {
  // The newest matching request wins, and its address must end exactly so: one with a query string
  // would not be found.
  const resposta = performance.getEntriesByType('resource').findLast(({ name }) => name.endsWith('/admin/users'));
  const fim = (resposta as PerformanceResourceTiming | undefined)?.responseEnd ?? Number.NaN;
  return fim - (performance.getEntriesByName('toque')[0]?.startTime ?? Number.NaN);
}

async function abrir(page: Page, endereco: string): Promise<number> {
  await recomecar(page, `${endereco}/admin`);
  // The listener belongs to the document now loaded, so it goes in after the restart and before
  // the tap. It listens in the capture phase, ahead of the handlers on the button itself.
  await page.evaluate(() =>
    addEventListener('pointerdown', ({ timeStamp }) => performance.mark('toque', { startTime: timeStamp }), true),
  );
  const desdeOToque = await medirToque(page.getByRole('button', { name: /^Contas/ }), '[data-testid=conta]');
  // Takes the wait for the server out of the figure: rows after 340 ms with a reply at 250 ms
  // count as 90 ms.
  return desdeOToque - (await page.evaluate(ateAResposta));
}

await comBancada(async (servico, browser) => {
  // The recursive query counts from 1 to CONTAS, and the number in each address and code keeps the
  // rows distinct. Every ninth account is blocked, 222 of the 2,000.
  await servico.db.run(
    `WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < ?)
     INSERT INTO contas (nome, email, tipo, perfil, codigo, bloqueada, criada_em)
     SELECT 'Conta inventada n.º ' || i, 'inventada' || i || '@teste.test', 'atleta', 'atleta', 'i' || i, i % 9 = 0, '2026'
     FROM n`,
    [CONTAS],
  );
  const page = await novoTelefone(browser);
  const endereco = `http://alice.brenn.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=alice`);
  await page.getByText('Alice').first().waitFor();

  const tempos: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) tempos.push(await abrir(page, endereco));
  titulo(await page.getByText(/^Contas \(/).innerText());
  mostrar('from the answer to the first rows', tempos, 200);

  await page.getByRole('button', { name: '+ Criar conta' }).click();
  // medirLetras is told no field, so the click must leave the focus in the right one. Without
  // `exact`, Playwright would also accept a longer label that contains the name.
  const escrever = async (name: string) => {
    await page.getByRole('textbox', { name, exact: true }).click();
    await page.waitForTimeout(1000);
    return medirLetras(page, NOME);
  };
  mostrar('from the key to the letter, new account', await escrever('Nome'), UM_FRAME);
  await page.getByRole('button', { name: 'Password Alice Monteiro' }).click();
  mostrar('from the key to the letter, password', await escrever('Nova password (mín. 6)'), UM_FRAME);
});
