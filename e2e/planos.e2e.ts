import type { Locator } from '@playwright/test';
import type { Assignment } from '@/data/tipos';
import { expect, type Servico, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const SABADO = 'Treino específico de sábado';
const EM_FILA = 'assim que houver rede';
const cartoes = ({ page }: Telefone) => page.getByRole('group', { name: /^\d+ · / });
const cartao = ({ page }: Telefone, nome: string) => page.getByRole('group', { name: new RegExp(`^\\d+ · ${nome}`) });
const campo = (onde: Locator, name: string) => onde.getByRole('textbox', { name });
const botao = (onde: Locator, name: string) => onde.getByRole('button', { name, exact: true });
const painel = ({ page }: Telefone) => page.getByTestId('atribuir');

async function adicionar(telefone: Telefone, nome: string): Promise<void> {
  await telefone.botao('+ Adicionar exercício').click();
  await expect(telefone.page.getByRole('searchbox')).toBeFocused();
  await telefone.page.keyboard.type(nome.toUpperCase());
  await telefone
    .botao(new RegExp(`^${nome}`))
    .first()
    .click();
}

async function escolher(telefone: Telefone, modo: 'Um atleta' | 'Uma equipa', quem: string): Promise<void> {
  await telefone.botao('Atribuir').click();
  await telefone.opcao(modo).click();
  await telefone.opcao(quem).click();
}

async function atribuir(telefone: Telefone, modo: 'Um atleta' | 'Uma equipa', quem: string, diz: string | RegExp) {
  await escolher(telefone, modo, quem);
  await botao(painel(telefone), 'Atribuir').click();
  await telefone.ok(diz);
  await expect(painel(telefone)).toBeHidden();
}

/** The sets of each exercise, for every training of this title that an athlete has. */
async function seriesDe(servico: Servico, quem: string, titulo: string) {
  const atleta = await servico.como(quem);
  return async () =>
    (await atleta.pedir<{ assignments: Assignment[] }>('GET', '/me/assignments')).assignments
      .filter(({ title }) => title === titulo)
      .map(({ items }) => items.map(({ sets }) => sets));
}

const comNome = async (servico: Servico, nome: string) =>
  (await servico.linhas('session_plans')).filter((plano) => plano.nome === nome);

test('a plan built without network is the same on her second phone', async ({ telefone, outroTelefone, servico }) => {
  await telefone.abrirComo('ana', '/sessoes');
  await expect(telefone.botao(/^Técnica \+ agilidade/)).toBeVisible();
  await telefone.rede({ semRede: true });
  await telefone.botao(/^Nov/).click();
  await telefone.campo('Nome').fill('   ');
  await telefone.botao('Criar plano').click();
  await telefone.ok('Dá um nome ao plano.');

  await telefone.campo('Nome').fill(' Terça à chuva ');
  await telefone.page.getByRole('group', { name: 'Escalão' }).getByRole('button').last().click();
  await telefone.opcao('Rendimento').click();
  for (const nome of ['Queda lateral técnica', 'Coifa dos rotadores', 'Agachamento e afundo']) {
    await adicionar(telefone, nome);
  }
  const forca = cartao(telefone, 'Agachamento');
  await campo(forca, 'Séries').fill('4');
  await campo(forca, 'Peso(kg)').pressSequentially('7,5');
  await expect(campo(forca, 'Peso(kg)')).toHaveValue('7,5');
  await forca.getByRole('switch').click();
  await botao(cartao(telefone, 'Coifa'), 'Remover').click();
  await botao(forca, 'Subir').click();
  await expect(campo(cartao(telefone, 'Queda'), 'Reps')).toHaveCount(0);
  await telefone.botao('Criar plano').dblclick();
  await expect(telefone.botao(/^Terça à chuva.*Sub-17 · 2 exercícios$/)).toHaveCount(1);

  await telefone.rede();
  await expect.poll(() => comNome(servico, 'Terça à chuva')).toHaveLength(1);
  const segundo = await outroTelefone();
  await segundo.abrirComo('ana', '/sessoes');
  await segundo.botao(/^Terça à chuva.*Rendimento/).click();
  await expect(cartoes(segundo)).toHaveText([/1\s· Agachamento/, /2\s· Queda lateral/]);
  const la = cartao(segundo, 'Agachamento');
  await expect(campo(la, 'Séries')).toHaveValue('4');
  await expect(campo(la, 'Peso(kg)')).toHaveValue('7,5');
  await expect(la.getByRole('switch')).toBeChecked();
});

test('a plan in the making outlives the app, and is dropped only when she says so', async ({ telefone }) => {
  const sairSemGuardar = telefone.alerta.getByRole('button', { name: 'Sair sem guardar' });
  await preparar(telefone, { quem: null, edicao: 'orvel' });
  await telefone.abrirComo('ana', '/sessoes');
  await telefone.botao(/^Nov/).click();
  await telefone.campo('Nome').fill('Quinta à noite');
  await adicionar(telefone, 'Coifa dos rotadores');
  await campo(cartoes(telefone), 'Notas (opcional)').pressSequentially('Devagar, sem do');
  // Nobody means a set below none, a part of one, or a million minutes.
  await campo(cartoes(telefone), 'Séries').pressSequentially('-3,');
  await expect(campo(cartoes(telefone), 'Séries')).toHaveValue('3');
  await campo(cartoes(telefone), 'Desc(s)').pressSequentially('36000');
  await expect(campo(cartoes(telefone), 'Desc(s)')).toHaveValue('3600');
  // Android ends only an app that has been left.
  await telefone.naFrente(false);
  await sossegar(telefone.page);
  await telefone.reabrir();
  await expect(telefone.campo('Nome')).toHaveValue('Quinta à noite');
  await expect(campo(cartoes(telefone), 'Notas (opcional)')).toHaveValue('Devagar, sem do');

  await telefone.botao('+ Adicionar exercício').click();
  const lista = telefone.page.getByRole('searchbox');
  await expect(lista).toBeFocused();
  // The first press puts the keyboard away.
  for (const _ of ['keyboard', 'list']) await telefone.voltar();
  await expect(lista).toBeHidden();
  await telefone.voltar();
  await telefone.alerta.getByRole('button', { name: 'Continuar aqui' }).click();
  await telefone.botao('Criar plano').click();
  await expect(telefone.campo('Nome')).toBeHidden();
  await telefone.abrir('/sessoes');
  const criado = telefone.botao(/^Quinta à noite/);
  await criado.click();

  await telefone.campo('Nome').fill('Sexta');
  await telefone.botao('Voltar').click();
  await sairSemGuardar.click();
  await criado.click();
  await expect(telefone.campo('Nome')).toHaveValue('Quinta à noite');
  await telefone.botao('Voltar').click();
  await telefone.botao(/^Nov/).click();
  await expect(telefone.campo('Nome')).toHaveValue('');
});

test('scheduling saves the plan and leads to a group session, with no way back into the editor', async ({
  telefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', '/sessoes');
  await telefone.botao(/^Correção da queda lateral/).click();
  await expect(telefone.texto('aquecimento sugerido')).toBeVisible();
  await telefone.rede({ semRede: true });
  await campo(cartoes(telefone).first(), 'Séries').fill('2');
  await telefone.botao('Agendar').click();
  const agendar = page.getByTestId('agendar');
  await expect(botao(agendar, 'Agendar')).toBeInViewport();
  await agendar.getByRole('group', { name: 'Ano' }).getByRole('button').first().click({ clickCount: 2 });
  await botao(agendar, 'Agendar').dblclick();
  await expect(telefone.texto(/^Presenças\s· /)).toBeVisible();
  await telefone.voltar();
  await expect(page).toHaveURL(/\/sessoes$/);

  await telefone.rede();
  const daquiADois = async () =>
    (await servico.linhas('session_instances')).filter(
      ({ planId, date }) => planId === 'plano-3' && date.startsWith(new Date().getFullYear() + 2),
    );
  await expect.poll(daquiADois).toMatchObject([{ targetType: 'group', targetRef: null }]);
  const itens = (await servico.linhas('session_plan_items')).filter(({ planId }) => planId === 'plano-3');
  const [primeiro] = itens.sort((a, b) => a.ordem - b.ordem);
  expect(primeiro).toMatchObject({ sets: 2, notes: 'AQUECIMENTO_SUGERIDO' });
});

/** Her other phone renames the plan, and adds an exercise to it. */
async function mudarNoutro(servico: Servico, id: string, nome: string): Promise<void> {
  const [um] = (await servico.linhas('session_plan_items')).filter(({ planId }) => planId === id);
  await (await servico.como('ana')).pedir('POST', '/sync/push', {
    sessionPlans: [{ ...(await servico.linha('session_plans', id)), nome }],
    sessionPlanItems: [{ ...um, id: `mais-um-${nome}`, ordem: 9 }],
  });
}

const noServidor = async (servico: Servico, id: string) => ({
  nome: (await servico.linha('session_plans', id))?.nome,
  series: (await servico.linhas('session_plan_items'))
    .filter(({ planId }) => planId === id)
    .sort((a, b) => a.ordem - b.ordem)
    .map(({ sets }) => sets),
});

test('where nothing was typed the form follows her other phone, and neither a session nor a training writes the plan', async ({
  telefone,
  servico,
}) => {
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-3');
  await telefone.recebeu();
  await expect(cartoes(telefone)).toHaveCount(3);
  await mudarNoutro(servico, 'plano-3', 'Do tablet');
  await telefone.sincronizar();
  await expect(cartoes(telefone)).toHaveCount(4);
  await expect(telefone.campo('Nome')).toHaveValue('Do tablet');

  // Of the next change the phone doesn't hear before it saves.
  await telefone.rede({ semRede: true });
  await mudarNoutro(servico, 'plano-3', 'Outra vez');
  const la = await noServidor(servico, 'plano-3');
  await atribuir(telefone, 'Um atleta', 'Tomás Nogueira', 'O atleta vai vê-lo');
  await telefone.botao('Agendar').click();
  await botao(telefone.page.getByTestId('agendar'), 'Agendar').click();
  await expect(telefone.texto(/^Presenças\s· /)).toBeVisible();
  await telefone.rede();
  await expect.poll(await seriesDe(servico, 'tomas', 'Do tablet')).toEqual([la.series]);
  expect(await noServidor(servico, 'plano-3')).toEqual(la);
  expect(la).toMatchObject({ nome: 'Outra vez', series: { length: 5 } });
});

test('of two lists of exercises she chooses one, and nothing is written before', async ({ telefone, servico }) => {
  const pergunta = telefone.alerta.filter({ hasText: 'Há duas versões deste plano' });
  const series = campo(cartoes(telefone).first(), 'Séries');
  await preparar(telefone, { quem: null, edicao: 'orvel' });
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-3');
  await series.fill('7');
  await telefone.naFrente(false);
  await sossegar(telefone.page);
  await mudarNoutro(servico, 'plano-3', 'Do tablet');
  const la = await noServidor(servico, 'plano-3');

  await telefone.abrir('/sessoes');
  await telefone.botao(/^Do tablet/).click();
  await expect(telefone.campo('Nome')).toHaveValue('Do tablet');
  await expect(series).toHaveValue('7');
  await telefone.botao('Agendar').click();
  await botao(telefone.page.getByTestId('agendar'), 'Agendar').click();
  await expect(pergunta).toContainText('Esta: 3 exercícios');
  await botao(pergunta, 'Cancelar').click();
  await telefone.sincronizar();
  await escolher(telefone, 'Um atleta', 'Tomás Nogueira');
  await botao(painel(telefone), 'Atribuir').click();
  expect(await noServidor(servico, 'plano-3')).toEqual(la);
  await botao(pergunta, 'A guardada: 4 exercícios').click();
  await telefone.ok('O atleta vai vê-lo');
  await expect(cartoes(telefone)).toHaveCount(4);
  await expect.poll(await seriesDe(servico, 'tomas', 'Do tablet')).toEqual([la.series]);
  expect(await noServidor(servico, 'plano-3')).toEqual(la);

  await series.fill('8');
  await mudarNoutro(servico, 'plano-3', 'Do tablet outra vez');
  await telefone.sincronizar();
  await expect(telefone.campo('Nome')).toHaveValue('Do tablet outra vez');
  await telefone.campo('Nome').fill('Da Ana');
  await telefone.botao('Guardar').click();
  await botao(pergunta, 'Esta: 4 exercícios').click();
  await expect(series).toBeHidden();
  await expect
    .poll(() => noServidor(servico, 'plano-3'))
    .toEqual({ nome: 'Da Ana', series: [8, ...la.series.slice(1)] });
});

test('what she has typed stays, whatever another phone does; of a removed plan it makes a new one', async ({
  telefone,
  servico,
}) => {
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/teams' }] });
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-1');
  await telefone.campo('Nome').fill('A meio de escrever');
  const ana = await servico.como('ana');
  await ana.pedir('POST', '/sync/push', {
    sessionPlans: [{ id: 'plano-1', nome: 'Do outro telemóvel' }],
    exercicios: [{ id: 'exercicio-da-ana-1', nome: 'Com outro nome' }],
  });
  await telefone.sincronizar();
  await expect(cartao(telefone, 'Com outro nome')).toBeVisible();
  await expect(telefone.campo('Nome')).toHaveValue('A meio de escrever');

  await ana.pedir('DELETE', '/sync/session_plans/plano-1');
  await telefone.sincronizar();
  await expect(telefone.texto('Este plano já não existe.')).toBeVisible();
  await expect(telefone.botao('Guardar')).toBeHidden();
  await telefone.botao('Criar plano').click();
  await expect.poll(() => comNome(servico, 'A meio de escrever')).toHaveLength(1);
  expect(await servico.linha('session_plans', 'plano-1')).toBeNull();
});

test('an exercise that she has removed is called so in the plan, in a session of it and on the athlete’s phone', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const ana = await servico.como('ana');
  await ana.pedir('DELETE', '/sync/exercicios/exercicio-da-ana-1');
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-1');
  await telefone.recebeu();
  await expect(cartao(telefone, 'Exercício removido')).toBeVisible();
  await atribuir(telefone, 'Um atleta', 'Tomás Nogueira', 'O atleta vai vê-lo');
  await telefone.botao('Agendar').click();
  await botao(telefone.page.getByTestId('agendar'), 'Agendar').click();
  await expect(telefone.titulo('Execução')).toBeVisible();
  await expect(cartao(telefone, 'Exercício removido')).toBeVisible();

  const tomas = await outroTelefone();
  await tomas.abrirComo('tomas', '/meus-treinos');
  await tomas
    .botao(/^Cruzamentos e jogo aéreo/)
    .first()
    .click();
  await expect(tomas.texto('2. Exercício removido')).toBeVisible();
});

for (const acrescentos of [true, false]) {
  test.describe(`a service with additions: ${acrescentos}`, () => {
    test.use({ acrescentos });
    test('a new plan, assigned with network and then changed and assigned again, stays one plan', async ({
      telefone,
      servico,
    }) => {
      const [tomas, ines] = [await seriesDe(servico, 'tomas', 'Novo'), await seriesDe(servico, 'ines', 'Novo')];
      await telefone.abrirComo('ana', '/sessao-plano?date=2031-03-05');
      await telefone.campo('Nome').fill('Novo');
      for (const nome of ['Queda lateral técnica', 'Coifa dos rotadores']) await adicionar(telefone, nome);
      await campo(cartao(telefone, 'Coifa'), 'Séries').fill('2');
      await botao(painel(telefone), 'Atribuir').click();
      await telefone.ok('Falta o atleta');
      await telefone.opcao('Tomás Nogueira').click();
      await botao(painel(telefone), 'Atribuir').click();
      await telefone.ok('O atleta vai vê-lo');
      await expect.poll(tomas).toEqual([[null, 2]]);

      await botao(cartao(telefone, 'Queda'), 'Remover').click();
      await campo(cartao(telefone, 'Coifa'), 'Séries').fill('5');
      await atribuir(telefone, 'Uma equipa', SABADO, /2 de 5 atleta\(s\) receberam\.\s+3 sem conta ligada/);
      expect([await tomas(), await ines()]).toEqual([[[null, 2], [5]], [[5]]]);
      expect(telefone.pedidos(/assign$/)).toMatchObject([{ corpo: { scheduled_for: '2031-03-05' } }]);
      expect(await comNome(servico, 'Novo')).toHaveLength(1);
      expect(telefone.pedidos(/^\/sync\/session_plan_items/)).toHaveLength(1);
    });
  });
}

test('without network, with lost replies and after a refusal, everybody has each training once', async ({
  telefone,
  servico,
}) => {
  const [tomas, ines] = [await seriesDe(servico, 'tomas', 'Base'), await seriesDe(servico, 'ines', 'Base')];
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-3');
  await telefone.campo('Nome').fill('Base');
  const series = campo(cartoes(telefone).first(), 'Séries');

  await escolher(telefone, 'Uma equipa', SABADO);
  await telefone.rede({ falhas: [{ efeito: 'recusar', estado: 422, metodo: 'POST', caminho: '/teams' }] });
  await botao(painel(telefone), 'Atribuir').click();
  await telefone.ok('Não foi possível atribuir');
  await expect(telefone.opcao(SABADO)).toBeChecked();

  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/teams', vezes: 1 }] });
  await series.fill('1');
  await botao(painel(telefone), 'Atribuir').click();
  await telefone.ok(EM_FILA);
  await expect.poll(() => telefone.pedidos(/assign$/)).toHaveLength(3);
  expect(await ines()).toEqual([[1, 4, null]]);
  await telefone.ok(/Base\s·\s.*2 de 5 atleta\(s\) receberam\.\s+3 sem conta ligada/);

  await telefone.rede({ semRede: true });
  await series.fill('2');
  await atribuir(telefone, 'Um atleta', 'Tomás Nogueira', 'O atleta vai vê-lo');
  await atribuir(telefone, 'Uma equipa', SABADO, EM_FILA);
  await telefone.botao('Remover plano').click();
  await botao(telefone.alerta, 'Remover').click();
  await expect(series).toBeHidden();
  await telefone.rede();
  await expect.poll(ines).toEqual([1, 2].map((sets) => [sets, 4, null]));
  expect(await tomas()).toEqual([1, 2, 2].map((sets) => [sets, 4, null]));
  expect(await servico.linha('session_plans', 'plano-3')).toBeNull();
});

test('an athlete whom she only reads is not on offer, and a plan that is removed elsewhere meanwhile still reaches its team', async ({
  telefone,
  servico,
}) => {
  const [ana, ines] = [await servico.como('ana'), await seriesDe(servico, 'ines', 'Lento')];
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-3&date=2031-03-05');
  await telefone.recebeu();
  await expect(telefone.opcao('Tomás Nogueira')).toBeVisible();
  await expect(telefone.opcao('Matilde Sequeira')).toBeHidden();
  await telefone.opcao('Uma equipa').click();
  await telefone.opcao(SABADO).click();
  await telefone.campo('Nome').fill('Lento');
  // She presses before her phone can hear of it.
  await telefone.rede({ atrasoMs: 1500 });
  await botao(painel(telefone), 'Atribuir').click();
  await ana.pedir('DELETE', '/sync/session_plans/plano-3');
  await telefone.ok(/2 de 5 atleta\(s\) receberam/);
  expect(await ines()).toEqual([[null, 4, null]]);
});

test('a plan that takes too long to go up leaves the team’s training in the queue', async ({ telefone, servico }) => {
  const ines = await seriesDe(servico, 'ines', 'Lento');
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-3');
  await telefone.campo('Nome').fill('Lento');
  await escolher(telefone, 'Uma equipa', SABADO);
  await telefone.rede({ atrasoMs: 12_000 });
  await botao(painel(telefone), 'Atribuir').click();
  await expect(telefone.botao('A atribuir…')).toBeVisible();
  await expect(telefone.alerta).toContainText(EM_FILA);
  expect(telefone.pedidos(/assign$/)).toEqual([]);
  await telefone.rede();
  await expect.poll(ines).toEqual([[null, 4, null]]);
});

test('with an expired session the training waits for the next sign-in, and she is told so', async ({
  telefone,
  servico,
}) => {
  const ines = await seriesDe(servico, 'ines', 'Depois');
  await telefone.abrirComo('ana', '/sessao-plano?id=plano-3');
  await telefone.campo('Nome').fill('Depois');
  await escolher(telefone, 'Uma equipa', SABADO);
  const envio = await telefone.reter('/sync/push');
  await botao(painel(telefone), 'Atribuir').click();
  await envio.pediu;
  await telefone.rede({ falhas: [{ efeito: 'recusar', estado: 401, metodo: 'POST', caminho: '/sync/push' }] });
  envio.soltar();
  await telefone.ok('segue quando voltares a iniciar sessão');
  await expect(telefone.campo('Nome')).toHaveValue('Depois');

  await telefone.rede();
  await telefone.abrir('/conta');
  await telefone.entrar('ana@exemplo.test');
  await expect.poll(ines).toEqual([[null, 4, null]]);
});
