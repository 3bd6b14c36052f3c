import { expect, type Page, test } from '@playwright/test';
import { abrirComo, type Edicao, endereco, novaPessoa, rede, responde } from './telefone';

const botao = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const cartao = (page: Page, nome: string) => page.getByRole('button', { name: new RegExp(`^${nome}`) });
const alerta = (page: Page) => page.getByRole('alertdialog');
const contagem = (page: Page) => page.getByText(/^\d+ de \d+ exercícios$/);
const procurar = (page: Page, texto: string) => page.getByRole('searchbox').fill(texto);

async function abrirBiblioteca(page: Page, telefone: string, edicao: Edicao): Promise<void> {
  await page.goto(endereco(telefone, edicao, '/sessoes'));
  await page.getByRole('button', { name: /^Biblioteca/ }).click();
  await expect(contagem(page)).toBeVisible();
}

test('what a coach writes without network reaches every coach once it is approved', async ({ page, browser }) => {
  test.slow();
  await responde(page, {});
  await abrirComo(page, await novaPessoa(page, 'autora', 'treinador_gr'), 'autora', 'orvel');
  await abrirBiblioteca(page, 'autora', 'orvel');
  await rede(page, 'autora', 'orvel', { semRede: true });
  const antes = Number((await contagem(page).innerText()).split(' ')[2]);

  await procurar(page, ' QUEDA lateral ');
  await cartao(page, 'Queda lateral técnica').click();
  await expect(page.getByText('Modelo da plataforma.')).toBeVisible();
  await page.getByLabel('Nome', { exact: true }).fill('   ');
  await botao(page, 'Guardar como cópia minha').click();
  await expect(alerta(page)).toContainText('Escreve o nome do exercício.');
  await botao(page, 'OK').click();
  await page.getByLabel('Nome', { exact: true }).fill(' Queda lateral às cores ');
  await botao(page, 'Duração: mais um').click();
  await botao(page, 'Guardar como cópia minha').dblclick();

  await expect(contagem(page)).toHaveText(`2 de ${antes + 1} exercícios`);
  await expect(cartao(page, 'Queda lateral às cores')).toContainText('proposto');
  await expect(cartao(page, 'Queda lateral técnica')).toContainText('15 min');

  await rede(page, 'autora', 'orvel', {});
  await abrirBiblioteca(page, 'autora', 'orvel');
  const servidor = await browser.newPage();
  const proposta = servidor.getByRole('row', { name: /Queda lateral às cores/ });
  await expect(async () => {
    await servidor.goto(`http://localhost:${process.env.PORTA_DOS_TESTES ?? '8097'}/_dev/decisoes`);
    await proposta.getByRole('button', { name: 'Aprovar' }).click({ timeout: 500 });
  }).toPass();

  await abrirComo(page, await novaPessoa(page, 'leitora', 'treinador_gr'), 'leitora', 'orvel');
  await abrirBiblioteca(page, 'leitora', 'orvel');
  await botao(page, /atualizar biblioteca/).click();
  await expect(alerta(page)).toContainText(/[1-9]\d* exercício\(s\) adicionado/);
  await botao(page, 'OK').click();
  await expect(botao(page, /atualizar biblioteca/)).toBeHidden();
  await procurar(page, 'às cores');
  await cartao(page, 'Queda lateral às cores').click();
  await expect(botao(page, 'Guardar como cópia minha')).toBeVisible();

  await abrirBiblioteca(page, 'autora', 'orvel');
  await procurar(page, 'às cores');
  await expect(cartao(page, 'Queda lateral às cores')).toContainText('aprovado');
  await expect(contagem(page)).toHaveText(/^1 de/);
});

test('folders need the network, and a name typed without it is still there when it is back', async ({ page }) => {
  await responde(page, {});
  await abrirComo(page, await novaPessoa(page, 'pastas', 'treinador_gr'), 'pastas', 'orvel');
  await abrirBiblioteca(page, 'pastas', 'orvel');
  await rede(page, 'pastas', 'orvel', { semRede: true });
  await page
    .getByRole('button', { name: /^Guardar .+ numa pasta$/ })
    .first()
    .click();
  await page.getByPlaceholder('Nova pasta').fill('Terça');
  await botao(page, 'Criar').click();
  await expect(alerta(page)).toContainText('Não foi possível guardar');
  await botao(page, 'OK').click();

  await rede(page, 'pastas', 'orvel', {});
  await botao(page, 'Criar').click();
  await page.getByRole('checkbox', { name: 'Terça' }).click();
  await expect(page.getByRole('checkbox', { name: 'Terça' })).toBeChecked();
  await page.keyboard.press('Escape');
  await botao(page, 'Terça').click();
  await expect(contagem(page)).toHaveText(/^1 de/);

  await page.getByRole('button', { name: /^Guardar .+ numa pasta$/ }).click();
  await botao(page, 'Apagar Terça').click();
  await alerta(page).getByRole('button', { name: 'Apagar' }).click();
  await expect(page.getByText('Ainda não tens pastas.')).toBeVisible();
  await botao(page, 'Fechar').click();
  await expect(contagem(page)).toHaveText(/^(\d+) de \1 /);
});

test('a field coach chooses whom to train, for every screen and for the next start', async ({ page }) => {
  await responde(page, {});
  await abrirComo(page, 'rui', 'escolhe', 'brenn');

  await page.goto(endereco('escolhe', 'brenn', '/exercicios'));
  const deCampo = await contagem(page).innerText();
  await procurar(page, 'queda lateral técnica');
  await expect(page.getByText('Nenhum exercício corresponde aos filtros.')).toBeVisible();
  await botao(page, 'GR').click();
  await cartao(page, 'Queda lateral técnica').click();
  await expect(page.getByRole('radio', { name: 'GR', exact: true })).toBeChecked();

  await page.goto(endereco('escolhe', 'brenn', '/exercicios'));
  await expect(contagem(page)).not.toHaveText(deCampo);
});
