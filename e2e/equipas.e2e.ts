import type { Route } from '@playwright/test';
import type { EquipaComMembros, EquipaDaLista } from '@/data/api';
import type { Assignment } from '@/data/tipos';
import { centroDe } from './centroDe.apoio';
import { expect, type Servico, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const FORMACAO = 'Guarda-redes da formação';
const JUVENIS = 'Juvenis femininos';

const cartao = (telefone: Telefone, nome: string) => telefone.botao(new RegExp(`^${nome}`));
const aVista = (telefone: Telefone, texto: string | RegExp) => telefone.texto(texto).filter({ visible: true });

async function idDe(servico: Servico, nome: string): Promise<number> {
  return ((await servico.db.first('SELECT id FROM equipas WHERE nome = ?', [nome])) as { id: number }).id;
}

async function abrirEquipa(telefone: Telefone, quem: string, nome: string): Promise<number> {
  const id = await idDe(telefone.servico, nome);
  await telefone.abrirComo(quem, `/equipa?id=${id}`);
  await expect(telefone.titulo(/^Atletas · /)).toBeVisible();
  return id;
}

async function responder(telefone: Telefone, botao: string): Promise<void> {
  await telefone.alerta.getByRole('button', { name: botao, exact: true }).click();
  await expect(telefone.alerta).toBeHidden();
}

test('a team made without network exists once, also when the reply to its creation is lost', async ({
  telefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', '/atletas');
  await expect(telefone.texto('Afonso Barreto')).toBeVisible();
  await telefone.separador('Equipas').click();
  await expect(cartao(telefone, FORMACAO)).toBeVisible();
  await telefone.rede({ semRede: true });

  await telefone.botao('Nova equipa').click();
  await telefone.botao('Adicionar').click();
  await telefone.ok('Escreve o nome da equipa.');
  await page.getByPlaceholder('Nome da equipa').fill('Provisória');
  await telefone.botao('Adicionar').click();
  await expect(cartao(telefone, 'Provisória')).toContainText(/por sincronizar/i);
  await cartao(telefone, 'Provisória').click();
  await telefone.botao('+ Adicionar').click();
  for (const nome of ['Afonso Barreto', 'Beatriz Lourenço', 'Daniela Quintas']) {
    await telefone.botao(nome).click();
    await expect(telefone.botao(`Remover ${nome}`)).toBeVisible();
  }
  await telefone.botao('Fechar').click();
  await telefone.botao('Remover Beatriz Lourenço').click();
  await responder(telefone, 'Remover');
  await telefone.botao('Editar equipa').click();
  await expect(telefone.texto('O emblema fica disponível')).toBeVisible();
  await page.getByPlaceholder('Nome da equipa').fill('Jogo de sábado');
  await telefone.botao('Guardar equipa').click();
  await expect(telefone.titulo('Jogo de sábado')).toBeVisible();

  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/teams' }] });
  await telefone.reabrir();
  const criadas = () => servico.db.all("SELECT nome FROM equipas WHERE nome IN ('Provisória', 'Jogo de sábado')");
  await expect.poll(criadas).toHaveLength(1);
  await expect(aVista(telefone, 'por sincronizar')).toHaveCount(2);
  await expect(telefone.botao('Jogos e convocatórias')).toBeHidden();
  await telefone.botao('+ Nota à equipa').click();
  await page.getByPlaceholder(/^O que correu bem/).fill('Escrita entretanto.');

  await telefone.rede();
  await telefone.sincronizar();
  await expect(aVista(telefone, 'por sincronizar')).toHaveCount(0);
  await expect(page.getByPlaceholder(/^O que correu bem/)).toHaveValue('Escrita entretanto.');
  await expect(telefone.botao('Jogos e convocatórias')).toBeVisible();
  await expect(telefone.titulo('Atletas · 2')).toBeVisible();
  expect(await criadas()).toEqual([{ nome: 'Jogo de sábado' }]);
  const ana = await servico.como('ana');
  const { team } = await ana.pedir<{ team: EquipaComMembros }>(
    'GET',
    `/teams/${await idDe(servico, 'Jogo de sábado')}`,
  );
  expect(team.members.map((m) => m.atleta.nome)).toEqual(['Afonso Barreto', 'Daniela Quintas']);

  // The server still lists a team whose removal waits.
  await telefone.rede({ falhas: [{ efeito: 'cortar', metodo: 'DELETE' }] });
  await telefone.abrir('/atletas');
  await telefone.separador('Equipas').click();
  await expect(cartao(telefone, 'Jogo de sábado')).toContainText('2 atletas');
  await cartao(telefone, FORMACAO).click({ delay: 900 });
  await responder(telefone, 'Remover');
  await expect(cartao(telefone, FORMACAO)).toBeHidden();
  await telefone.rede();
  await telefone.sincronizar();
  const nomes = async () => (await ana.pedir<{ teams: EquipaDaLista[] }>('GET', '/teams')).teams.map((e) => e.name);
  await expect.poll(nomes).not.toContain(FORMACAO);
});

test('the list shows a team once while the reply to its creation is missing', async ({ telefone, servico, page }) => {
  await telefone.abrirComo('alice', '/atletas');
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/teams' }] });
  await telefone.separador('Equipas').click();
  await telefone.botao('Nova equipa').click();
  await page.getByPlaceholder('Nome da equipa').fill('Única');
  await telefone.botao('Adicionar').click();
  await expect.poll(() => servico.db.all("SELECT 1 FROM equipas WHERE nome = 'Única'")).toHaveLength(1);
  await telefone.separador('Plantel').click();
  await telefone.separador('Equipas').click();
  await expect(cartao(telefone, 'Única')).toHaveText([/0 atletas/]);
});

test('the coach proposes a school and uploads an emblem; a club chosen without network is named at once', async ({
  telefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', '/atletas');
  await telefone.separador('Equipas').click();
  await cartao(telefone, 'Guarda-redes seniores').click();
  const emblemas: string[] = [];
  const id = await idDe(servico, 'Guarda-redes seniores');
  page.on('response', (r) => r.ok() && r.url().includes(`/teams/${id}/emblema?v=`) && emblemas.push(r.url()));

  await telefone.botao('Editar equipa').click();
  await telefone.botao('Propor clube novo').click();
  await page.getByPlaceholder('Nome do clube/escola').fill('Luvas de Ouro');
  await telefone.opcao('Escola de GR').click();
  await telefone.botao('Propor').click();
  await expect(telefone.opcao('Luvas de Ouro · escola · pendente')).toBeChecked();
  expect(JSON.stringify(await (await servico.como('rui')).pedir('GET', '/clubes'))).not.toContain('Luvas');

  const desenho = await page.evaluate(() => document.createElement('canvas').toDataURL().split(',')[1] ?? '');
  const seletor = page.waitForEvent('filechooser');
  await telefone.botao('Carregar emblema').last().click();
  await telefone.botao('Permitir').click();
  await (await seletor).setFiles({ name: 'e.png', mimeType: 'image/png', buffer: Buffer.from(desenho, 'base64') });
  await expect(telefone.botao('Mudar emblema').last()).toBeVisible();
  await expect.poll(() => emblemas.length).toBeGreaterThan(0);

  await telefone.rede({ semRede: true });
  await telefone.botao('Guardar equipa').click();
  await expect(aVista(telefone, 'Luvas de Ouro · escola de GR')).toBeVisible();
  await expect(aVista(telefone, /^União do Vale$/)).toBeHidden();
  await telefone.rede();
  await telefone.voltar();
  await expect(cartao(telefone, 'Guarda-redes seniores')).toContainText('Luvas de Ouro');
  await expect(cartao(telefone, 'Guarda-redes seniores').locator('img')).toBeAttached();
});

test('a training completed and one deleted without network stay so, and reach the server', async ({
  telefone,
  servico,
}) => {
  telefone.edicao = 'brenn';
  const id = await abrirEquipa(telefone, 'rui', JUVENIS);
  await telefone.rede({ semRede: true });
  await telefone.botao(/^Concluir Escada de coordenação/).click();
  await telefone.botao(/^Apagar Prevenção em casa/).click();
  await responder(telefone, 'Apagar');
  await expect(telefone.titulo('Atribuições · 1')).toBeVisible();

  // The server's list arrives while it knows of neither change.
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/assignments' }] });
  await telefone.reabrir();
  await expect(telefone.titulo(/^Sessões da equipa/)).toBeVisible();
  await expect(telefone.titulo('Atribuições · 1')).toBeVisible();
  await expect(telefone.texto('Concluído')).toBeVisible();

  await telefone.rede();
  await telefone.sincronizar();
  const rui = await servico.como('rui');
  await expect
    .poll(async () => (await rui.pedir<{ assignments: Assignment[] }>('GET', `/teams/${id}/assignments`)).assignments)
    .toMatchObject([{ title: 'Escada de coordenação', status: 'completed' }]);
});

test('four trainings completed in quick succession are all completed', async ({ telefone, servico, page }) => {
  const rui = await servico.como('rui');
  const id = await idDe(servico, JUVENIS);
  const titulos = ['Um', 'Dois', 'Três', 'Quatro'];
  for (const title of titulos) await rui.pedir('POST', `/teams/${id}/assign`, { title, client_op_id: title });
  await preparar(telefone, { quem: 'rui', edicao: 'brenn' });
  await page.setViewportSize({ width: 390, height: 2600 });
  await telefone.abrir(`/equipa?id=${id}`);
  const botoes = titulos.map((titulo) => telefone.botao(new RegExp(`^Concluir ${titulo} `)));
  await botoes[0]?.waitFor();
  // The team's sessions come later, and move the trainings.
  await sossegar(page);
  for (const botao of botoes) await botao.hover();
  for (const { x, y } of await Promise.all(botoes.map(centroDe))) await page.mouse.click(x, y);
  const estados = () =>
    servico.db.all("SELECT estado FROM atribuicoes WHERE titulo IN ('Um', 'Dois', 'Três', 'Quatro')");
  await expect.poll(estados).toEqual(titulos.map(() => ({ estado: 'completed' })));
});

test('a note outlives a reload and a failure, and goes to those present who are still members', async ({
  telefone,
  servico,
  page,
}) => {
  await abrirEquipa(telefone, 'ana', FORMACAO);
  await expect(telefone.texto('ligado')).toBeVisible();
  await telefone.botao('+ Nota à equipa').click();
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Escreve o que queres registar.');
  const campo = page.getByPlaceholder(/^O que correu bem/);
  await campo.fill('  Boa saída aos pés. ');
  await telefone.botao('Enzo Malheiro').first().click();
  await page.getByRole('checkbox').click();

  const cargas = () => telefone.pedidos(/^\/teams\/\d+$/).length;
  const antes = cargas();
  await telefone.botao('Remover Gaspar Rebelo').click();
  await responder(telefone, 'Remover');
  await expect.poll(cargas).toBeGreaterThan(antes);
  await telefone.botao('Jogos e convocatórias').click();
  await expect(telefone.botao('Guardar nota')).toBeHidden();
  await telefone.voltar();

  await telefone.rede({ semRede: true });
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Sem ligação ao servidor');
  await telefone.rede();
  await telefone.botao('Guardar nota').click();
  await telefone.ok('A nota ficou no diário de 4 atletas.');
  const notas = await servico.db.all(
    `SELECT substr(l.dados ->> 'nome', 1, 4) AS nome, n.session_label, n.rever FROM notas n
     JOIN linhas l ON l.tabela = 'atletas' AND l.id = n.atleta WHERE n.texto = 'Boa saída aos pés.' ORDER BY n.id`,
  );
  const comum = { session_label: `Sessão · ${FORMACAO}`, rever: 1 };
  expect(notas).toEqual(['Cris', 'Dani', 'Fran', 'Inês'].map((nome) => ({ nome, ...comum })));
});

test('an assistant is appointed by her code, works in the team and steps down', async ({
  telefone,
  outroTelefone,
  servico,
  page,
}) => {
  telefone.edicao = 'brenn';
  const id = await abrirEquipa(telefone, 'rui', JUVENIS);
  const { coach_code } = await (await servico.como('carla')).pedir<{ coach_code: string }>('GET', '/coach/code');
  const codigo = page.getByPlaceholder('Código do treinador');
  await codigo.fill('nin guem');
  await telefone.botao('Nomear').click();
  await telefone.ok('Não há nenhum treinador com este código.');
  await expect(codigo).toHaveValue('NINGUEM');
  await codigo.fill(coach_code.toLowerCase());
  await telefone.botao('Nomear').click();
  await telefone.ok('Adjunto nomeado');
  await expect(telefone.titulo('Adjuntos · 3')).toBeVisible();

  await servico.pedir('POST', '/_dev/verificacoes', { pessoa: 'carla', estado: 'aprovada' });
  const carla = await outroTelefone('brenn');
  await carla.abrirComo('carla');
  await carla.botao(/^Adjunto · Juvenis femininos/).click();
  await carla.botao(/^Concluir Escada de coordenação/).click();
  for (const nome of ['Editar equipa', '+ Adicionar', '+ Nota à equipa', /^Remover /, 'Nomear']) {
    await expect(carla.botao(nome)).toHaveCount(0);
  }
  const treino = () => servico.db.first("SELECT estado FROM atribuicoes WHERE titulo = 'Escada de coordenação'");
  await expect.poll(treino).toEqual({ estado: 'completed' });
  await carla.botao(/^Apoios e mudanças de direção/).click();
  await expect(carla.texto('Esta sessão é de Rui Tavares')).toBeVisible();
  await expect(carla.texto(/18:30\s· 75\smin\s· Campo n\.º\s2$/)).toBeVisible();
  await carla.voltar();

  await carla.rede({ falhas: [{ efeito: 'perder', metodo: 'DELETE' }] });
  await carla.botao('Deixar de ser adjunto').click();
  await carla.alerta.getByRole('button', { name: 'Deixar de ser adjunto' }).click();
  await carla.ok('Não foi possível');
  await carla.botao('Deixar de ser adjunto').click();
  await responder(carla, 'Deixar de ser adjunto');
  await expect(carla.botao('Copiar o código')).toBeVisible();
  await carla.rede({ semRede: true });
  await carla.abrir(`/equipa?id=${id}`);
  await expect(carla.texto('Sem ligação ao servidor')).toBeVisible();
});

test('a removed assistant keeps the role offline, and loses the team with the server’s first word', async ({
  telefone,
  outroTelefone,
}) => {
  await abrirEquipa(telefone, 'bartolomeu', JUVENIS);
  await telefone.rede({ semRede: true });
  const rui = await outroTelefone('brenn');
  await abrirEquipa(rui, 'rui', JUVENIS);
  await expect(rui.titulo('Adjuntos · 2')).toBeVisible();
  // The second removal is confirmed before the server has answered the first.
  const envios: Route[] = [];
  await rui.page.route(/\/staff\/\d+$/, (envio) => void envios.push(envio));
  for (const qual of [0, 1]) {
    await rui.botao('Retirar').nth(qual).click();
    await responder(rui, 'Retirar');
  }
  await expect.poll(() => envios.length).toBe(2);
  for (const envio of envios) await envio.continue();
  await expect(rui.texto('Ainda não há adjuntos')).toBeVisible();

  await telefone.reabrir();
  await expect(telefone.texto('És adjunto desta equipa')).toBeVisible();
  await expect(telefone.botao('Editar equipa')).toBeHidden();
  for (const semRede of [false, true]) {
    await telefone.rede({ semRede });
    await telefone.reabrir();
    await expect(telefone.botao('Tentar de novo')).toBeVisible();
    await expect(telefone.texto('Matilde')).toHaveCount(0);
  }
});

test('a session takes its squad from the team as the phone has it, and loses it with the team', async ({
  telefone,
  servico,
}) => {
  const id = await abrirEquipa(telefone, 'bartolomeu', JUVENIS);
  await telefone.botao(/Tua$/).first().click();
  await expect(aVista(telefone, 'Matilde')).toBeVisible();

  await (await servico.como('rui')).pedir('DELETE', `/teams/${id}`);
  for (const semRede of [false, true]) {
    await telefone.rede({ semRede });
    await telefone.reabrir();
    await expect(telefone.texto('Sem atletas.')).toBeVisible();
  }
});

for (const [quem, marca, dirige] of [
  ['jorge', 'CLUBE', true],
  ['sonia', 'ADMINISTRATIVO', false],
] as const) {
  test(`${quem} sees the club's team with the mark ${marca}, and changes nothing of it`, async ({ telefone }) => {
    telefone.edicao = 'brenn';
    await telefone.abrirComo(quem, '/atletas');
    await telefone.separador('Equipas').click();
    await expect(cartao(telefone, JUVENIS)).toContainText(marca);
    await expect(telefone.botao('Nova equipa')).toBeHidden();
    await cartao(telefone, JUVENIS).click({ delay: 900 });
    await expect(telefone.alerta).toBeHidden();
    await cartao(telefone, JUVENIS).click();
    await expect(telefone.texto('Escada de coordenação')).toBeVisible();
    await expect(telefone.botao('Jogos e convocatórias')).toBeVisible();
    for (const sinal of [
      telefone.texto('Vês tudo o que se passa'),
      telefone.titulo(/^Sessões/),
      telefone.botao('Nomear'),
    ]) {
      await expect(sinal).toHaveCount(dirige ? 1 : 0);
    }
    await expect(telefone.botao(/^(Concluir|Apagar|Remover|Editar equipa|\+ )/)).toHaveCount(0);
    await expect(telefone.texto('Para atribuir um treino')).toHaveCount(0);
  });
}
