import { expect, type Page, test } from '@playwright/test';
import { codigoTotp, passoTotp } from '../server/http/segredos';
import { abrir, abrirComo, entrar, novaPessoa, passaAResponder, rede, responde } from './telefone';

const botao = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const alerta = (page: Page) => page.getByRole('alertdialog');
const codigo = (page: Page) => page.getByPlaceholder('000000');

async function sair(page: Page): Promise<void> {
  await botao(page, 'Terminar sessão').click();
  await botao(page, 'Terminar').click();
}

test('two factors: turned on with an authenticator, asked for at sign-in, turned off again', async ({ page }) => {
  const email = await novaPessoa(page, 'fator', 'encarregado');
  await responde(page, {});
  await abrir(page, 'fator', 'orvel', '/conta');
  await entrar(page, email);
  await botao(page, 'Segurança').click();
  await botao(page, 'Ativar duplo fator').click();
  const segredo = /Chave: (\w+)/.exec((await page.getByText('Chave:').textContent()) ?? '')?.[1] ?? '';
  const mostrado = (passos = 0) => codigoTotp(segredo, passoTotp(Date.now()) + passos);

  await codigo(page).fill('12345');
  await botao(page, 'Confirmar e ativar').click();
  await expect(alerta(page)).toContainText('O código não está certo.');
  await botao(page, 'OK').click();
  await codigo(page).fill(` ${mostrado()} `);
  await botao(page, 'Confirmar e ativar').click();
  const guardados = page.getByText(/^\d{5}-\d{5}$/);
  await expect(guardados).toHaveCount(8);
  const recuperacao = (await guardados.first().textContent()) ?? '';
  await botao(page, 'Guardei-os').click();
  await expect(guardados).toHaveCount(0);
  await expect(page.getByText('✓ Duplo fator ativo')).toBeVisible();

  await page.keyboard.press('Escape');
  await sair(page);
  await entrar(page, email);
  await botao(page, 'Verificar').click();
  await expect(alerta(page)).toBeHidden();
  await botao(page, 'Voltar').last().click();
  await expect(page.getByPlaceholder('Email')).toHaveValue(email);
  await botao(page, 'Entrar').click();
  await codigo(page).fill(recuperacao);
  await botao(page, 'Verificar').click();
  await botao(page, 'Segurança').click();

  await botao(page, 'Desativar').click();
  await codigo(page).fill(mostrado(1));
  await rede(page, 'fator', 'orvel', { falhas: [{ efeito: 'perder', caminho: '/2fa/disable', vezes: 1 }] });
  await botao(page, 'Desativar duplo fator').click();
  await expect(alerta(page)).toContainText('Sem ligação');
  await botao(page, 'OK').click();
  await expect(botao(page, 'Ativar duplo fator')).toBeVisible();
});

test('the lock opens only to its owner, to a phone without fingerprints, and to signing out', async ({ page }) => {
  const desbloquear = botao(page, 'Desbloquear');
  await responde(page, { biometria: 'recusa' });
  await abrirComo(page, 'helena', 'trancado', 'orvel');
  await abrir(page, 'trancado', 'orvel', '/seguranca');
  await botao(page, 'Ativar bloqueio').click();
  await expect(alerta(page)).toContainText('Não ativei');
  await botao(page, 'OK').click();
  await passaAResponder(page, { biometria: 'aceita' });
  await botao(page, 'Ativar bloqueio').click();
  await expect(page.getByText('Ativo neste aparelho.')).toBeVisible();

  await responde(page, { falhas: { biometria: true } });
  await page.reload();
  await desbloquear.click();
  await page.keyboard.press('Escape');
  await expect(desbloquear).toBeVisible();
  await passaAResponder(page, { biometria: 'aceita', falhas: {} });
  await desbloquear.click();
  await expect(desbloquear).toBeHidden();

  await responde(page, { biometria: 'nenhuma' });
  await page.reload();
  await expect(page.getByText('não tem Face ID')).toBeVisible();
});

test('signing out from the lock without a network puts the records out of reach, until their owner is back', async ({
  page,
}) => {
  const email = await novaPessoa(page, 'achado', 'treinador_gr');
  const atleta = page.getByText('Zeferino Prata');
  await responde(page, { biometria: 'aceita' });
  await abrir(page, 'achado', 'orvel', '/conta');
  await entrar(page, email);
  await expect(page).toHaveURL(/verificacao/);
  await rede(page, 'achado', 'orvel', { semRede: true });
  await abrir(page, 'achado', 'orvel', '/atletas');
  await page.getByRole('textbox', { name: 'Nome' }).fill('Zeferino Prata');
  await botao(page, 'Adicionar atleta').click();
  await expect(atleta).toBeVisible();
  await abrir(page, 'achado', 'orvel', '/seguranca');
  await botao(page, 'Ativar bloqueio').click();
  await expect(page.getByText('Ativo neste aparelho.')).toBeVisible();

  await responde(page, { biometria: 'recusa' });
  await abrir(page, 'achado', 'orvel', '/atletas');
  await botao(page, 'Terminar sessão').click();
  await expect(botao(page, 'Adicionar atleta')).toBeVisible();
  await expect(page.getByText('Ainda não há atletas')).toBeVisible();
  await expect(atleta).toHaveCount(0);

  await rede(page, 'achado', 'orvel', {});
  await abrir(page, 'achado', 'orvel', '/conta');
  await entrar(page, email);
  await expect(page).toHaveURL(/verificacao/);
  await responde(page, { biometria: 'aceita' });
  await abrir(page, 'achado', 'orvel', '/atletas');
  await expect(atleta).toBeVisible();
});
