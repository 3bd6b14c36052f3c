import { expect, type Page, test } from '@playwright/test';
import { abrir, abrirComo, endereco, noServidor, rede, responde } from './telefone';

const botao = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
/** The stage is one large button, named after the word on it. */
const palco = (page: Page, palavra: string) => page.getByRole('button', { name: new RegExp(`^${palavra}`) });
const nota = (page: Page) => page.getByRole('status');

async function escolherAtleta(page: Page, nome: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Nome' }).fill(nome);
  await botao(page, 'Adicionar atleta').click();
  await expect(page.getByRole('radio', { name: nome })).toBeChecked();
}

test('without a network each drill records for the current athlete, in the Top 100 of its level', async ({ page }) => {
  await responde(page, { ritmo: 0.05 });
  // Chance always falls on the first: red in go/no-go, the first pad in Simon.
  await page.addInitScript(() => {
    Math.random = () => 0;
  });
  await rede(page, 'joga', 'orvel', { semRede: true });
  await abrir(page, 'joga', 'orvel', '/atletas');
  await escolherAtleta(page, 'Vicente');

  await abrir(page, 'joga', 'orvel', '/drills/reacao-simples');
  await botao(page, '3').click();
  await botao(page, 'Começar').click();
  for (let i = 0; i < 3; i++) await palco(page, 'JÁ!').click();
  await expect(page.getByText(/^#\d · \d+ ms$/)).toHaveCount(3);
  await expect(nota(page)).toHaveText(/^Registado no Top 100 · Vicente · \d+ ms \(3 tentativas\)\.$/);

  await abrir(page, 'joga', 'orvel', '/drills/go-no-go');
  await botao(page, 'Avançado').click();
  await botao(page, 'Começar').click();
  await expect(nota(page)).toContainText('Vicente · 400 pts (Avançado)');

  await abrir(page, 'joga', 'orvel', '/drills/simon');
  await botao(page, 'Rápido').click();
  await botao(page, 'Começar').click();
  for (const [ronda, pad] of [
    ['ronda 1', '1'],
    ['ronda 2', '4'],
  ] as const) {
    await expect(page.getByText(`Repete a sequência · ${ronda}`)).toBeVisible();
    const caixa = await page.getByRole('img', { name: pad, exact: true }).boundingBox();
    if (caixa) await page.mouse.click(caixa.x + caixa.width / 2, caixa.y + caixa.height / 2);
  }
  await expect(nota(page)).toContainText('Vicente · 1 (Rápido)');

  await abrir(page, 'joga', 'orvel', '/rankings?drill=reacao&levelId=t3');
  await expect(page.getByText('Vicente')).toHaveCount(1);
  await botao(page, 'Limpar Reação · 3 tentativas').click();
  await botao(page, 'Apagar').click();
  await expect(page.getByText('Ainda não há resultados para Reação · 3 tentativas.')).toBeVisible();
  await botao(page, 'Simon').click();
  await botao(page, 'Rápido').click();
  await expect(page.getByText('Vicente')).toHaveCount(1);
});

test('a run counts for an athlete whose profile is still on its way, and not at all when a call comes', async ({
  page,
}) => {
  await responde(page, { ritmo: 0.05 });
  await rede(page, 'novo', 'orvel', { atrasoMs: 2000 });
  await abrirComo(page, 'tomas', 'novo', 'orvel');
  await page.goto(endereco('novo', 'orvel', '/drills/reacao-simples'));
  await botao(page, '3').click();
  await botao(page, 'Começar').click();
  for (let i = 0; i < 3; i++) await palco(page, 'JÁ!').click();
  await expect(nota(page)).toContainText('Registado no Top 100 · Tomás Nogueira');

  await botao(page, 'Repetir').click();
  await expect(palco(page, 'JÁ!')).toBeVisible();
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect(botao(page, 'Começar')).toBeVisible();
});

test('no sync starts during a run; one that was asked for starts when the run is left', async ({ page }) => {
  const pulls = async () => {
    const registo = await noServidor(page, 'GET', '/_dev/registo?telefone=quieto.orvel');
    return (registo as { pedidos: { caminho: string }[] }).pedidos.filter((p) => p.caminho.startsWith('/sync')).length;
  };
  await responde(page, {});
  await abrirComo(page, 'tomas', 'quieto', 'orvel');
  await expect.poll(pulls).toBeGreaterThan(0);
  await page.getByRole('button', { name: /^Treina/ }).click();
  await page.getByRole('button', { name: /^Simon/ }).click();
  await botao(page, 'Começar').click();
  await page.waitForTimeout(3000);
  const antes = await pulls();

  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.waitForTimeout(700);
  expect(await pulls()).toBe(antes);
  await page.keyboard.press('Escape');
  await expect.poll(pulls).toBeGreaterThan(antes);
});

test('a late global ranking never replaces that of the drill chosen since', async ({ page }) => {
  await responde(page, {});
  await abrirComo(page, 'ana', 'tardio', 'orvel');
  await page.goto(endereco('tardio', 'orvel', '/global?drill=reacao&levelId=t5'));
  await expect(page.getByText('Tomás N.')).toBeVisible();

  await botao(page, 'Simon').click();
  await rede(page, 'tardio', 'orvel', { atrasoMs: 1200 });
  await botao(page, 'Normal').click();
  await rede(page, 'tardio', 'orvel', {});
  await botao(page, 'Go/No-Go').click();
  await expect(page.getByText('Ainda não há resultados para Go/No-Go · Iniciante.')).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(page.getByText('Tomás N.')).toHaveCount(0);

  await rede(page, 'tardio', 'orvel', { semRede: true });
  await botao(page, 'Base').click();
  await expect(page.getByText('Sem ligação ao servidor. Verifica a internet.')).toBeVisible();
  await rede(page, 'tardio', 'orvel', {});
  await botao(page, 'Tentar de novo').click();
  await expect(page.getByText('Tomás N.')).toBeVisible();
});
