import type { ConvocatoriaDoJogo } from '@/data/api';
import { expect, type Servico, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const SEM_REDE = 'Sem ligação ao servidor';
const NOME_LONGO = 'Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra';

async function idDe({ db }: Servico, sql: string, ...valores: string[]): Promise<number> {
  return ((await db.first<{ id: number }>(sql, valores)) as { id: number }).id;
}
const jogoContra = (servico: Servico, adversario: string, competicao = 'Liga Feminina de Juvenis') =>
  idDe(servico, 'SELECT id FROM jogos WHERE adversario = ? AND competicao = ?', adversario, competicao);

async function abrirJogosDoRui(telefone: Telefone): Promise<void> {
  const equipa = await idDe(telefone.servico, 'SELECT id FROM equipas WHERE nome = ?', 'Juvenis femininos');
  telefone.edicao = 'brenn';
  await telefone.abrirComo('rui', `/jogos?id=${equipa}&name=Juvenis`);
}

const atleta = ({ page }: Telefone, nome: string) => page.getByTestId('atleta').filter({ hasText: nome });
const estado = (telefone: Telefone, nome: string, name: string) => atleta(telefone, nome).getByRole('radio', { name });
const noAlerta = ({ alerta }: Telefone, name: string) => alerta.getByRole('button', { name }).click();

test('a calendar comes in as a PDF, and again as a changed text that doubles no game', async ({
  telefone,
  servico,
}) => {
  const { page } = telefone;
  const exemplo = (extensao: string) => fetch(`http://127.0.0.1:${servico.porta}/_dev/calendario.${extensao}`);
  const marcar = (name: RegExp) => page.getByRole('checkbox', { name });
  await servico.db.run('DELETE FROM jogos');
  await page.clock.install();
  await abrirJogosDoRui(telefone);
  await expect(telefone.texto('Sem jogos ainda')).toBeVisible();

  await telefone.botao('Importar calendário').click();
  const escolha = page.waitForEvent('filechooser');
  await telefone.botao('Escolher PDF').click();
  const buffer = Buffer.from(await (await exemplo('pdf')).arrayBuffer());
  await (await escolha).setFiles({ name: 'taca.pdf', mimeType: 'application/pdf', buffer });
  await expect(telefone.titulo('Li 12 jogos')).toBeVisible();
  await expect(telefone.texto('1 linha(s) que não percebi')).toBeVisible();
  // The clubs take no taps for a moment. That has to be over before the clock stops, or it would never end.
  await expect(telefone.opcao('Atlético da Ribeira')).toBeEnabled();
  // The second half of a double tap lands on a game, and leaves it ticked.
  await telefone.pararRelogio();
  await telefone.opcao('Atlético da Ribeira').click();
  await marcar(/vs Estrela dos Moinhos/).click({ force: true });
  await page.clock.resume();
  await marcar(/@ Águias do Penedo/).click();
  await telefone.rede({ semRede: true });
  await telefone.botao('Criar 5 jogo(s)').click();
  await expect(telefone.texto(SEM_REDE)).toBeVisible();
  await telefone.rede();
  await telefone.botao('Criar 5 jogo(s)').click();
  await expect(telefone.alerta).toContainText('5 jogo(s) criado(s).');
  await noAlerta(telefone, 'Ver jogos');
  await expect(telefone.texto('Emparelhado com Atlético da Ribeira no calendário')).toBeVisible();
  await expect(telefone.botao(/jornada/)).toHaveCount(5);

  // The coaches have postponed the last one.
  await servico.db.run("UPDATE jogos SET data = '2040-05-05' WHERE jornada = 6");
  await telefone.botao('Importar calendário').click();
  const colado = page.getByPlaceholder(/^Cola aqui/);
  await colado.fill('Isto não é um calendário');
  await telefone.botao('Ler texto colado').click();
  await expect(telefone.texto('Não encontrei nenhum jogo')).toBeVisible();
  await colado.fill((await (await exemplo('txt')).text()).replaceAll('10:30', '16:45'));
  await telefone.botao('Ler texto colado').click();
  await expect(telefone.opcao('Atlético da Ribeira')).toBeChecked();
  await telefone.opcao('Atlético da Ribeira').click();
  await expect(telefone.texto('Vou criar 1 e atualizar 4 de 6.')).toBeVisible();
  await expect(marcar(/jornada\s6.*já importado.*Na app fica: 05\/05\/2040/)).not.toBeChecked();
  await marcar(/vs Estrela dos Moinhos.*Muda: 10:30 → 16:45/).click();
  await telefone.botao('Criar 1 e atualizar 3 jogo(s)').click();
  await expect(telefone.alerta).toContainText('1 jogo(s) criado(s), 3 atualizado(s).');
  await noAlerta(telefone, 'Ver jogos');
  await expect(telefone.botao(/jornada/)).toHaveText([/10:30/, /16:45/, /16:45/, /16:45/, /16:45/, /jornada\s6/]);
});

test('a friendly is added, called up for, answered, edited and deleted', async ({ telefone, servico }) => {
  await abrirJogosDoRui(telefone);
  await telefone.botao('Adicionar amigável').click();
  await telefone.campo('ADVERSÁRIO').fill(' Os Leões ');
  await telefone.botao('Criar amigável').click();
  await telefone.ok('Faltam dados');
  await telefone.campo('DATA').fill('2040-05-05');
  await telefone.opcao('Fora').click();
  // He is back on the list, which has been read, before the server gets the new game.
  const { page } = telefone;
  let largar = () => {};
  const largado = new Promise<void>((seguir) => {
    largar = seguir;
  });
  await page.route(/\/teams\/\d+\/jogos$/, (pedido) => largado.then(() => pedido.continue()), { times: 1 });
  await telefone.botao('Criar amigável').click();
  const lida = page.waitForResponse((resposta) => resposta.url().endsWith('/jogos'));
  await telefone.botao('Voltar').click();
  await lida;
  largar();
  await noAlerta(telefone, 'Voltar');
  await telefone.botao(/5\s*MAI\s*@ Os Leões/).click();

  await estado(telefone, 'Matilde', 'Convocado').click();
  await estado(telefone, 'Alice', 'Indisponível').click();
  await telefone.rede({ semRede: true });
  await telefone.botao('Guardar convocatória').click();
  await telefone.ok(SEM_REDE);
  await telefone.rede();
  await telefone.botao('Guardar convocatória').click();
  await telefone.ok('1 convocado(s).');
  await expect(atleta(telefone, 'Matilde')).toContainText('Sem resposta');

  // Her answer arrives while he is already changing something else, which stays.
  const jogo = `/jogos/${await jogoContra(servico, 'Os Leões', 'Amigável')}/convocatoria`;
  const matilde = await servico.como('matilde');
  const { convocatoria } = await matilde.pedir<ConvocatoriaDoJogo>('GET', jogo);
  await matilde.pedir('POST', `${jogo}/resposta`, { atleta_id: convocatoria[0]?.atleta_id, resposta: 'confirmado' });
  await estado(telefone, 'Bárbara', 'Convocado').click();
  await telefone.naFrente(false);
  await telefone.naFrente(true);
  await expect(atleta(telefone, 'Matilde')).toContainText('Confirmou');
  await expect(estado(telefone, 'Bárbara', 'Convocado')).toBeChecked();
  await telefone.botao('Onze inicial').click();
  await expect(telefone.botao('Guardar o onze')).toBeVisible();
  await telefone.voltar();
  await expect(estado(telefone, 'Bárbara', 'Convocado')).toBeChecked();

  await telefone.botao('Editar').click();
  await telefone.campo('HORA').fill('25:00');
  await telefone.campo('RESPONDER ATÉ (OPCIONAL)').pressSequentially('20400504');
  await telefone.campo('RESPONDER ATÉ (OPCIONAL)').press('Backspace');
  await telefone.campo('RESPONDER ATÉ (OPCIONAL)').pressSequentially('32000');
  await telefone.opcao('Sub-15').click();
  await telefone.botao('Guardar').click();
  await telefone.ok('A hora não é válida');
  await telefone.campo('HORA').fill('9:30');
  await telefone.botao('Guardar').click();
  await expect(telefone.texto('05/05/2040 · 09:30 · fora')).toBeVisible();
  await telefone.botao('Editar').click();
  await expect(telefone.campo('RESPONDER ATÉ (OPCIONAL)')).toHaveValue('2040-05-03 20:00');
  await expect(telefone.opcao('Sub-15')).toBeChecked();
  await telefone.botao('Cancelar').click();

  // Whoever could come on the 5th hasn't answered for the 6th.
  await expect(atleta(telefone, 'Matilde')).toContainText('Confirmou');
  await telefone.botao('Editar').click();
  await telefone.campo('DATA').fill('2040-05-06');
  await telefone.botao('Voltar').click();
  await expect(telefone.alerta).toContainText('Sair sem guardar');
  await noAlerta(telefone, 'Continuar aqui');
  await telefone.botao('Guardar').click();
  await expect(telefone.texto('06/05/2040 · 09:30 · fora')).toBeVisible();
  await expect(atleta(telefone, 'Matilde')).toContainText('Sem resposta');

  await telefone.botao('Eliminar').click();
  await noAlerta(telefone, 'Eliminar');
  await expect(telefone.titulo('Jogos · Juvenis')).toBeVisible();
  await expect(telefone.botao(/Os Leões/)).toBeHidden();
});

test('a save calls up whom this coach chose, and leaves whom the other has called up meanwhile', async ({
  telefone,
  servico,
}) => {
  const id = await jogoContra(servico, NOME_LONGO);
  await servico.db.run('DELETE FROM convocados WHERE jogo = ?', [id]);
  telefone.edicao = 'brenn';
  await abrirJogosDoRui(telefone);
  await telefone.botao(/São Bartolomeu/).click();
  await estado(telefone, 'Alice', 'Convocado').click();
  // A player who was put back is no change: what the other coach does about her holds.
  await estado(telefone, 'Diana', 'Convocado').click();
  await estado(telefone, 'Diana', 'Fora').click();

  const sergio = await servico.como('sergio');
  const atletas = await servico.db.all<{ atleta_id: string }>(
    `SELECT id AS atleta_id FROM linhas WHERE tabela = 'atletas' AND dados ->> 'nome' IN ('Bárbara Nunes', 'Diana Seabra')`,
  );
  const convocadas = atletas.map((atleta) => ({ ...atleta, estado: 'convocado' }));
  await sergio.pedir('PUT', `/jogos/${id}/convocatoria`, { atletas: convocadas });

  await telefone.botao('Voltar').click();
  await expect(telefone.alerta).toContainText('Sair sem guardar');
  await noAlerta(telefone, 'Continuar aqui');
  await telefone.botao('Guardar convocatória').click();
  await telefone.ok('3 convocado(s).');
  for (const nome of ['Alice', 'Bárbara', 'Diana']) {
    await expect(estado(telefone, nome, 'Convocado')).toBeChecked();
  }

  // The other puts all three into the line-up. Who can't play leaves it, and he is told of the empty place.
  await servico.db.run('UPDATE convocados SET slot = rowid WHERE jogo = ?', [id]);
  await estado(telefone, 'Alice', 'Indisponível').click();
  await telefone.botao('Guardar convocatória').click();
  await telefone.ok(/^Convocatória guardada\s*2 convocado\(s\)\.\s+Fora do onze inicial: Alice Fontes\./);
  await telefone.botao('Voltar').click();
  await expect(telefone.titulo('Jogos · Juvenis')).toBeVisible();
});

test('score and minutes are typed after a game, and what is emptied shows as it is stored', async ({
  telefone,
  servico,
}) => {
  const id = await jogoContra(servico, 'Marítimo da Barra', 'Taça Distrital');
  const [tomas, ana] = [await servico.como('tomas'), await servico.como('ana')];
  const { convocatoria } = await ana.pedir<ConvocatoriaDoJogo>('GET', `/jogos/${id}/convocatoria`);
  const atletas = convocatoria
    .filter(({ estado }) => estado === 'convocado')
    .map(({ atleta_id, estado }) => ({ atleta_id, estado }));
  const [eles, nos] = [telefone.campo('Marítimo da Barra'), telefone.campo('Nós')];
  const [minutos, sofridos] = [telefone.campo(/^Tomás.*min$/), telefone.campo(/^Tomás.*sofr/)];
  async function guardar(noServidor: Record<string, unknown>) {
    await telefone.botao('Guardar').click();
    await telefone.ok('Resultado e minutos registados.');
    expect(await tomas.pedir('GET', `/jogos/${id}/convocatoria`)).toMatchObject(noServidor);
  }
  await telefone.abrirComo('ana', `/jogo?id=${id}`);

  await eles.fill('1');
  await nos.fill('2');
  await sofridos.fill('1');
  await telefone.botao('Guardar').click();
  await telefone.ok('Escreve também os minutos de Tomás');
  await minutos.pressSequentially('7a5');
  await telefone.botao('Editar convocatória').click();
  await estado(telefone, 'Lourenço', 'Fora').click();
  await telefone.botao('Guardar convocatória').click();
  await telefone.ok('1 convocado(s).');
  await telefone.botao('Voltar ao resultado').click();
  await guardar({ jogo: { golos_casa: 1, golos_fora: 2 }, convocatoria: [{ minutos: 75, golos_sofridos: 1 }] });

  for (const caixa of [eles, nos, minutos]) await caixa.clear();
  await guardar({ jogo: { golos_casa: null, golos_fora: null }, convocatoria: [{ minutos: 75, golos_sofridos: 1 }] });
  await expect(minutos).toHaveValue('75');
  await expect(nos).toHaveValue('');

  // The assistant corrects the minutes while this screen shows the former ones.
  await ana.pedir('PUT', `/jogos/${id}/convocatoria`, { atletas });
  const corrigir = (quem: number, minutos: number) =>
    ana.pedir('POST', `/jogos/${id}/minutos`, { minutos: [{ ...atletas[quem], minutos, golos_sofridos: 1 }] });
  await corrigir(0, 20);
  await corrigir(1, 70);
  await telefone.botao('Editar convocatória').click();
  await estado(telefone, 'Lourenço', 'Indisponível').click();
  await telefone.botao('Voltar ao resultado').click();
  await sofridos.fill('2');
  await guardar({ convocatoria: [{ minutos: 70, golos_sofridos: 2 }] });
  // All minutes go, since a service may take them for the whole list: also Lourenço's, whose new state isn't saved.
  expect(telefone.pedidos(/\/minutos$/).at(-1)?.corpo).toMatchObject({ minutos: [{ minutos: 20 }, { minutos: 70 }] });

  await ana.pedir('POST', `/jogos/${id}/ficha/fechar`, { duracao_min: 70 });
  await telefone.reabrir();
  await expect(telefone.texto('A ficha deste jogo está fechada.')).toBeVisible();
  await expect(telefone.page.getByTestId('resultado')).toHaveText('0 – 0');
  await expect(telefone.botao('Guardar')).toBeHidden();
  await telefone.abrirComo('tomas', `/jogo?id=${id}`);
  await expect(telefone.texto(/Marítimo da Barra/)).toBeVisible();
  await expect(telefone.texto('A ficha deste jogo está fechada.').or(telefone.botao(/onvocatória$/))).toBeHidden();
});

test('each role is offered what it may do with a game', async ({ outroTelefone, servico }) => {
  const id = await jogoContra(servico, NOME_LONGO);
  const acoes = /^(Editar|Eliminar|Registar no banco|Guardar convocatória)$/;
  const oferecidas = {
    sergio: ['Editar', 'Registar no banco', 'Guardar convocatória'],
    sonia: ['Editar', 'Eliminar', 'Guardar convocatória'],
    jorge: ['Editar', 'Eliminar'],
    matilde: [],
  };
  for (const [quem, botoes] of Object.entries(oferecidas)) {
    const telefone = await outroTelefone(quem === 'matilde' ? 'quiro' : 'brenn');
    await telefone.abrirComo(quem, `/jogo?id=${id}&papel=treinador`);
    await expect(atleta(telefone, 'Matilde')).toContainText('Sem resposta');
    await expect(telefone.botao(acoes), quem).toHaveText(botoes);
    // The bench is brought for a pitch without network.
    await expect.poll(() => telefone.pedidos(/\/ficha$/).length > 0, quem).toBe(quem === 'sergio');
  }
});

test('whoever has seen only the list finds the bench of the next match without network, as it was closed elsewhere too', async ({
  telefone,
  servico,
}) => {
  const copia = () => telefone.page.waitForResponse(/ficha$/).then(() => telefone.recebeu());
  const doJogo = telefone.botao(/jornada|Importar/);
  const primeira = copia();
  await abrirJogosDoRui(telefone);
  await primeira;
  await telefone.rede({ semRede: true });
  await telefone.reabrir();
  await expect(telefone.texto(SEM_REDE)).toBeVisible();
  await expect(doJogo, 'today and the next day with a match').toHaveText([/União do Vale/, /São Bartolomeu/]);
  await doJogo.first().click();
  await expect(telefone.botao(/^Golo/).first()).toBeVisible();
  await telefone.botao('Voltar').click();

  const rui = await servico.como('rui');
  const jogo = `/jogos/${await jogoContra(servico, 'União do Vale')}`;
  const sofrido = { tipo: 'golo_sofrido', minuto: 9, atleta_id: null, atleta2_id: null, client_op_id: 'outro' };
  await rui.pedir('POST', `${jogo}/eventos`, sofrido);
  await rui.pedir('POST', `${jogo}/ficha/fechar`, { duracao_min: 80 });
  await telefone.rede();
  const segunda = copia();
  await telefone.botao('Tentar de novo').click();
  await segunda;
  await telefone.rede({ semRede: true });
  await telefone.botao(/União do Vale/).click();
  await telefone.botao('Registar no banco').click();
  await expect(telefone.page.getByTestId('resultado')).toHaveText('1 – 0');
  await expect(telefone.texto(/^Os minutos já entram na carga/)).toBeVisible();
});

test('a coach who opened only the home since the call-up has its players on a pitch without network', async ({
  telefone,
  servico,
}) => {
  const id = await jogoContra(servico, 'União do Vale');
  const chamadas = await servico.db.all<{ atleta: string }>('SELECT atleta FROM convocados WHERE jogo = ?', [id]);
  await servico.db.run('DELETE FROM convocados WHERE jogo = ?', [id]);
  await preparar(telefone, { quem: 'sergio', edicao: 'brenn' });

  const atletas = chamadas.map(({ atleta }) => ({ atleta_id: atleta, estado: 'convocado' }));
  await (await servico.como('rui')).pedir('PUT', `/jogos/${id}/convocatoria`, { atletas });
  // The answer that brings them is lost once, and nobody opens the home again for it.
  await telefone.page.route(/\/ficha$/, (pedido) => pedido.abort(), { times: 1 });
  const ficha = telefone.page.waitForResponse(/\/ficha$/);
  await telefone.reabrir();
  await ficha;
  const jogosNoCampo = async () => {
    await telefone.rede();
    await telefone.abrir('/');
    await sossegar(telefone.page);
    await telefone.rede({ semRede: true });
    await telefone.reabrir();
    for (const botao of [/^Adjunto · Juvenis/, 'Jogos e convocatórias']) await telefone.botao(botao).click();
    await expect(telefone.texto(SEM_REDE)).toBeVisible();
    await sossegar(telefone.page);
  };
  await jogosNoCampo();
  for (const botao of [/União do Vale/, 'Golo']) await telefone.botao(botao).click();
  await expect(telefone.botao('Lara Coutinho')).toBeVisible();

  await servico.db.run('DELETE FROM jogos WHERE id = ?', [id]);
  await jogosNoCampo();
  await expect(telefone.botao(/União do Vale/), 'called off').toBeHidden();
});
