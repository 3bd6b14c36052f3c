import { addDays, hoje } from '@/data/dias';
import type { Telefone as Respostas } from '@/platform/telefone.web';
import { expect, type Telefone, test } from './teste.apoio';

const partilhados = ({ page }: Telefone) =>
  page.evaluate(() => (globalThis as { telefone?: Respostas }).telefone?.partilhados ?? []);

test('a height that the guardian records reaches the phones of child and coach, and only she takes it back', async ({
  telefone: helena,
  outroTelefone,
}) => {
  await helena.abrirComo('helena');
  await helena.botao(/^Peso e altura/).click();
  await helena.botao('Registar nova medição').click();
  await helena.page.getByPlaceholder('152,5').fill('abc');
  await helena.botao('Guardar medição').click();
  await helena.ok('Escreve o número');
  await helena.page.getByPlaceholder('152,5').fill('1635');
  await helena.botao('Guardar medição').click();
  await helena.ok('Valor inválido');
  // The server keeps it, but the answer is lost, and then she sees that it is wrong.
  await helena.page.getByPlaceholder('152,5').fill('136,5');
  await helena.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/guardian/medicoes', vezes: 1 }] });
  await helena.botao('Guardar medição').click();
  await helena.ok('Sem ligação ao servidor');
  await helena.page.getByPlaceholder('152,5').fill(' 163,5 ');
  const ontem = addDays(hoje(), -1);
  await helena.campo('aaaa-mm-dd').fill(ontem);
  await helena.botao('Guardar medição').click();
  await expect(helena.texto(/registada por ti/)).toHaveCount(1);
  await expect(helena.texto('163,5 cm')).toHaveCount(3);
  // What else was measured yesterday finds the day there.
  await helena.botao('Registar nova medição').click();
  await expect(helena.campo('aaaa-mm-dd')).toHaveValue(ontem);

  const ines = await outroTelefone();
  await ines.abrirComo('ines', '/perfil');
  await expect(ines.texto('163,5 cm').first()).toBeVisible();
  const ana = await outroTelefone();
  await ana.abrirComo('ana', '/atletas');
  await ana.texto('Inês Carvalhal').first().click();
  await expect(ana.texto(/163[.,]5/).first()).toBeVisible();

  await expect(helena.botao(/^Apagar medição/)).toHaveCount(1);
  await helena.botao(/^Apagar medição/).click();
  await helena.alerta.getByRole('button', { name: 'Apagar' }).click();
  await expect(helena.texto('163,5 cm')).toHaveCount(0);
  await ines.reabrir();
  await expect(ines.texto('156 cm').first()).toBeVisible();
  await expect(ines.texto('163,5 cm')).toHaveCount(0);
});

test('a professional without an account opens a share link with its code, until the guardian withdraws it', async ({
  telefone: helena,
  browser,
}) => {
  await helena.abrirComo('helena');
  await helena.botao(/^Análises técnicas/).click();
  await helena.botao(/^Criar ligação segura/).click();
  await helena.botao('Criar ligação segura').click();
  await helena.campo('PARA QUEM').fill('Dra. Rita Moreira');
  await helena.rede({ semRede: true });
  await helena.botao('Criar ligação').click();
  await helena.ok('Sem ligação ao servidor');
  await helena.rede();
  await expect(helena.campo('PARA QUEM')).toHaveValue('Dra. Rita Moreira');
  await helena.botao('Criar ligação').click();
  const codigo = await helena.page.getByTestId('codigo-da-partilha').innerText();
  await helena.botao('Enviar ligação').click();
  await helena.page.getByRole('dialog').getByRole('button', { name: 'Enviar' }).click();
  const [url = ''] = await partilhados(helena);

  const rita = await (await browser.newContext({ viewport: { width: 320, height: 640 } })).newPage();
  await rita.goto(url);
  await expect(rita.getByRole('heading')).toHaveText('Dados partilhados contigo');
  await rita.getByLabel('Código').fill('ERRADO99');
  await rita.getByRole('button', { name: 'Abrir' }).click();
  await expect(rita.getByRole('alert')).toHaveText('O código não está certo.');
  await expect(rita.getByText('Inês')).toHaveCount(0);
  await rita.getByLabel('Código').fill(codigo.toLowerCase());
  await rita.getByRole('button', { name: 'Abrir' }).click();
  await expect(rita.getByRole('heading', { level: 1 })).toHaveText('Inês Carvalhal');
  await expect(rita.getByRole('cell', { name: '156 cm' })).toBeVisible();
  await expect(rita.getByText(/postura/i)).toHaveCount(0);
  expect(await rita.evaluate(() => document.documentElement.scrollWidth)).toBe(320);

  // Another visit of the screen: the code is gone for good, and the list tells what happened.
  await helena.reabrir();
  const dela = helena.page.getByTestId('partilha').filter({ hasText: 'Dra. Rita Moreira', visible: true });
  await expect(dela).toContainText('expira em 7 dias · aberta 1×');
  await expect(dela).toContainText('1 tentativa com código errado');
  await expect(helena.texto(codigo)).toHaveCount(0);
  await dela.getByRole('button').click();
  await helena.alerta.getByRole('button', { name: 'Retirar' }).click();
  await expect(dela).toContainText('acesso retirado');

  await rita.goto(url);
  await expect(rita.getByRole('heading')).toHaveText('Esta ligação não abre');

  // A link that is withdrawn while its code still shows takes the code with it.
  await helena.botao('Criar ligação segura').click();
  await helena.botao('Criar ligação').click();
  await expect(helena.botao('Enviar ligação')).toBeVisible();
  await helena.botao('Retirar: Sem destinatário').click();
  await helena.alerta.getByRole('button', { name: 'Retirar' }).click();
  await expect(helena.botao('Enviar ligação')).toHaveCount(0);
  await expect(helena.page.getByTestId('codigo-da-partilha')).toHaveCount(0);
  await rita.context().close();
});
