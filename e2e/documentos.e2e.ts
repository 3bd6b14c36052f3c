import type { Page } from '@playwright/test';
import type { apiPrestacoes } from '@/data/api';
import type { Telefone as Respostas } from '@/platform/telefone.web';
import { expect, type Telefone, test } from './teste.apoio';

const EXAME = 'Exame médico-desportivo';
const DAQUI_A_MUITO = '2099-06-30';

const escolherFicheiro = (telefone: Telefone, name: string, mimeType?: string) =>
  telefone.anexar('Escolher foto ou PDF', name, mimeType, `dentro de ${name}`);

const responderAoPainel = ({ page }: Telefone, titulo: string, name: string) =>
  page.getByRole('dialog', { name: titulo }).getByRole('button', { name }).click();

/** What is in the downloaded files that the phone still has. */
const descargas = (page: Page) =>
  page.evaluate(() => {
    const copias = Object.values((globalThis as { telefone?: Respostas }).telefone?.descargas ?? {});
    return Promise.all(copias.map(async (uri) => (await fetch(uri)).text()));
  });

const linha = ({ page }: Telefone, id: string, hasText: string) => page.getByTestId(id).filter({ hasText });
const tocar = (telefone: Telefone, id: string, texto: string, name: string) =>
  linha(telefone, id, texto)
    .getByRole('button', { name: new RegExp(`^${name}`) })
    .click();

test('a certificate goes from the family to the office, is refused, sent again and validated', async ({
  telefone: helena,
  outroTelefone,
  servico,
}) => {
  const sonia = await outroTelefone('brenn');
  await sonia.abrirComo('sonia');
  await helena.abrirComo('helena');
  await expect.poll(async () => (await servico.db.all('SELECT 1 FROM tokens_push')).length).toBe(2);
  await helena.botao(/^Quotas e documentos/).click();
  const exame = linha(helena, 'documento-pedido', EXAME);
  await expect(exame).toContainText('Caducado');
  await expect(helena.texto(/por pagar 42,50\s€/)).toBeVisible();

  // The network goes under the first try: the form stays as it was typed.
  await helena.botao(`Enviar ${EXAME}`).click();
  await expect(helena.botao('Escolher foto ou PDF')).toBeDisabled();
  await helena.campo('Válido até').fill(DAQUI_A_MUITO);
  await helena.rede({ falhas: [{ efeito: 'cortar', metodo: 'POST', caminho: '/entidades' }] });
  await escolherFicheiro(helena, 'Atestado da Inês.pdf');
  await expect(helena.texto('Sem ligação ao servidor')).toBeInViewport();
  await helena.rede();
  await escolherFicheiro(helena, 'Atestado da Inês.pdf');
  await expect(helena.texto('Atestado da Inês.pdf · Por validar')).toBeVisible();
  await expect(helena.botao(`Enviar ${EXAME}`)).toBeHidden();
  // Android sends a file's name like this, and a service may keep it so.
  await servico.db.run(
    "UPDATE documentos SET nome_original = 'Atestado%20da%20In%C3%AAs.pdf' WHERE estado = 'pendente' AND nome_original = 'Atestado da Inês.pdf'",
  );

  await responderAoPainel(sonia, 'Documento por validar', 'Abrir');
  await sonia.separador('Documentos').click();
  await sonia.opcao('Por validar').click();
  await sonia.botao(/^Inês Carvalhal/).click();
  await expect(linha(sonia, 'documento', `${EXAME}.pdf`)).toContainText('Caducado');
  await tocar(sonia, 'documento', 'Atestado da Inês.pdf', 'Abrir');
  await responderAoPainel(sonia, 'Atestado da Inês.pdf', 'Dispensar');
  await tocar(sonia, 'documento', 'Atestado da Inês.pdf', 'Recusar');
  await sonia.campo('Motivo da recusa').fill('Falta a assinatura');
  await sonia.opcao('Em falta').click();
  await expect(sonia.texto('Enzo Malheiro')).toBeVisible();
  await expect(sonia.campo('Motivo da recusa'), 'it outlasts another filter').toHaveValue('Falta a assinatura');
  await sonia.botao('Recusar').click();
  await expect(sonia.texto('Recusado: Falta a assinatura')).toBeVisible();

  await responderAoPainel(helena, 'Documento recusado', 'Abrir');
  // The documents' screen was open already: the notice opens no second one.
  await expect(exame).toContainText('Recusado: Falta a assinatura');
  await helena.botao('Apagar Atestado da Inês.pdf').click();
  await helena.alerta.getByRole('button', { name: 'Apagar' }).click();
  await expect(exame).toContainText('Caducado');
  await helena.botao(`Enviar ${EXAME}`).click();
  await helena.campo('Válido até').fill(DAQUI_A_MUITO);
  await escolherFicheiro(helena, 'assinado.png', 'image/png');

  await responderAoPainel(sonia, 'Documento por validar', 'Dispensar');
  await sonia.botao(/^Inês Carvalhal/).click();
  await sonia.botao(/^Inês Carvalhal/).click();
  await tocar(sonia, 'documento', 'assinado.png', 'Validar');
  await expect(sonia.campo('Válido até').first()).toHaveValue(DAQUI_A_MUITO);
  await tocar(sonia, 'documento', 'assinado.png', 'Validar');
  await expect(sonia.texto('Documento validado.')).toBeInViewport();
  // Without a date, a service may take the certificate for one that never expires.
  expect(sonia.pedidos(/\/validar$/).map(({ corpo }) => corpo?.validade)).toEqual([DAQUI_A_MUITO]);
  await expect(sonia.texto('Inês Carvalhal')).toBeHidden();

  expect(await descargas(sonia.page)).toEqual(['dentro de Atestado da Inês.pdf']);
  await sonia.voltar();
  await expect.poll(() => descargas(sonia.page)).toEqual([]);

  // The office also records her payment; the family and the coach read both.
  const escritorio = await servico.como('sonia');
  const clube = await servico.db.first<{ id: number }>("SELECT id FROM clubes WHERE nome = 'Atlético da Ribeira'");
  const livro = `/entidades/${clube?.id}/prestacoes`;
  const { prestacoes } = await escritorio.pedir<Awaited<ReturnType<typeof apiPrestacoes>>>(
    'GET',
    `${livro}?estado=pendente`,
  );
  const divida = prestacoes.find(({ atleta_nome }) => atleta_nome === 'Inês Carvalhal');
  await escritorio.pedir('POST', `${livro}/${divida?.id}/pagar`, { metodo: 'MB WAY', pago_em: '2020-01-01' });
  await helena.abrir('/meus-documentos');
  await expect(exame).toHaveText(`${EXAME}Em diaválido até 30/06/2099`);
  await expect(helena.texto('Quotas em dia')).toBeVisible();

  const ana = await outroTelefone();
  await ana.abrirComo('ana', '/atletas');
  await ana.texto('Inês Carvalhal').first().click();
  await expect(ana.texto('Documentos em dia')).toBeVisible();
  await expect(ana.texto('Quotas em dia')).toBeVisible();
});

test('the office keeps the types, uploads for a child without an account, and loses it all with the role', async ({
  telefone,
  servico,
}) => {
  telefone.edicao = 'brenn';
  await telefone.abrirComo('sonia');
  await telefone.botao(/^Quotas e documentos/).click();
  await telefone.separador('Documentos').click();
  await telefone.opcao('Por validar').click();

  await telefone.campo('Nome do documento').fill('Fotografia');
  await telefone.botao('Criar tipo').click();
  await expect(telefone.page.getByRole('alert')).toContainText('já tem um tipo');
  await expect(telefone.campo('Nome do documento')).toHaveValue('Fotografia');
  await telefone.campo('Nome do documento').fill('Autorização');
  await telefone.botao('Criar tipo').click();
  await expect(linha(telefone, 'tipo-de-documento', 'Autorização')).toContainText('ObrigatórioSem validade');
  await expect(telefone.campo('Nome do documento')).toHaveValue('');
  await tocar(telefone, 'tipo-de-documento', EXAME, 'Desativar');
  await expect(linha(telefone, 'tipo-de-documento', EXAME)).toContainText('Desativado');

  await telefone.opcao('Em falta').click();
  await telefone.botao(/^Enzo Malheiro/).click();
  await telefone.campo('Válido até').fill(DAQUI_A_MUITO);
  await telefone.opcao('Documento de identificação').click();
  await expect(telefone.campo('Válido até')).toHaveValue(DAQUI_A_MUITO);
  await telefone.opcao('Autorização').click();
  await telefone.opcao('Documento de identificação').click();
  await expect(telefone.campo('Válido até'), 'is of the paper before').toHaveValue('');
  await telefone.opcao('Autorização').click();
  await escolherFicheiro(telefone, 'pai.jpg', 'image/jpeg');
  await expect(telefone.texto('Documento enviado.')).toBeInViewport();
  await expect(telefone.texto('Enzo Malheiro')).toBeHidden();
  await telefone.opcao('Todos').click();
  await expect(linha(telefone, 'documento', 'pai.jpg')).toContainText('AutorizaçãoEm diapai.jpgenviado pelo clube');

  await servico.pedir('POST', '/_dev/papeis', { pessoa: 'sonia', papel: 'administrativo', tem: '0' });
  await tocar(telefone, 'documento', 'pai.jpg', 'Abrir');
  await telefone.ok('Sem acesso a este ficheiro.');
  await expect(telefone.page.getByTestId('atleta-do-clube')).toHaveCount(0);
  expect(await descargas(telefone.page)).toEqual([]);
});

test('the office opens and deletes the papers of a child whom the coach has removed', async ({ telefone, servico }) => {
  const gaspar = await servico.db.first<{ id: string }>(
    "SELECT id FROM linhas WHERE tabela = 'atletas' AND dados ->> 'nome' = 'Gaspar Rebelo'",
  );
  await (await servico.como('ana')).pedir('DELETE', `/sync/atletas/${gaspar?.id}`);
  telefone.edicao = 'brenn';
  await telefone.abrirComo('sonia');
  await telefone.botao(/^Quotas e documentos/).click();
  await telefone.separador('Documentos').click();
  // He stands after the club's athletes, in a list that grows as it is scrolled.
  const seu = linha(telefone, 'atleta-do-clube', 'Gaspar Rebelo');
  await expect(async () => {
    await telefone.campo('Nome do documento').scrollIntoViewIfNeeded();
    await expect(seu).toHaveText('Gaspar RebeloJá não é atleta do clube.', { timeout: 500 });
  }).toPass();
  await telefone.botao(/^Gaspar Rebelo/).click();
  await tocar(telefone, 'documento', EXAME, 'Abrir');
  await expect.poll(() => descargas(telefone.page)).toHaveLength(1);
  await expect(telefone.botao('Escolher foto ou PDF')).toBeHidden();
  for (const papel of [EXAME, 'Documento de identificação']) {
    await tocar(telefone, 'documento', papel, 'Apagar');
    await telefone.alerta.getByRole('button', { name: 'Apagar' }).click();
    await expect(telefone.texto('Documento apagado.')).toBeInViewport();
    await expect(linha(telefone, 'documento', papel)).toBeHidden();
  }
  await expect(telefone.texto('Gaspar Rebelo')).toBeHidden();
});

test.describe('on a service that knows only what is agreed', () => {
  test.use({ acrescentos: false });

  test('a family reads of no paper that it is optional', async ({ telefone }) => {
    await telefone.abrirComo('helena', '/meus-documentos');
    await expect(linha(telefone, 'documento-pedido', 'Fotografia')).toBeVisible();
    await expect(telefone.texto('Opcional')).toBeHidden();
  });
});
