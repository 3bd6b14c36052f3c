import { readdirSync } from 'node:fs';
import { expect, test } from '@playwright/test';
import { ORDEM_DA_PILHA } from '../shell/rotas';
import { abrir, abrirComo, endereco, noServidor, novaPessoa, responde } from './telefone';

test('every route opens', async ({ page }) => {
  test.slow();
  const erros: string[] = [];
  page.on('pageerror', (erro) => erros.push(`${page.url()}: ${erro.message}`));
  await abrir(page, 'rotas', 'orvel');
  const ficheiros = readdirSync('app', { recursive: true, encoding: 'utf8' }).filter((f) => /^[^_].*\.tsx$/.test(f));
  expect(ficheiros.length).toBeGreaterThan(ORDEM_DA_PILHA.length);
  for (const rota of ficheiros.map((f) => f.replace(/(\/?index)?\.tsx$/, ''))) {
    await page.goto(endereco('rotas', 'orvel', `/${rota}`));
    await expect(page.getByRole('heading').or(page.getByRole('button')).first(), rota).toBeVisible();
    await expect(page.getByText('Unmatched Route'), rota).toHaveCount(0);
    await expect(page.getByTestId('ecra-falhado'), rota).toHaveCount(0);
  }
  expect(erros).toEqual([]);
});

test('the start page leads to phones in three editions', async ({ page }) => {
  await page.goto(`http://localhost:${process.env.PORTA_DOS_TESTES ?? '8097'}`);
  for (const edicao of ['Orvel Quane', 'Brenn Sulo', 'Quiro Danvel']) {
    await expect(page.getByRole('heading', { name: edicao })).toBeVisible();
  }
});

test('a tapped notice opens its screen once, on top of the home', async ({ page }) => {
  const aviso = encodeURIComponent(JSON.stringify({ id: 'a1', data: { screen: 'documentos' } }));
  const comAviso = `/?aviso=${aviso}`;
  await abrir(page, 'avisado', 'orvel', comAviso);
  await expect(page).toHaveURL(/meus-documentos/);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(endereco('avisado', 'orvel', comAviso));

  await abrir(page, 'avisado', 'orvel', comAviso);
  await page.waitForTimeout(500);
  await expect(page).not.toHaveURL(/meus-documentos/);
});

test('a second tab on one phone says why it has no records', async ({ page, context }) => {
  await abrir(page, 'dois', 'orvel', '/atletas');
  const segundo = await context.newPage();
  await abrir(segundo, 'dois', 'orvel', '/atletas');
  await expect(segundo.getByText(/separador/)).toBeVisible();
});

test('a screen whose code does not come says so, and opens once it does', async ({ page }) => {
  await page.route('**/ecras-*.js', (pedido) => pedido.abort());
  await abrir(page, 'sem-codigo', 'orvel', '/conta');
  await page.unroute('**/ecras-*.js');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Tentar de novo' }).click();
  await expect(page.getByRole('heading', { name: 'Conta' })).toBeVisible();
});

test('a screen that throws says so, with a way back and a retry that loads anew', async ({ page }) => {
  await responde(page, {});
  await abrirComo(page, await novaPessoa(page, 'tropeca', 'atleta'), 'tropeca', 'orvel');
  await page.route('**/ranking/global*', (pedido) => pedido.fulfill({ json: { rows: [null] } }));
  await abrir(page, 'tropeca', 'orvel', '/global');
  const falha = page.getByText('Não foi possível mostrar este ecrã.');
  await expect(falha).toBeVisible();
  await page.getByRole('button', { name: 'Voltar' }).click();
  await expect(page.getByRole('button', { name: 'A minha conta' })).toBeVisible();

  await abrir(page, 'tropeca', 'orvel', '/global');
  await expect(falha).toBeVisible();
  await page.unroute('**/ranking/global*');
  await page.getByRole('button', { name: 'Tentar de novo' }).click();
  await expect(page.getByText('Simon')).toBeVisible();
  await expect(falha).toHaveCount(0);
});

test('the app opens while the server is out of reach', async ({ page }) => {
  await noServidor(page, 'PUT', '/_dev/telefones/longe.quiro', { semRede: true });
  await abrir(page, 'longe', 'quiro', '/atletas');
  await expect(page.getByRole('button', { name: 'Adicionar atleta' })).toBeVisible();
});
