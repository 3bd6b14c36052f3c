import { diaLocal } from '@/server/nucleo/diaLocal';
import { naTela } from './prancheta.apoio';
import { autorizarPeloCorreio, decidir, retaguarda } from './retaguarda.apoio';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

test.use({ amostra: false, acrescentos: false });

const CLUBE = 'Sporting do Arneiro';
const EXAME = 'Exame médico-desportivo';

const voltar = async (telefone: Telefone, vezes = 1) => {
  for (let vez = 0; vez < vezes; vez++) await telefone.botao('Voltar').click();
};
const aVista = (telefone: Telefone, texto: string) => telefone.texto(texto).filter({ visible: true });
const responder = ({ alerta }: Telefone, name: string) => alerta.getByRole('button', { name, exact: true }).click();
/** Answers a notice that the service sent to this phone. */
const noAviso = ({ page }: Telefone, aviso: string, name: string) =>
  page.getByRole('dialog', { name: aviso }).getByRole('button', { name }).click();

/** The tables of the server in which this name still stands. */
async function ondeEsta({ db }: Servico, nome: string): Promise<string[]> {
  const tabelas = await db.all<{ name: string }>("SELECT name FROM sqlite_master WHERE type = 'table' ORDER BY name");
  const achadas: string[] = [];
  for (const { name } of tabelas) {
    if (JSON.stringify(await db.all(`SELECT * FROM "${name}"`)).includes(nome)) achadas.push(name);
  }
  return achadas;
}

/** Signs up, and gives the address. */
async function registar(telefone: Telefone, perfil: string, nome: string): Promise<string> {
  const email = `${nome.split(' ')[0]?.toLowerCase()}@teste.test`;
  await telefone.abrir('/conta');
  await telefone.criarConta(perfil, nome, email);
  return email;
}

async function codigoNaConta(telefone: Telefone): Promise<string> {
  const linha = telefone.texto(/^O teu código: /);
  return (await linha.innerText()).split(': ')[1]?.trim() ?? '';
}

/** Hands in a professional's card, which the administrator approves. Ends on the home. */
async function verificar(telefone: Telefone, admin: Telefone, nome: string): Promise<string> {
  await telefone.opcao('Cartão profissional').click();
  await telefone.page.getByRole('checkbox').click();
  await telefone.anexar('Anexar PDF', 'cartao.pdf');
  await telefone.botao('Submeter para verificação').click();
  await expect(telefone.texto('Em análise')).toBeVisible();
  await voltar(telefone);
  const codigo = await codigoNaConta(telefone);
  await telefone.botao('Fechar').click();

  await admin.botao(/^Por decidir/).click();
  const proposta = admin.page.getByTestId('proposta').filter({ hasText: nome });
  await proposta.getByRole('button', { name: 'Aprovar' }).click();
  await responder(admin, 'Confirmar');
  await expect(proposta).toBeHidden();
  await voltar(admin);
  return codigo;
}

test('a club, a family and a season, from nothing to the last deletion', async ({
  telefone: artur,
  outroTelefone,
  servico,
}) => {
  test.setTimeout(900_000);
  const hoje = diaLocal(new Date().toISOString());
  const novoTelefone = async (edicao: 'brenn' | 'quiro', avisos: 'granted' | 'denied' = 'denied') => {
    const novo = await outroTelefone(edicao);
    await novo.responde({ permissaoDeAvisos: avisos });
    return novo;
  };
  artur.edicao = 'brenn';
  await artur.responde({ permissaoDeAvisos: 'denied' });
  const linhaDe = await retaguarda(artur);

  await test.step('a director registers a club and has it validated', async () => {
    await artur.abrir('/conta');
    await artur.entrar(await servico.pessoaDaCasa('Artur Pessanha', 'dirigente'));
    await artur.botao('Fechar').click();
    await artur.botao(/^Página do clube/).click();
    await artur.botao('Enviar o link').click();
    await expect(artur.texto('Link enviado.')).toBeVisible();
    await decidir(await linhaDe('Artur Pessanha', 'Confirmar o email'), 'Confirmar o email');
    await artur.naFrente(true);
    await artur.campo('Nome do clube').fill(CLUBE);
    await artur.campo('NIF').fill('509999999');
    await artur.botao('Registar o clube').click();
    await artur.anexar('Enviar documento', 'ata.pdf');
    await expect(artur.titulo('Documento em análise')).toBeVisible();
    await decidir(await linhaDe(CLUBE, 'Validar'), 'Validar');
    await voltar(artur);
    await artur.botao(/^Página do clube/).click();
    await expect(artur.botao('Visão do clube')).toBeVisible();
  });

  const leonor = await novoTelefone('brenn');
  const celia = await novoTelefone('brenn', 'granted');
  const codigoDaCelia = await test.step('a coach signs up, is verified, and makes a team in the club', async () => {
    await leonor.abrir('/conta');
    await leonor.entrar(await servico.pessoaDaCasa('Leonor Prates', 'admin'));
    await leonor.botao('Administração').click();
    await registar(celia, 'Treinador (principal)', 'Célia Ramalho');
    const codigo = await verificar(celia, leonor, 'Célia Ramalho');
    await celia.botao(/^Atletas/).click();
    await celia.separador('Equipas').click();
    await celia.botao('Nova equipa').click();
    await celia.page.getByPlaceholder('Nome da equipa').fill('Infantis');
    await celia.opcao(CLUBE).click();
    await celia.botao('Adicionar').click();
    await expect(celia.botao(/^Infantis/)).toContainText(`0 atletas · ${CLUBE}`);
    await voltar(celia);
    return codigo;
  });

  const duarte = await novoTelefone('quiro');
  const branca = await novoTelefone('quiro', 'granted');
  await test.step('a boy of twelve signs up, and his phone is switched off; his mother finds her way to him by her mail', async () => {
    await registar(duarte, 'Atleta', 'Duarte Salema');
    await duarte.botao('Dia: mais um').click();
    await duarte.opcao('Masculino').click();
    await duarte.botao('Continuar').click();
    const daMae = await registar(branca, 'Encarregado de Educação', 'Branca Salema');
    await branca.botao('Fechar').click();
    await duarte.campo(/^Nome do encarregado/).fill('Branca Salema');
    await duarte.campo(/^Email do encarregado/).fill(daMae);
    await duarte.botao('Enviar pedido').click();
    await duarte.botao('Entrar na app').click();
    await expect(duarte.texto('Guardado só neste telemóvel')).toBeVisible();
    await duarte.desligar();

    await branca.campo('Código (8 caracteres)').fill(await autorizarPeloCorreio(artur, daMae));
    await branca.botao('Ligar educando').click();
    await branca.ok('Duarte Salema está agora ligado à tua conta.');
    await branca.botao(/^Quem está conectado/).click();
    await expect(branca.texto('Ainda não há treinadores ligados.')).toBeVisible();
    await voltar(branca);
    await duarte.rede();
    await duarte.naFrente(true);
    await expect(duarte.texto('Guardado só neste telemóvel')).toBeHidden();
  });

  await test.step('he links to the coach, who puts him in the team', async () => {
    await duarte.botao('A minha conta').click();
    await duarte.botao('O meu perfil').click();
    await duarte.campo('Código do treinador').fill(codigoDaCelia);
    await duarte.botao('Enviar pedido').click();
    await duarte.ok('Fica pendente até o treinador aceitar.');
    await noAviso(celia, 'Novo pedido de ligação', 'Abrir');
    await celia.botao('Aceitar').click();
    await expect(celia.botao('Remover')).toBeVisible();
    await voltar(celia);
    await celia.botao(/^Atletas/).click();
    await celia.separador('Equipas').click();
    await celia.botao(/^Infantis/).click();
    await celia.botao('+ Adicionar').click();
    await celia.botao(/^Duarte Salema/).click();
    await expect(celia.botao('Remover Duarte Salema')).toBeVisible();
    await voltar(celia, 2);
  });

  await test.step('she writes and draws an exercise, plans a session with it and runs it without network', async () => {
    await celia.botao(/^Treinos/).click();
    await celia.botao('Biblioteca').click();
    await celia.botao(/^(\+ )?Novo/).click();
    await celia.campo('Nome').fill('Rondo com saída');
    await celia.opcao('Jogos reduzidos').click();
    await celia.botao('Criar exercício').click();
    await celia.page.getByRole('searchbox').fill('rondo com');
    await celia.botao('Desenhar Rondo com saída na prancheta').click();
    await expect(celia.botao('Gravar o desenho')).toBeEnabled();
    const tela = await naTela(celia.page);
    for (const ponto of [
      [-60, -60],
      [60, -60],
      [0, 60],
    ] as const)
      await tela.clicar(ponto);
    await celia.botao('Gravar o desenho').click();
    await celia.ok('Guardado em «Rondo com saída».');
    await voltar(celia, 2);

    await celia.botao('Novo').click();
    await celia.campo('Nome').fill('Sair a jogar');
    await celia.botao('+ Adicionar exercício').click();
    await celia.page.keyboard.type('rondo com');
    await celia.botao(/^Rondo com saída/).click();
    await celia.botao('Agendar').click();
    await celia.page.getByTestId('agendar').getByRole('button', { name: 'Agendar', exact: true }).click();
    await celia.botao('Marcar todos').click();
    await expect(celia.texto('Presenças · 1')).toBeVisible();
    await celia.rede({ semRede: true });
    await celia.opcao('Feito').click();
    await celia.botao('Marcar realizada').last().click();
    await expect(celia.texto('1 de 1 exercícios feitos')).toBeVisible();
    await celia.rede();
    await voltar(celia);
  });

  await test.step('she assigns a training, which he completes', async () => {
    await celia.botao(/^Sair a jogar/).click();
    await celia.botao('Atribuir').click();
    await celia.opcao('Uma equipa').click();
    await celia.opcao('Infantis').click();
    await celia.page.getByTestId('atribuir').getByRole('button', { name: 'Atribuir', exact: true }).click();
    await celia.ok('1 de 1 atleta(s) receberam.');
    await voltar(celia, 2);
    await voltar(duarte);
    await duarte.botao('Fechar').click();
    await duarte.botao(/^Os meus treinos/).click();
    await duarte.botao(/^Sair a jogar/).click();
    await expect(duarte.texto('Rondo com saída')).toBeVisible();
    await duarte.botao('Marcar como concluído').click();
    await expect(duarte.botao(/^Sair a jogar/)).toContainText('Concluído por ti');
    // The completion shows before it is sent, and the coach's list is read when she opens it: it has to be there by
    // then.
    await expect.poll(() => duarte.pedidos(/\/complete$/).length).toBe(1);
  });

  await test.step('she calls him up for today, his mother answers, and the match is recorded from the bench', async () => {
    await celia.botao(/^Atletas/).click();
    await celia.separador('Equipas').click();
    await celia.botao(/^Infantis/).click();
    await expect(celia.texto('Concluído')).toBeVisible();
    await celia.botao('Jogos e convocatórias').click();
    await celia.botao('Adicionar amigável').click();
    await celia.campo('ADVERSÁRIO').fill('Grupo do Penedo');
    await celia.campo('DATA').fill(hoje);
    await celia.botao('Criar amigável').click();
    await responder(celia, 'Voltar');
    await celia.botao(/Grupo do Penedo/).click();
    await celia.opcao('Convocado').click();
    await celia.botao('Guardar convocatória').click();
    await celia.ok('1 convocado(s).');
    await noAviso(branca, 'Convocatória', 'Abrir');
    await branca.botao('Vai').click();
    await expect(branca.texto('Respondeu que vai.')).toBeVisible();
    await celia.naFrente(true);
    await expect(celia.texto('Confirmou')).toBeVisible();

    await celia.botao('Registar no banco').click();
    await celia.botao('Definir o onze').click();
    await celia.botao('Duarte Salema').click();
    await celia.botao('Lugar 9, vazio').click();
    await celia.botao('Guardar o onze').click();
    await celia.botao('Registar no banco').click();
    await celia.campo('Duração do jogo em minutos').fill('60');
    await celia.botao('Guardar').click();
    await celia.botao('Começar').click();
    await celia.relogio(12 * 60_000);
    for (const toque of ['Golo', 'Duarte Salema', 'Sem assistência', 'Passar à 2.ª parte']) {
      await celia.botao(toque).click();
    }
    await responder(celia, 'Passar à 2.ª parte');
    await celia.botao('Começar').click();
    await celia.botao('Fechar a ficha').click();
    await responder(celia, 'Fechar a ficha');
    await celia.ok('Ficha fechada');
    await celia.relogio(0);
  });

  const olinda = await novoTelefone('brenn', 'granted');
  await test.step('the office charges a fee, and validates the medical certificate that his mother sends', async () => {
    await registar(olinda, 'Administrativo', 'Olinda Carrasco');
    const cargo = artur.page.getByRole('group', { name: 'Administrativo', exact: true });
    await cargo.getByRole('textbox').fill(await codigoNaConta(olinda));
    await cargo.getByRole('button', { name: 'Nomear' }).click();
    await expect(cargo).toContainText('Olinda Carrasco');
    await olinda.botao('Fechar').click();
    await olinda.botao(/^Quotas e documentos/).click();
    await olinda.campo('Nome da quota').fill('Mensalidade');
    await olinda.campo('Valor (€)').fill('25');
    await olinda.botao('Criar quota').click();
    await expect(olinda.page.getByTestId('prestacao')).toContainText(/Duarte Salema.*25,00\s€/);
    await voltar(olinda);

    await voltar(branca);
    await branca.botao(/^Quotas e documentos/).click();
    await expect(branca.texto(/por pagar 25,00\s€/)).toBeVisible();
    await branca.botao(`Enviar ${EXAME}`).click();
    await branca.campo('Válido até').fill('2099-06-30');
    await branca.anexar('Escolher foto ou PDF', 'exame.pdf');
    await noAviso(olinda, 'Documento por validar', 'Abrir');
    await olinda.separador('Documentos').click();
    await olinda.opcao('Por validar').click();
    await olinda.botao(/^Duarte Salema/).click();
    const exame = olinda.page.getByTestId('documento').filter({ hasText: 'exame.pdf' });
    for (const _ of ['asks for the date', 'keeps it']) await exame.getByRole('button', { name: 'Validar' }).click();
    await expect(olinda.texto('Documento validado.')).toBeVisible();
    await noAviso(branca, 'Documento validado', 'Abrir');
    await expect(branca.texto('válido até 30/06/2099')).toBeVisible();
  });

  const telmo = await novoTelefone('brenn');
  await test.step('a verified physiotherapist, whom the mother linked, prescribes a plan', async () => {
    await registar(telmo, 'Fisioterapeuta', 'Telmo Vidigal');
    const codigo = await verificar(telmo, leonor, 'Telmo Vidigal');
    await branca.abrir();
    await branca.botao(/^Quem está conectado/).click();
    await branca.campo('Código do fisioterapeuta').fill(codigo);
    await branca.botao('Ligar fisioterapeuta').click();
    await branca.ok('Pedido enviado');
    await telmo.naFrente(true);
    await telmo.botao('Aceitar').click();
    await telmo.botao(/^Duarte Salema/).click();
    await expect(telmo.botao(/^Planos/)).toBeVisible();
    // He was verified while his phone stood on the home.
    await expect(telmo.texto('ainda não está verificada')).toHaveCount(0, { timeout: 2000 });
    await telmo.botao(/^Planos/).click();
    await telmo.botao('Prescrever um plano').click();
    await telmo.campo(/^Título/).fill('Tornozelo firme');
    await telmo.botao(/criar um novo$/).click();
    await telmo.campo('Nome do exercício').fill('Equilíbrio num pé');
    await telmo.botao('Criar e juntar ao plano').click();
    await telmo.ok('Exercício criado');
    await telmo.botao('Prescrever').click();
    await expect(telmo.texto('• Equilíbrio num pé — 3×10')).toBeVisible();
  });

  await test.step('his load, his level, the coach and the club tell the same story', async () => {
    const aCargaDeHoje = async (telefone: Telefone) => {
      // The plan that was run with the team and given to him counts once; then the physiotherapist's, and the match.
      for (const parcela of [/^Treino 15\s?min$/, /^Fisio 8\s?min$/, /^Jogos 1h$/, /^Total 1h23/]) {
        await expect(telefone.texto(parcela)).toBeVisible();
      }
    };
    await voltar(duarte);
    await expect(duarte.botao('O meu nível')).toContainText('60 min com bola');
    await duarte.botao(/^Os meus treinos/).click();
    await expect(duarte.texto('Equilíbrio num pé — 3×10')).toBeVisible();
    await voltar(duarte);
    await duarte.botao(/^Dia de jogo/).click();
    await expect(duarte.page.getByTestId('jogo')).toContainText(/Grupo do Penedo.*60\smin.*1\sgolo.*V\s1–.?0/);
    await aCargaDeHoje(duarte);

    await celia.abrir('/atletas');
    await celia.botao(/^Duarte Salema/).click();
    await expect(celia.texto('Sub-13 · 12 anos')).toBeVisible();
    await expect(celia.texto('• Equilíbrio num pé — 3×10')).toBeVisible();
    await expect(celia.texto('Quotas em dia')).toBeVisible();
    await aCargaDeHoje(celia);

    await artur.botao('Visão do clube').click();
    const equipa = artur.page.getByTestId('equipa');
    await expect(equipa).toContainText(/1 atleta\(s\).*Célia Ramalho.*Grupo do Penedo\s·\s1–.?0/);
    // She marked him in a session that names no team; in the match his minutes say that he was there.
    await expect(equipa).toContainText(/Jogos: 1 de 1 presenças.*Treinos: 1 de 1 presenças/);
    await expect(equipa).toContainText('Sem sessões planeadas para a equipa esta semana.');
  });

  await test.step('his mother removes the coach: she has nothing of him, and the club only his fees', async () => {
    const daCelia = await servico.como('célia@teste.test');
    const oQueElaLe = async () => {
      const caminhos = ['/sync/pull', '/coach-links', '/coach/assignments', '/teams/1', '/jogos/1/ficha'];
      return Promise.all(caminhos.map(async (c) => JSON.stringify(await daCelia.pedir('GET', c)).includes('Duarte')));
    };
    expect(await oQueElaLe()).toEqual([true, true, true, true, true]);
    await olinda.separador('Quotas').click();
    await expect(aVista(olinda, 'Duarte Salema')).toHaveCount(1);
    await branca.botao('Retirar: Célia Ramalho').click();
    await responder(branca, 'Retirar');
    await expect(branca.texto('Ainda não há treinadores ligados.')).toBeVisible();
    await expect(branca.texto(CLUBE)).toBeHidden();
    expect(await oQueElaLe()).toEqual([false, false, false, false, false]);

    await celia.naFrente(true);
    await expect(aVista(celia, 'Duarte Salema')).toHaveCount(0);
    await voltar(celia);
    await expect(celia.texto('Plantel · 0')).toBeVisible();
    await celia.separador('Equipas').click();
    await expect(celia.botao(/^Infantis/)).toContainText('0 atletas');
    await olinda.separador('Documentos').click();
    await expect(olinda.texto('O clube não tem atletas.')).toBeVisible();
    await olinda.separador('Quotas').click();
    await expect(aVista(olinda, 'Duarte Salema')).toHaveCount(1);
    await voltar(artur);
    await artur.botao('Visão do clube').click();
    await expect(artur.page.getByTestId('equipa')).toContainText('0 atleta(s)');
  });

  await test.step('the administrator deletes his account: only the letters that were sent still name him', async () => {
    await leonor.botao(/^Contas/).click();
    await leonor.botao('Apagar Duarte Salema').click();
    await responder(leonor, 'Apagar');
    await expect(leonor.botao('Apagar Duarte Salema')).toBeHidden();
    expect(await ondeEsta(servico, 'Duarte')).toEqual(['emails']);

    await telmo.naFrente(true);
    await expect(telmo.texto('Tornozelo firme')).toBeHidden();
    await voltar(telmo, 2);
    await expect(telmo.texto('Ainda não acompanhas ninguém')).toBeVisible();
    await voltar(branca);
    await expect(branca.texto('Ainda não tens nenhum educando')).toBeVisible();
  });
});
