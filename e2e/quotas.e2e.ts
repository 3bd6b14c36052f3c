import type { apiMinhasQuotas } from '@/data/api';
import { expect, type Servico, type Telefone, test } from './teste.apoio';
import { toqueDuplo } from './toqueDuplo.apoio';

/** Sónia's way from her home into the office. */
async function abrirSecretaria(telefone: Telefone) {
  telefone.edicao = 'brenn';
  await telefone.abrirComo('sonia');
  await telefone.botao(/^Quotas e documentos/).click();
  await expect(telefone.titulo('Secretaria · Atlético da Ribeira')).toBeVisible();
  const linha = (nome: string) => telefone.page.getByTestId('prestacao').filter({ hasText: nome });
  const tocar = (nome: string, acao: string) => linha(nome).getByRole('button', { name: acao }).click();
  return { linha, tocar, totais: telefone.page.getByTestId('totais') };
}

/** Leaves the club with no fee and two athletes, and gives the way to add Gaspar. */
async function clubePequeno({ db }: Servico) {
  await db.exec(`DELETE FROM quotas;
    DELETE FROM membros WHERE atleta NOT IN (
      SELECT id FROM linhas WHERE json_extract(dados, '$.nome') IN ('Inês Carvalhal', 'Enzo Malheiro'))`);
  return () =>
    db.run(`INSERT INTO membros (equipa, atleta) SELECT e.id, l.id FROM equipas e, linhas l
      WHERE e.nome = 'Guarda-redes da formação' AND json_extract(l.dados, '$.nome') = 'Gaspar Rebelo'`);
}

test('the office charges a fee and keeps its instalments, and the family owes the same', async ({
  telefone,
  servico,
}) => {
  const entraOGaspar = await clubePequeno(servico);
  const helena = await servico.como('helena');
  const daInes = async () =>
    (await helena.pedir<Awaited<ReturnType<typeof apiMinhasQuotas>>>('GET', '/me/quotas')).atletas[0]?.clubes[0];
  const { linha, tocar, totais } = await abrirSecretaria(telefone);

  await expect(telefone.botao('Criar quota')).toBeDisabled();
  await telefone.campo('Nome da quota').fill('Mensalidade');
  await telefone.campo('Valor (€)').fill('12,505');
  await telefone.botao('Criar quota').click();
  await expect(telefone.texto('Indica um valor em euros.')).toBeVisible();
  await telefone.campo('Valor (€)').fill('120,5');
  await telefone.botao('Criar quota').click();
  await expect(telefone.texto('Quota criada: 2 prestação(ões) gerada(s).')).toBeVisible();
  await expect(telefone.campo('Nome da quota')).toHaveValue('');
  await expect(totais).toHaveText('Por pagar241,00 €Em atraso0,00 €Pago0,00 €');
  expect(await daInes()).toMatchObject({ em_dia: true, por_pagar_centimos: 12_050 });

  // The comma stood in the wrong place, and the families were to pay by another day.
  await telefone.botao('Editar Mensalidade').click();
  const emEdicao = (nome: string) =>
    telefone.page.getByTestId('quota-em-edicao').getByRole('textbox', { name: nome, exact: true });
  await expect(emEdicao('Valor (€)')).toHaveValue('120,5');
  await emEdicao('Valor (€)').fill('12,05');
  await emEdicao('Dia de vencimento (1 a 28)').fill('15');
  await telefone.botao('Guardar').click();
  await expect(telefone.texto('12,05 € · Mensal · dia 15')).toBeVisible();
  await expect(totais).toContainText('Por pagar24,10 €');
  expect(await daInes()).toMatchObject({ em_dia: true, por_pagar_centimos: 1205 });
  await entraOGaspar();
  await telefone.botao('Gerar prestações Mensalidade').click();
  const mes = new Date().toLocaleDateString('pt-PT', { month: 'long', year: 'numeric', timeZone: 'Europe/Lisbon' });
  await expect(telefone.alerta).toContainText(`a quem ${mes} ainda não foi cobrado`);
  await telefone.alerta.getByRole('button', { name: 'Gerar prestações' }).click();
  await expect(telefone.texto('1 prestação(ões) gerada(s).')).toBeVisible();
  await expect(totais).toContainText('Por pagar36,15 €');

  // The network goes in the middle of a payment: what was typed outlasts that, and a look at another filter.
  await tocar('Inês', 'Marcar paga');
  await telefone.opcao('MB WAY').click();
  await telefone.campo('Nota (opcional)').fill('Recibo 7');
  await telefone.rede({ semRede: true });
  await telefone.botao('Registar pagamento').click();
  await expect(telefone.page.getByRole('alert')).toBeInViewport();
  await telefone.campo('Nome da quota').fill('Segu');
  await telefone.opcao('Paga').click();
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  await expect(linha('Inês')).toBeHidden();
  await telefone.rede();
  await telefone.opcao('Por pagar').click();
  await expect(telefone.campo('Nome da quota')).toHaveValue('Segu');
  await telefone.botao('Registar pagamento').click();
  await expect(linha('Inês')).toBeHidden();
  await telefone.opcao('Todas').click();
  await expect(linha('Inês')).toContainText(/paga a \d\d\/\d\d\/\d{4}\s· MB WAY\s· Recibo 7/);
  expect(await daInes()).toMatchObject({ por_pagar_centimos: 0, prestacoes: [{ estado: 'paga' }] });

  // The reply is lost, and the second try is refused: the row catches up all the same.
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/entidades' }] });
  await tocar('Enzo', 'Isentar');
  await expect(telefone.texto('Sem ligação ao servidor')).toBeVisible();
  await telefone.rede();
  await tocar('Enzo', 'Isentar');
  await expect(telefone.texto('Esta prestação já está isenta.')).toBeVisible();
  await expect(linha('Enzo').getByRole('button')).toHaveText(['Reabrir']);
  await tocar('Gaspar', 'Anular');
  await telefone.alerta.getByRole('button', { name: 'Voltar' }).click();
  await tocar('Gaspar', 'Anular');
  await telefone.alerta.getByRole('button', { name: 'Anular prestação' }).click();
  await expect(totais).toHaveText('Por pagar0,00 €Em atraso0,00 €Pago12,05 €');
  await tocar('Inês', 'Reabrir');
  await expect(totais).toHaveText('Por pagar12,05 €Em atraso0,00 €Pago0,00 €');
  expect(await daInes()).toMatchObject({ por_pagar_centimos: 1205 });
  // To reopen it was a slip: two touches put the payment back as it was.
  await tocar('Inês', 'Marcar paga');
  await telefone.botao('Registar pagamento').click();
  await expect(linha('Inês')).toContainText(/paga a \d\d\/\d\d\/\d{4}\s· MB WAY\s· Recibo 7/);
  await telefone.opcao('Anulada').click();
  await expect(linha('')).toHaveText([/Gaspar Rebelo.*12,05\s€/]);
});

test('what was paid at a mistyped amount, and then reopened, is put right by saving the fee once more, also from a screen that still shows that amount', async ({
  telefone,
  servico,
}) => {
  await clubePequeno(servico);
  const { tocar, totais } = await abrirSecretaria(telefone);
  await telefone.campo('Nome da quota').fill('Mensalidade');
  await telefone.campo('Valor (€)').fill('250');
  await telefone.botao('Criar quota').click();
  await tocar('Inês', 'Marcar paga');
  await telefone.botao('Registar pagamento').click();
  await expect(totais).toHaveText('Por pagar250,00 €Em atraso0,00 €Pago250,00 €');
  await telefone.botao('Editar Mensalidade').click();

  const jorge = await servico.como('jorge');
  const inesPagou = await servico.db.first<{ clube: number; quota: number; id: number }>(
    "SELECT q.clube, p.quota, p.id FROM prestacoes p JOIN quotas q ON q.id = p.quota WHERE p.estado = 'paga'",
  );
  const clube = `/entidades/${inesPagou?.clube}`;
  await jorge.pedir('PATCH', `${clube}/quotas/${inesPagou?.quota}`, { valor_centimos: 2500 });
  await jorge.pedir('POST', `${clube}/prestacoes/${inesPagou?.id}/reabrir`);
  await telefone.botao('Guardar').click();
  await expect(totais).toHaveText('Por pagar50,00 €Em atraso0,00 €Pago0,00 €');
});

test('a double tap changes one row, a failed reload leaves the success standing, and a lost role takes the names away', async ({
  telefone,
  servico,
}) => {
  const { linha } = await abrirSecretaria(telefone);
  await expect(linha('').first()).toBeVisible();

  const filtro = telefone.opcao('Paga');
  await filtro.evaluate((chip) => chip.scrollIntoView({ block: 'center' }));
  // The chip's place is read at the touch: to reach what a cover still guards, a click may scroll once more.
  const lugar = filtro.evaluate(
    (chip) =>
      new Promise<number>((dizer) => {
        chip.addEventListener('click', () => dizer(chip.getBoundingClientRect().y), { once: true, capture: true });
      }),
  );
  await filtro.click();
  await expect(linha('').first()).toContainText('paga a');
  expect((await filtro.boundingBox())?.y, 'a filter stays under the finger').toBe(await lugar);

  // A double tap, whose second half comes as soon as the next child's row has moved under the finger.
  await linha('')
    .first()
    .evaluate(async (primeira) => {
      const tocar = () => document.querySelector<HTMLElement>('[data-testid=prestacao] [role=button]')?.click();
      const saiu = new Promise((seguir) => {
        new MutationObserver(() => primeira.isConnected || seguir(null)).observe(document, {
          subtree: true,
          childList: true,
        });
      });
      tocar();
      await saiu;
      tocar();
    });
  await expect(telefone.botao('Ativar Transporte')).toBeEnabled();
  expect(telefone.pedidos(/reabrir$/)).toHaveLength(1);

  // A form that closes brings other rows' actions under the finger.
  await telefone.opcao('Por pagar').click();
  await telefone
    .botao(/^Marcar paga /)
    .first()
    .click();
  await toqueDuplo(telefone.botao('Cancelar'));
  await telefone.botao('Editar Mensalidade').click();
  await toqueDuplo(telefone.botao('Cancelar'));
  await expect(telefone.botao('Editar Mensalidade')).toBeVisible();
  expect(telefone.pedidos(/entidades/).filter(({ metodo }) => metodo !== 'GET')).toHaveLength(1);
  await telefone.opcao('Paga').click();

  await telefone.rede({ falhas: [{ efeito: 'cortar', metodo: 'GET', caminho: '/entidades' }] });
  await telefone.botao('Ativar Transporte').click();
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  await expect(telefone.texto('Feito.')).toBeVisible();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.botao('Ativar Transporte')).toBeHidden();

  await servico.pedir('POST', '/_dev/papeis', { pessoa: 'sonia', papel: 'administrativo', tem: '0' });
  await telefone
    .botao(/^Reabrir /)
    .first()
    .click();
  await expect(linha('')).toHaveCount(0);
  await expect(telefone.texto('Mensalidade')).toHaveCount(0);
});

test.describe('on a service that knows only what is agreed', () => {
  test.use({ acrescentos: false });

  test('a fee is renamed without its old amount coming back, and everybody is charged after a question', async ({
    telefone,
    servico,
  }) => {
    const entraOGaspar = await clubePequeno(servico);
    const { totais } = await abrirSecretaria(telefone);
    await telefone.campo('Nome da quota').fill('Mensalidade');
    await telefone.campo('Valor (€)').fill('250');
    await telefone.botao('Criar quota').click();
    await telefone.botao('Editar Mensalidade').click();
    const emEdicao = telefone.page.getByTestId('quota-em-edicao').getByRole('textbox');
    await expect(emEdicao).toHaveCount(2);
    await emEdicao.first().fill('Época');
    // A colleague has put the amount right since this phone read it.
    const { pediu, soltar } = await telefone.reter('/entidades');
    await telefone.botao('Guardar').click();
    await pediu;
    await servico.db.run('UPDATE quotas SET valor_centimos = 2500');
    soltar();
    await expect(telefone.texto('25,00 € · Mensal · dia 8')).toBeVisible();

    await entraOGaspar();
    await telefone.botao('Gerar prestações Época').click();
    await telefone.alerta.getByRole('button', { name: 'Gerar prestações' }).click();
    await expect(telefone.texto('1 prestação(ões) gerada(s).')).toBeVisible();
    await expect(totais).toContainText('Por pagar75,00 €');
  });
});
