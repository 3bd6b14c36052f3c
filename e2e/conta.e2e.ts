import { expect, type Page, test } from '@playwright/test';
import { abrir, abrirComo, entrar, novaPessoa, passaAResponder, pedidos, rede, responde } from './telefone';

const botao = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const alerta = (page: Page) => page.getByRole('alertdialog');

async function sair(page: Page): Promise<void> {
  await botao(page, 'Terminar sessão').click();
  await botao(page, 'Terminar').click();
  await expect(page.getByPlaceholder('Email')).toBeVisible();
}

test('an assistant coach signs up, is asked for a document, and comes back with the very same password', async ({
  page,
}) => {
  await responde(page, {});
  await abrir(page, 'regista', 'brenn', '/conta');
  await page.getByRole('tab', { name: 'Criar conta' }).click();
  await botao(page, 'Treinador adjunto').click();
  await page.getByPlaceholder('Email').fill(' Regista@Teste.test ');
  await page.getByPlaceholder('Palavra-passe').fill(' com espaços ');
  await botao(page, 'Criar conta').click();
  await expect(alerta(page)).toContainText('Escreve o teu nome.');
  await botao(page, 'OK').click();
  await page.getByPlaceholder('Nome').fill('Rita Moura');
  await botao(page, 'Criar conta').click();

  await expect(page).toHaveURL(/verificacao\?passo=1/);
  await page.keyboard.press('Escape');
  await expect(page.getByText('regista@teste.test')).toBeVisible();
  await sair(page);
  await entrar(page, 'regista@teste.test', 'com espaços');
  await expect(alerta(page)).toContainText('não estão certos');
  await botao(page, 'OK').click();
  await entrar(page, 'regista@teste.test', ' com espaços ');
  await expect(page).toHaveURL(/verificacao/);

  const [enviado] = await pedidos(page, 'regista', 'brenn', '/register');
  expect(enviado?.corpo).toMatchObject({ nome: 'Rita Moura', perfil: 'treinador', papel_pretendido: 'adjunto' });
});

test('an athlete without a profile goes to onboarding, but only once the server has said that there is none', async ({
  page,
}) => {
  const email = await novaPessoa(page, 'semperfil', 'atleta');
  await responde(page, {});
  await abrir(page, 'semperfil', 'orvel', '/conta');
  await rede(page, 'semperfil', 'orvel', { falhas: [{ efeito: 'cortar', caminho: '/sync' }] });
  await entrar(page, email);
  await expect(alerta(page)).toContainText('O teu perfil ainda não chegou');
  await rede(page, 'semperfil', 'orvel', {});
  await botao(page, 'Tentar de novo').click();
  await expect(page).toHaveURL(/onboarding/);
});

test('a sign-in that ends after the person has moved on leaves the screen in front alone, and the home makes up for it', async ({
  page,
}) => {
  const email = await novaPessoa(page, 'apressada', 'atleta');
  await responde(page, {});
  await abrir(page, 'apressada', 'orvel');
  await botao(page, 'A minha conta').click();
  await rede(page, 'apressada', 'orvel', { atrasoMs: 700 });
  await entrar(page, email);
  await botao(page, 'Segurança').click();
  await expect.poll(async () => (await pedidos(page, 'apressada', 'orvel', '/sync/pull')).length).toBeGreaterThan(0);
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/seguranca/);

  await rede(page, 'apressada', 'orvel', {});
  await page.keyboard.press('Escape');
  await expect(async () => {
    // On a busy computer the sign-in ends only now, and leads there by itself.
    if (!page.url().endsWith('/onboarding')) await botao(page, 'Fechar').click({ timeout: 1000 });
    await expect(page).toHaveURL(/onboarding/);
  }).toPass();
  await page.keyboard.press('Escape');
  await expect(botao(page, 'A minha conta')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(page).not.toHaveURL(/onboarding/);
});

test('an app that ends in the middle of an athlete’s sign-in or onboarding goes on there at its next start', async ({
  page,
}) => {
  const email = await novaPessoa(page, 'interrompida', 'atleta');
  await responde(page, {});
  await abrir(page, 'interrompida', 'orvel', '/conta');
  await rede(page, 'interrompida', 'orvel', { atrasoMs: 700 });
  await entrar(page, email);
  await expect(page.getByText(email)).toBeVisible();
  await rede(page, 'interrompida', 'orvel', {});
  for (const _inicio of [1, 2]) {
    await abrir(page, 'interrompida', 'orvel');
    await expect(page).toHaveURL(/onboarding/);
  }
  await page.keyboard.press('Escape');
  await expect(botao(page, 'A minha conta')).toBeVisible();
  await page.reload();
  await expect(botao(page, 'A minha conta')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(page).not.toHaveURL(/onboarding/);
});

test('signing out ends a first sync that is under way; without a network too, and the records stay', async ({
  page,
}) => {
  const primeira = await novaPessoa(page, 'primeira', 'atleta');
  const segunda = await novaPessoa(page, 'segunda', 'encarregado');
  await responde(page, {});
  await abrir(page, 'troca', 'orvel', '/conta');
  await rede(page, 'troca', 'orvel', { atrasoMs: 700 });
  await entrar(page, primeira);
  await expect(page.getByText(primeira)).toBeVisible();
  await sair(page);
  await rede(page, 'troca', 'orvel', {});
  await entrar(page, segunda);
  await expect(page.getByText(segunda)).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(page).toHaveURL(/conta$/);
  await rede(page, 'troca', 'orvel', { semRede: true });
  await abrir(page, 'troca', 'orvel', '/atletas');
  await page.getByRole('textbox', { name: 'Nome' }).fill('Gaspar Lima');
  await botao(page, 'Adicionar atleta').click();
  await expect(page.getByText('Gaspar Lima')).toBeVisible();
  await abrir(page, 'troca', 'orvel', '/conta');
  await sair(page);
  await abrir(page, 'troca', 'orvel', '/atletas');
  await expect(page.getByText('Gaspar Lima')).toBeVisible();
});

test('Google: closing it does nothing, a failure is told, an unknown account chooses a profile', async ({ page }) => {
  await responde(page, { google: 'erro' });
  await abrir(page, 'google', 'orvel', '/conta');
  const google = botao(page, 'Continuar com o Google');
  await google.click();
  await expect(alerta(page)).toContainText('não responderam');
  await botao(page, 'OK').click();
  await passaAResponder(page, { google: 'perguntar' });
  for (const resposta of ['Cancelar', 'Já está a entrar']) {
    await google.click();
    await botao(page, resposta).click();
    await expect(google).toBeEnabled();
    await expect(alerta(page)).toBeHidden();
  }
  await google.click();
  await botao(page, 'google.nova@exemplo.test').click();
  await expect(page.getByText('Nova conta com google.nova@exemplo.test')).toBeVisible();
  await botao(page, 'Encarregado de Educação').click();
  await botao(page, 'Criar conta').click();
  await expect(page.getByText('ENCARREGADO', { exact: true })).toBeVisible();
});

test('a server that could not hear of a sign-out is told later, so that it stops sending notices here', async ({
  page,
}) => {
  await responde(page, { permissaoDeAvisos: 'granted' });
  await abrirComo(page, 'ana', 'despedida', 'orvel');
  await botao(page, 'A minha conta').click();
  await rede(page, 'despedida', 'orvel', { semRede: true });
  await sair(page);

  await rede(page, 'despedida', 'orvel', {});
  await page.reload();
  await expect
    .poll(async () => (await pedidos(page, 'despedida', 'orvel', '/logout')).map((p) => p.estado))
    .toContain(204);
});
