/*
 * Checks in a browser that the app starts, that its routes and the start page lead where they
 * should, and that it copes when something is missing. The later tests take away the network, a
 * script or a usable answer, then look for a message and a way on. Failures are staged with
 * `page.route` or `telefone.rede` before the screen that meets them is opened.
 */
import { readdirSync } from 'node:fs';
import { ORDEM_DA_PILHA } from '@/shell/rotas';
import { expect, test } from './teste.apoio';

test('every route opens', async ({ telefone, page }) => {
  const erros: string[] = [];
  page.on('pageerror', (erro) => erros.push(`${page.url()}: ${erro.message}`));
  const ficheiros = readdirSync('app', { recursive: true, encoding: 'utf8' }).filter((f) => /^[^_].*\.tsx$/.test(f));
  // Without this, a folder read as empty would pass, as the loop would have nothing to open.
  expect(ficheiros.length).toBeGreaterThan(ORDEM_DA_PILHA.length);
  // The path loses its ending and a closing `index`: `index.tsx` gives the empty route, and
  // `x/index.tsx` gives `x`.
  for (const rota of ficheiros.map((f) => f.replace(/(\/?index)?\.tsx$/, ''))) {
    await page.goto(telefone.endereco(`/${rota}`));
    await expect(page.getByRole('heading').or(page.getByRole('button')).first(), rota).toBeVisible();
    await expect(telefone.texto('Unmatched Route'), rota).toHaveCount(0);
    await expect(page.getByTestId('ecra-falhado'), rota).toHaveCount(0);
  }
  // Compared only after the last route, so that one run reports the errors of all, each with its
  // address.
  expect(erros).toEqual([]);
});

test('the start page opens a phone that says whose it is beside it, asks nothing, and leads back', async ({
  page,
  servico,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(servico.pagina('/?lingua=en'));
  let deixarVir = () => {};
  const podeVir = new Promise<void>((resolve) => {
    deixarVir = resolve;
  });
  // Scripts wait until `deixarVir` is called, so the name beside the phone has to appear before
  // any of the app's code has run.
  await page.route('**/*.js', (script) => podeVir.then(() => script.continue()));
  // The click must not wait for a page whose scripts are still held.
  await page.getByRole('link', { name: /^A head coach/ }).click({ noWaitAfter: true });
  const aoLado = page.getByRole('complementary');
  await expect(aoLado).toHaveText(/^Phone of\s*Rui Tavares/, { useInnerText: true });
  deixarVir();
  await expect(page.getByRole('button', { name: 'Substitution' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('button', { name: /^Sessions/ })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // On a narrow window the frame goes away; widening it again must bring back the link used next.
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.locator('#moldura')).toHaveCount(0);
  await page.setViewportSize({ width: 1280, height: 800 });
  await aoLado.getByRole('link', { name: 'Other phones' }).click();
  await expect(page.getByRole('heading', { name: 'Everybody' })).toBeVisible();
});

test('the start page leads to phones in three editions', async ({ page, servico }) => {
  await page.goto(servico.pagina());
  // Simão has no profile yet, so his phone begins with it.
  await page.getByRole('link', { name: /^Simão Novais, Orvel/ }).click();
  await expect(page.getByRole('heading', { name: 'O teu perfil' })).toBeVisible();

  await page.goto(servico.pagina());
  await page.getByRole('link', { name: /^Clube/ }).click();
  await expect(page.getByRole('heading', { name: 'Visão do clube' })).toBeVisible();
  await page.getByRole('button', { name: 'Voltar' }).click();
  await expect(page.getByRole('button', { name: /^Página do clube/ })).toBeVisible();

  await page.goto(servico.pagina());
  for (const edicao of ['Orvel Quane', 'Brenn Sulo', 'Quiro Danvel']) {
    await expect(page.getByRole('heading', { name: edicao })).toBeVisible();
  }
  await page.getByRole('link', { name: 'Ecrãs' }).click();
  await page.getByRole('link', { name: 'exercicio-edit ana' }).click();
  // The dot after `id=` asks for at least one character, so an address with an empty id fails.
  await expect(page).toHaveURL(/ana\.orvel.*exercicio-edit\?id=./);
});

test('the splash covers the start, and goes by itself', async ({ telefone, page }) => {
  await telefone.responde({ splash: true });
  // `commit` returns as soon as the answer begins to arrive. Waiting for the full load could miss
  // the splash, which leaves by itself.
  await page.goto(telefone.endereco(), { waitUntil: 'commit' });
  await page.getByTestId('splash').waitFor();
  await expect(page.getByTestId('splash')).toHaveCount(0);
});

test('a tapped notice opens its screen once, on top of the home', async ({ telefone, page }) => {
  const aviso = encodeURIComponent(JSON.stringify({ id: 'a1', data: { screen: 'documentos' } }));
  const comAviso = `/?aviso=${aviso}`;
  await telefone.abrir(comAviso);
  await expect(page).toHaveURL(/meus-documentos/);
  await telefone.voltar();
  // Home keeps the notice in its address, so opening that address again must not count as a new
  // tap.
  await expect(page).toHaveURL(telefone.endereco(comAviso));

  await telefone.abrir(comAviso);
  // An absence needs time to be proved: checked at once, it would pass before a late navigation.
  await page.waitForTimeout(500);
  await expect(page).not.toHaveURL(/meus-documentos/);
});

test('Back leads from a screen that an address opened to the home, and stays there', async ({ telefone, page }) => {
  await telefone.abrir('/drills');
  await expect(telefone.titulo('Reação e movimento')).toBeVisible();
  // The first Back leaves the screen; the second is pressed on the home and must change nothing.
  for (const _ of ['screen', 'home']) {
    await telefone.voltar();
    await expect(page).toHaveURL(telefone.endereco());
    await expect(telefone.botao('A minha conta')).toBeVisible();
  }
});

test('a second tab on one phone says why it has no records', async ({ telefone, context }) => {
  await telefone.abrir('/atletas');
  // A page of the same browser context shares its storage, which makes this a second tab on the
  // same phone.
  const segundo = await context.newPage();
  await segundo.goto(telefone.endereco('/atletas'));
  await expect(segundo.getByRole('alertdialog')).toContainText('separador');
});

test('a screen whose code does not come says so, and opens once it does', async ({ telefone, page }) => {
  await page.route('**/ecras-*.js', (pedido) => pedido.abort());
  await telefone.abrir('/conta');
  // The scripts are let through before the retry, which has to fetch the code again instead of
  // keeping the failure.
  await page.unroute('**/ecras-*.js');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Tentar de novo' }).click();
  await expect(telefone.titulo('Conta')).toBeVisible();
});

test('a screen that throws says so, with a way back and a retry that loads anew', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.abrirComo(await servico.novaPessoa('tropeca', 'atleta'));
  // The answer is a valid one with status 200, so the request succeeds and it is the null row that
  // breaks the screen.
  await page.route('**/ranking/global*', (pedido) => pedido.fulfill({ json: { rows: [null] } }));
  await telefone.abrir('/global');
  const falha = telefone.texto('Não foi possível mostrar este ecrã.');
  await expect(falha).toBeVisible();
  // React's own message names addresses of its site.
  await expect(page.getByTestId('ecra-falhado')).toHaveText('Não foi possível mostrar este ecrã.');
  await page.getByRole('button', { name: 'Voltar' }).click();
  await expect(page.getByRole('button', { name: 'A minha conta' })).toBeVisible();

  // The answer is still broken on this second visit. Only after `unroute` can the retry show
  // Simon, and only if it asks the server anew.
  await telefone.abrir('/global');
  await expect(falha).toBeVisible();
  await page.unroute('**/ranking/global*');
  await page.getByRole('button', { name: 'Tentar de novo' }).click();
  await expect(telefone.texto('Simon')).toBeVisible();
  await expect(falha).toHaveCount(0);
});

test('the app opens while the server is out of reach', async ({ telefone, page }) => {
  telefone.edicao = 'quiro';
  // Cut before the first opening, so the button cannot depend on an answer from the server.
  await telefone.rede({ semRede: true });
  await telefone.abrir('/atletas');
  await expect(page.getByRole('button', { name: 'Adicionar' })).toBeVisible();
});
