import { expect, type Page, test } from '@playwright/test';
import { abrir, entrar, noServidor, novaPessoa, pedidos, rede, responde } from './telefone';

const botao = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const alerta = (page: Page) => page.getByRole('alertdialog');

async function anexarPdf(page: Page, name: string): Promise<void> {
  const pedido = page.waitForEvent('filechooser');
  await botao(page, 'Anexar PDF').click();
  await (await pedido).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
}

test('a coach puts the document off, sends it from the home, is refused with a reason, and is verified in the end', async ({
  page,
}) => {
  const email = await novaPessoa(page, 'prova', 'treinador_gr');
  const decidir = (estado: string, motivo?: string) =>
    noServidor(page, 'POST', '/_dev/verificacoes', { pessoa: email, estado, motivo });
  await responde(page, {});
  await abrir(page, 'prova', 'orvel', '/conta');
  await entrar(page, email);
  await expect(page.getByText('Último passo')).toBeVisible();
  await botao(page, 'Agora não').click();

  await expect(page.getByText('Conta por verificar')).toBeVisible();
  await botao(page, 'Enviar documento').click();
  await expect(page.getByText('Último passo')).toBeHidden();
  const submeter = botao(page, 'Submeter para verificação');
  await botao(page, 'Certificado de curso').click();
  await page.getByRole('checkbox').click();
  await submeter.click();
  await anexarPdf(page, 'Diploma.PDF');
  await expect(page.getByText('Diploma.PDF')).toBeVisible();

  await rede(page, 'prova', 'orvel', { semRede: true });
  await submeter.click();
  await expect(alerta(page)).toContainText('Sem ligação ao servidor');
  await botao(page, 'OK').click();
  await rede(page, 'prova', 'orvel', {});
  await submeter.click();
  await expect(page.getByText('Em análise')).toBeVisible();
  const enviados = await pedidos(page, 'prova', 'orvel', '/verificacoes');
  expect(enviados.map((p) => p.estado)).toEqual([0, 200]);
  expect(enviados[1]?.corpo).toMatchObject({
    ficheiro: { nome: 'Diploma.PDF', tipo: 'application/pdf' },
    tipo_documento: 'certificado_curso',
  });
  await botao(page, 'Voltar').click();
  await expect(page.getByText('Documento em análise')).toBeVisible();
  await expect(botao(page, 'Enviar documento')).toBeHidden();

  await decidir('rejeitada', 'Está ilegível.');
  await page.reload();
  await expect(page.getByText('Motivo da recusa: Está ilegível.')).toBeVisible();
  await botao(page, 'Enviar documento').click();
  await expect(page.getByText('A submissão anterior não foi aprovada.')).toContainText('Está ilegível.');
  await botao(page, 'Cartão profissional').click();
  await page.getByRole('checkbox').click();
  await botao(page, 'Anexar foto').click();
  await botao(page, 'Tirar foto').click();
  await botao(page, 'Recusar a câmara').click();
  await expect(alerta(page)).toContainText('Autoriza o acesso à câmara');
  await botao(page, 'OK').click();
  await botao(page, 'Anexar foto').click();
  await botao(page, 'Tirar foto').click();
  await botao(page, 'Fotografar').click();
  const copia = await page.locator('img[src^="blob:"]').getAttribute('src');
  const existe = () =>
    page.evaluate(
      (uri) =>
        fetch(uri ?? '').then(
          () => true,
          () => false,
        ),
      copia,
    );
  expect(await existe()).toBe(true);
  await submeter.click();
  await expect(page.getByText('Em análise')).toBeVisible();
  expect(await existe()).toBe(false);

  await decidir('aprovada');
  await page.reload();
  await expect(page.getByText('Perfil verificado')).toBeVisible();
  await botao(page, 'Voltar').click();
  await expect(botao(page, 'A minha conta')).toBeVisible();
  await expect(page.getByText('Documento em análise')).toBeHidden();
});
