import { expect, type Telefone, test } from './teste.apoio';

const anexarPdf = (telefone: Telefone, name: string) => telefone.anexar('Anexar PDF', name);

test('a coach puts the document off, sends it from the home, is refused with a reason, and is verified in the end', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('prova', 'treinador_gr');
  const decidir = (estado: string, motivo?: string) =>
    servico.pedir('POST', '/_dev/verificacoes', { pessoa: email, estado, motivo });
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await expect(telefone.texto('Último passo')).toBeVisible();
  await telefone.botao('Agora não').click();

  await expect(telefone.texto('Conta por verificar')).toBeVisible();
  await telefone.botao('Enviar documento').click();
  await expect(telefone.texto('Último passo')).toBeHidden();
  const submeter = telefone.botao('Submeter para verificação');
  await page.getByRole('radio', { name: 'Certificado de curso' }).click();
  await page.getByRole('checkbox').click();
  await submeter.click();
  await anexarPdf(telefone, 'Diploma.PDF');
  await expect(telefone.texto('Diploma.PDF')).toBeVisible();

  await telefone.rede({ semRede: true });
  await submeter.click();
  await telefone.ok('Sem ligação ao servidor');
  await telefone.rede();
  await submeter.click();
  await expect(telefone.texto('Em análise')).toBeVisible();
  const enviados = telefone.pedidos('/verificacoes');
  expect(enviados.map((p) => p.estado)).toEqual([0, 204]);
  expect(enviados[1]?.corpo).toMatchObject({
    ficheiro: { nome: 'Diploma.PDF', tipo: 'application/pdf' },
    tipo_documento: 'certificado_curso',
  });
  await telefone.botao('Voltar').click();
  await expect(telefone.texto('Documento em análise')).toBeVisible();
  await expect(telefone.botao('Enviar documento')).toBeHidden();

  await decidir('rejeitada', 'Está ilegível.');
  await telefone.reabrir();
  await expect(telefone.texto('Motivo da recusa: Está ilegível.')).toBeVisible();
  await telefone.botao('Enviar documento').click();
  await expect(telefone.texto('A submissão anterior não foi aprovada.')).toContainText('Está ilegível.');
  await page.getByRole('radio', { name: 'Cartão profissional' }).click();
  await page.getByRole('checkbox').click();
  await telefone.botao('Anexar foto').click();
  await telefone.botao('Tirar foto').click();
  await telefone.botao('Recusar a câmara').click();
  await telefone.ok('Autoriza o acesso à câmara');
  await telefone.botao('Anexar foto').click();
  await telefone.botao('Tirar foto').click();
  await telefone.botao('Fotografar').click();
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
  await expect(telefone.texto('Em análise')).toBeVisible();
  expect(await existe()).toBe(false);

  await decidir('aprovada');
  await telefone.reabrir();
  await expect(telefone.texto('Perfil verificado')).toBeVisible();
  await telefone.botao('Voltar').click();
  await expect(telefone.botao('A minha conta')).toBeVisible();
  await expect(telefone.texto('Documento em análise')).toBeHidden();
});
