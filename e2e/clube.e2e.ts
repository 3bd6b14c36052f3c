import { decidir, retaguarda } from './retaguarda.apoio';
import { expect, type Servico, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const enviarProva = (telefone: Telefone, name: string, mimeType: string) =>
  telefone.anexar(/^(Enviar|Trocar) documento$/, name, mimeType);

const codigoDe = async (servico: Servico, quem: string) =>
  (await (await servico.como(quem)).pedir<{ coach_code: string }>('GET', '/coach/code')).coach_code;

test('a director confirms her address, registers a club, is refused once and ends with a validated club', async ({
  telefone,
  page,
}) => {
  const linhaDe = await retaguarda(telefone);
  await preparar(telefone, { quem: 'graca', edicao: 'orvel' });
  await telefone.botao(/Página do clube/).click();
  await telefone.campo('Nome do clube').fill('  Estrela do Monte ');
  await telefone.campo('NIF').fill('500000001');
  await expect(telefone.botao('Registar o clube')).toBeDisabled();
  await telefone.botao('Enviar o link').click();
  await expect(telefone.texto('Link enviado. Vê o teu email.')).toBeVisible();
  // She reads her mail in another app, and Android ends this one meanwhile.
  await sossegar(page);
  await telefone.reabrir();
  await expect(telefone.campo('NIF')).toHaveValue('500000001');

  await decidir(await linhaDe('Graça Meireles', 'Confirmar o email'), 'Confirmar o email');
  await telefone.sincronizar();
  await expect(telefone.titulo('Confirma o teu email')).toBeHidden();
  await telefone.botao('Registar o clube').click();
  await expect(telefone.texto(/^Já há um clube registado com este NIF.*apoio@/)).toBeInViewport();
  await telefone.campo('NIF').fill('509999999');
  await telefone.botao('Registar o clube').click();
  await expect(telefone.texto('Clube registado.')).toBeVisible();
  await expect(telefone.titulo('Estrela do Monte')).toBeVisible();
  await expect(telefone.texto('só se podem juntar depois de o clube estar validado')).toBeVisible();

  await telefone.rede({ semRede: true });
  await enviarProva(telefone, 'ata.png', 'image/png');
  await expect(page.getByRole('alert').filter({ hasText: /^Sem ligação ao servidor/ })).toBeVisible();
  await telefone.rede();
  await enviarProva(telefone, 'ata.png', 'image/png');
  await expect(telefone.botao('Trocar documento')).toBeVisible();
  expect(telefone.pedidos(/validacao$/).at(-1)?.corpo).toMatchObject({
    documento: { nome: 'ata.png', tipo: 'image/png' },
  });

  const porRecusar = await linhaDe('Estrela do Monte', 'Recusar');
  await porRecusar.getByLabel('Motivo da recusa').fill('Falta a assinatura.');
  await decidir(porRecusar, 'Recusar');
  await telefone.botao('Voltar').click();
  await telefone.botao(/Página do clube/).click();
  await expect(telefone.texto('Motivo: «Falta a assinatura.»')).toBeVisible();
  await expect(telefone.texto(/Tens até \d+ de \p{L}+ de \d{4} /u)).toBeVisible();
  await enviarProva(telefone, 'ata.pdf', 'application/pdf');
  await expect(telefone.titulo('Documento em análise')).toBeVisible();

  await decidir(await linhaDe('Estrela do Monte', 'Validar'), 'Validar');
  // She doesn't know yet, and sends one more: the refusal brings the page up to date.
  await enviarProva(telefone, 'ata.pdf', 'application/pdf');
  await expect(telefone.texto('O clube já está validado.')).toBeVisible();
  await expect(telefone.campo('Código do treinador')).toBeVisible();
  await expect(telefone.botao('Visão do clube')).toBeVisible();
  await telefone.botao(/^Quotas e documentos/).click();
  await expect(page).toHaveURL(/secretaria\?entidadeId=\d+&nome=Estrela/);
});

test('a director names a coordinator, who names physiotherapists but no office, and loses the page when he is removed', async ({
  telefone: jorge,
  outroTelefone,
  servico,
}) => {
  const bloco = (telefone: Telefone, name: string) => telefone.page.getByRole('group', { name, exact: true });
  const nomear = async (telefone: Telefone, cargo: string, codigo: string) => {
    await bloco(telefone, cargo).getByRole('textbox').fill(codigo);
    await bloco(telefone, cargo)
      .getByRole('button', { name: /^(Nomear|Ligar)$/ })
      .click();
  };
  const rui = await outroTelefone('brenn');
  await rui.abrirComo('rui', '/conta');
  const codigo = await codigoDe(servico, 'rui');
  await expect(rui.texto(codigo)).toBeVisible();

  // The first sync reloads what is on show: it has to be over before the network fails.
  await preparar(jorge, { quem: 'jorge', edicao: 'orvel' });
  await jorge.botao(/Página do clube/).click();
  await nomear(jorge, 'Administrativo', 'zz00');
  await expect(jorge.texto('Não há nenhum administrativo nem treinador com este código.')).toBeInViewport();
  await expect(jorge.campo('Código da pessoa')).toHaveValue('ZZ00');

  // The naming arrives, and the reading after it doesn't.
  await jorge.rede({ falhas: [{ metodo: 'GET', efeito: 'cortar' }] });
  await nomear(jorge, 'Coordenador de futebol', codigo);
  await expect(jorge.texto('Não foi possível atualizar o que vês.')).toBeInViewport();
  await expect(jorge.texto('Coordenador nomeado.')).toBeInViewport();
  await expect(jorge.campo('Código do treinador')).toHaveValue('');
  await jorge.rede();
  await jorge.botao('Tentar de novo').click();
  await expect(bloco(jorge, 'Coordenador de futebol')).toContainText('Rui Tavares');

  await rui.botao('Fechar').click();
  await rui.botao(/^Clube/).click();
  await rui.botao(/: Atlético da Ribeira$/).click();
  await nomear(rui, 'Fisioterapeuta do clube', await codigoDe(servico, 'nuno'));
  await expect(bloco(rui, 'Fisioterapeuta do clube')).toContainText('Nuno Barreto');
  await expect(bloco(rui, 'Administrativo')).toContainText('Sónia Batalha');
  for (const cargo of ['Coordenador de futebol', 'Administrativo']) {
    await expect(bloco(rui, cargo).getByRole('button').or(bloco(rui, cargo).getByRole('textbox'))).toHaveCount(0);
  }
  await expect(rui.botao(/^Quotas e documentos/)).toBeHidden();

  await jorge.botao('Retirar Rui Tavares').click();
  await expect(jorge.alerta).toContainText('Tirar o papel a Rui Tavares?');
  await jorge.alerta.getByRole('button', { name: 'Retirar' }).click();
  await expect(jorge.texto('Papel retirado.')).toBeInViewport();
  await expect(jorge.botao('Retirar Rui Tavares')).toBeHidden();

  const { pathname, search } = new URL(rui.page.url());
  await rui.botao('Voltar').click();
  await expect(rui.texto('Não tens nenhum papel num clube.')).toBeVisible();
  await rui.abrir(pathname + search);
  await expect(rui.texto('Não tens acesso a isto.')).toBeVisible();
  await expect(rui.botao('Tentar de novo')).toBeVisible();
  await expect(rui.campo('Nome do clube')).toBeHidden();
});

test('support opens a club from the server’s page, and a coordinator of two clubs sees a change of director in one', async ({
  telefone,
}) => {
  const linha = await (await retaguarda(telefone))('Jorge Lacerda', /troca de dirigente/);
  await decidir(linha, 'Marcar troca de dirigente');
  await linha.getByRole('link', { name: 'Abrir como suporte' }).click();
  await expect(linha.page().getByText('· suporte')).toBeVisible();
  await expect(linha.page().getByRole('heading', { name: 'Atlético da Ribeira' })).toBeVisible();
  await linha.page().close();

  const troca = telefone.texto('Há um pedido de troca de dirigente em análise.');
  await preparar(telefone, { quem: 'henrique', edicao: 'brenn' });
  await telefone.abrir('/subscricao');
  await expect(troca).toBeVisible();
  await telefone.campo('Código do fisioterapeuta').fill('AB');
  await telefone.rede({ falhas: [{ metodo: 'GET', efeito: 'recusar' }] });
  await telefone.opcao('União do Vale').click();
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  await expect(telefone.texto('Jorge Lacerda')).toBeHidden();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.texto('Amélia Rocha')).toBeVisible();
  await expect(troca).toBeHidden();
  await expect(telefone.campo('Código do fisioterapeuta')).toHaveValue('AB');
});
