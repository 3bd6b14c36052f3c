import { faltasDeAcesso } from './acessibilidade.apoio';
import { autorizarPeloCorreio } from './retaguarda.apoio';
import { expect, type Servico, test } from './teste.apoio';
import type { Edicao } from './volta/paragem';

const CASAS: readonly [Edicao, string | null, string, string][] = [
  ['orvel', null, 'Atleta', 'A minha análise'],
  ['orvel', 'ana', 'Ana Figueiredo', 'Atletas plantel'],
  ['orvel', 'tomas', 'Tomás', 'Dia de jogo'],
  ['orvel', 'helena', 'Helena', 'Análises técnicas'],
  ['orvel', 'filipa', 'Filipa', 'Tomás Nogueira ficha'],
  ['orvel', 'jorge', 'Jorge', 'Página do clube'],
  ['orvel', 'sonia', 'Esta app não é a tua', 'A minha conta'],
  ['brenn', null, 'Brenn Sulo', 'Entrar ou criar conta'],
  ['brenn', 'carla', 'À espera de ser nomeado pelo treinador principal', 'Copiar o código'],
  ['brenn', 'sonia', 'Sónia', 'Quotas e documentos Atlético da Ribeira'],
  ['brenn', 'tomas', 'Esta app não é a tua', 'A minha conta'],
  ['quiro', null, 'Atleta', 'Dia de jogo'],
  // A coach has shared a clip with him.
  ['quiro', 'tomas', 'Tomás', 'A minha análise'],
  ['quiro', 'ana', 'Esta app não é a tua', 'A minha conta'],
  ['quiro', 'alice', 'Alice Monteiro', 'Prancheta de drills'],
];

for (const [edicao, quem, diz, leva] of CASAS) {
  test(`${edicao} opens on the home of ${quem ?? 'nobody'}`, async ({ telefone }) => {
    telefone.edicao = edicao;
    await (quem ? telefone.abrirComo(quem) : telefone.abrir());
    await expect(telefone.titulo(diz)).toBeVisible();
    await expect(telefone.botao(new RegExp(leva)).first()).toBeVisible();
  });
}

test('a phone keeps its letter size, and large letters get one card to a row', async ({ telefone, page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  for (const [letra, lado, corpo] of [
    ['1.3', 0, '18.2px'],
    ['1', 148, '14px'],
  ] as const) {
    await telefone.abrir(`/galeria?letra=${letra}`);
    await expect(page.getByText('forte: ação e reação')).toHaveCSS('font-size', corpo);
    await telefone.abrirComo('ana');
    const [treinos, atletas] = [telefone.botao(/^Treinos/), telefone.botao(/Atletas plantel/)];
    await expect(treinos.getByText('Treinos')).toHaveCSS('font-size', corpo);
    expect(((await atletas.boundingBox())?.x ?? 0) - ((await treinos.boundingBox())?.x ?? 0)).toBe(lado);
  }
});

test('a session that has expired is told, also at the next start; after a sign-out the home only shows the way in', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const brenn = await outroTelefone('brenn');
  await brenn.abrirComo('ana');
  await telefone.abrirComo('ana');
  await expect(telefone.titulo('Ana Figueiredo')).toBeVisible();
  await servico.db.run('DELETE FROM logins');
  await brenn.sincronizar();
  await expect(brenn.texto('Sessão expirada.')).toBeVisible();
  await expect(brenn.botao('Entrar ou criar conta')).toBeVisible();
  await telefone.sincronizar();
  const expirou = telefone.botao('Sessão expirada. Entrar ou criar conta');
  await expect(expirou).toBeVisible();
  await telefone.reabrir();
  await expirou.click();
  await telefone.entrar('ana@exemplo.test');
  await telefone.botao('Fechar').click();
  await telefone.botao(/Atletas plantel/).click();
  await expect(telefone.botao(/^Tomás Nogueira/)).toBeVisible();

  await telefone.voltar();
  await telefone.botao('A minha conta').click();
  await telefone.sair();
  await telefone.voltar();
  await expect(telefone.botao('Entrar ou criar conta')).toBeVisible();
  await expect(telefone.texto('Sessão expirada.')).toHaveCount(0);
});

test('a second tap opens no second screen, so one Back leads home', async ({ telefone, page }) => {
  await telefone.abrir();
  await telefone.botao(/Os meus treinos/).evaluate((cartao: HTMLElement) => {
    cartao.click();
    setTimeout(() => cartao.click(), 30);
  });
  await page.waitForURL(/meus-treinos/);
  await page.waitForTimeout(200);
  await telefone.voltar();
  await expect(telefone.titulo('Atleta')).toBeVisible();
});

test('nothing of one athlete is left for the next person on the phone', async ({ telefone, page, servico }) => {
  const seguinte = await servico.novaPessoa('seguinte', 'atleta');
  await telefone.abrirComo('tomas');
  await expect(telefone.titulo('Treino condicionado')).toBeVisible();
  await expect(telefone.titulo('vs Desportivo da Encosta')).toBeVisible();

  await telefone.botao('A minha conta').click();
  await telefone.sair();
  await telefone.voltar();
  await expect(telefone.titulo('Atleta')).toBeVisible();
  await expect(telefone.texto(/Tomás|condicionado|Encosta/)).toHaveCount(0);

  await telefone.botao('A minha conta').click();
  await telefone.rede({
    falhas: [
      { efeito: 'cortar', caminho: '/me' },
      { efeito: 'cortar', caminho: '/atletas' },
    ],
  });
  await telefone.entrar(seguinte);
  await page.waitForURL(/onboarding/);
  await telefone.abrir();
  await expect(telefone.titulo('seguinte')).toBeVisible();
  await expect(telefone.texto(/Tomás|condicionado|Encosta/)).toHaveCount(0);
});

/** A daughter whose account her mother has authorised, and the code that links the two. */
async function maeEFilha(servico: Servico) {
  const filha = await servico.como(await servico.novaPessoa('rosa', 'atleta'));
  const atleta_id = `self-${filha.id}`;
  const mae = await servico.novaPessoa('mae', 'encarregado');
  await filha.pedir('POST', '/consents', { atleta_id, guardian_email: mae });
  const aceite = { atleta: String(filha.id), genero: 'dados', estado: 'aceite' };
  const { codigo } = (await servico.pedir('POST', '/_dev/consentimentos', aceite)) as { codigo: string };
  return { filha, atleta_id, mae, codigo };
}

/** Runs in the page: presses a button, and tells whether a second tap would find another one there once it has gone. */
function botaoNoLugar(botao: HTMLElement): Promise<boolean> {
  const { x, y, width, height } = botao.getBoundingClientRect();
  botao.click();
  return new Promise((resolve) => {
    const ver = () => {
      if (botao.isConnected) requestAnimationFrame(ver);
      else resolve(!!document.elementFromPoint(x + width / 2, y + height / 2)?.closest('[role=button], button'));
    };
    ver();
  });
}

test('a mother whose son’s phone is off consents by mail, opens all that is about him, and takes back what she allowed', async ({
  telefone: mae,
  servico,
}) => {
  const filho = await servico.como(await servico.novaPessoa('rafael', 'atleta'));
  const email = await servico.novaPessoa('mae', 'encarregado');
  await filho.pedir('POST', '/consents', { atleta_id: `self-${filho.id}`, guardian_email: email });
  await mae.abrirComo(email);
  await mae.campo('Código (8 caracteres)').fill(await autorizarPeloCorreio(mae, email));
  await mae.botao('Ligar educando').click();
  await mae.ok('rafael está agora ligado à tua conta.');

  for (const [cartao, diz] of [
    ['Dia de jogo', 'Próximo jogo'],
    ['Quem está conectado', 'Ainda não há treinadores ligados.'],
    ['Acompanhamento clínico', 'Ainda sem mensagens'],
    ['Análises técnicas', 'Ainda não há análises'],
    ['Peso e altura', 'Ainda não há medições'],
    ['Consentimentos e dados', 'Funcionamento da conta'],
  ] as const) {
    await mae.botao(new RegExp(`^${cartao}`)).click();
    await expect(mae.texto(new RegExp(diz, 'i')).filter({ visible: true }).first(), cartao).toBeVisible();
    await expect(mae.texto('rafael').filter({ visible: true }).first(), cartao).toBeVisible();
    if (cartao !== 'Consentimentos e dados') await mae.voltar();
  }
  const postura = mae.interruptor(/^Análise técnica/);
  // The switch moves before the server has heard of it.
  const guardou = mae.page.waitForResponse(/\/guardian\/autorizacoes$/);
  await postura.click();
  await mae.alerta.getByRole('button', { name: 'Confirmar' }).click();
  await expect(postura).not.toBeChecked();
  await guardou;
  await mae.voltar();
  await mae.botao(/^Análises técnicas/).click();
  await expect(mae.titulo('Análise técnica desligada')).toBeVisible();
});

test('a guardian of two chooses the child by name, and is two taps from who reads that child’s data', async ({
  telefone: helena,
  servico,
}) => {
  const matilde = (await servico.como('matilde')).id;
  const { id } = await servico.como('helena');
  await servico.db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [id, matilde]);
  await helena.abrirComo('helena');
  const dizDaInes = helena.botao(/Inês joga hoje/);
  await expect(dizDaInes).toBeVisible();
  await expect(helena.titulo('Inês Carvalhal')).toBeVisible();

  await helena.opcao('Matilde').click();
  expect(await faltasDeAcesso(helena.page)).toEqual([]);
  await helena.botao(/^Quem está conectado/).click();
  await expect(helena.texto('de Matilde Sequeira')).toBeVisible();
  await helena.botao('Retirar: Rui Tavares').click();
  await helena.alerta.getByRole('button', { name: 'Retirar' }).click();
  await expect(helena.botao('Retirar: Rui Tavares')).toHaveCount(0);
  await helena.voltar();
  await expect(helena.titulo('Matilde Sequeira')).toBeVisible();
  await expect(dizDaInes, 'what waits for an answer stays, whoever is chosen').toBeVisible();
  await helena.botao(/^Quotas e documentos/).click();
  await expect(helena.titulo(/^Matilde Sequeira · /).first()).toBeVisible();
  await expect(helena.titulo(/^Inês Carvalhal · /)).toHaveCount(0);
  await helena.voltar();
  await helena.abrir();
  await expect(helena.titulo('Matilde Sequeira'), 'the app knows whom she looked at').toBeVisible();

  await helena.botao('Ligar outro educando').click();
  await expect(helena.campo('Código (8 caracteres)')).toBeVisible();
  await servico.db.run('DELETE FROM educandos WHERE atleta = ?', [matilde]);
  await helena.reabrir();
  await expect(helena.texto('Inês Carvalhal')).toBeVisible();
  await expect(helena.opcao('Matilde')).toHaveCount(0);
});

test('what a guardian or a physiotherapist did shows at once, also when only the answer was lost', async ({
  telefone: mae,
  outroTelefone,
  servico,
}) => {
  const { mae: email, codigo } = await maeEFilha(servico);
  await mae.abrirComo(email);
  await mae.campo('Código (8 caracteres)').fill(codigo);
  await mae.rede({ falhas: [{ efeito: 'perder', caminho: '/guardian/claim' }] });
  await mae.botao('Ligar educando').click();
  await mae.ok('Sem ligação ao servidor');
  await expect(mae.texto('O TEU EDUCANDO')).toBeVisible();
  await mae.rede({ semRede: true });
  await mae.reabrir();
  await expect(mae.titulo('Sem ligação')).toBeVisible();
  await mae.rede();
  await expect(mae.texto('O TEU EDUCANDO')).toBeVisible();

  const filipa = await outroTelefone();
  await servico.db.run("UPDATE vinculos SET estado = 'pendente'");
  await filipa.abrirComo('filipa');
  const aceitar = filipa.botao('Aceitar');
  await expect(aceitar).toHaveCount(3);
  expect(await aceitar.first().evaluate(botaoNoLugar)).toBe(false);
  await expect(aceitar).toHaveCount(2);
  await filipa.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/fisio' }] });
  await aceitar.first().click();
  await filipa.ok('Sem ligação ao servidor');
  await expect(aceitar).toHaveCount(1);
  await filipa.botao('Recusar').click();
  await filipa.alerta.getByRole('button', { name: 'Cancelar' }).click();
  await expect(aceitar).toHaveCount(1);
  await filipa.botao('Recusar').click();
  await filipa.alerta.getByRole('button', { name: 'Recusar' }).click();
  await expect(aceitar).toHaveCount(0);
});

test('a guardian links a child by code, answers a suggestion, and keeps the child in view offline', async ({
  telefone,
  page,
  servico,
}) => {
  const { filha, atleta_id, mae, codigo } = await maeEFilha(servico);
  await servico.pedir('POST', '/_dev/ligacoes', { atleta: String(filha.id), treinador: 'ana', estado: 'aceite' });
  await filha.pedir('POST', '/sync/push', {
    atletas: [{ id: atleta_id, nome: 'rosa', user_id: filha.id }],
    poseAnalises: ['da-rosa', 'outra'].map((id) => ({ id, atletaId: atleta_id, vista: 'lateral' })),
  });

  await telefone.abrir('/conta');
  await telefone.entrar(mae);
  await telefone.botao('Fechar').click();
  await telefone.botao(/Ligar educando/).click();
  await page.getByPlaceholder('Código (8 caracteres)').fill('nada');
  await telefone.botao(/Ligar educando/).click();
  await telefone.ok('Não foi possível ligar');
  await page.getByPlaceholder('Código (8 caracteres)').fill(` ${codigo.toLowerCase()} `);
  await telefone.botao(/Ligar educando/).click();
  await telefone.ok('rosa está agora ligado à tua conta.');
  await (await servico.como('ana')).pedir('POST', '/coach/sugestoes-clinicas', { analise_id: 'da-rosa' });
  await telefone.reabrir();

  await expect(telefone.botao(/Dispensar/)).toBeVisible();
  await telefone.rede({ semRede: true });
  await telefone.botao(/Dispensar/).click();
  await telefone.ok('Sem ligação ao servidor');
  await telefone.botao(/Peso e altura/).click();
  await expect(page).toHaveURL(new RegExp(`ee-medicoes.atletaId=${atleta_id}&nome=rosa`));
  await telefone.voltar();
  await expect(telefone.texto('rosa')).toBeVisible();

  await telefone.rede();
  await telefone.botao(/Aceitar/).click();
  await expect(page).toHaveURL(new RegExp(`ee-partilhas.atletaId=${atleta_id}`));
  await expect(page.getByRole('switch', { name: 'Análises de postura' })).toBeChecked();
  await expect(page.getByRole('switch', { name: 'Peso e altura' })).not.toBeChecked();
  await telefone.voltar();
  await expect(telefone.botao(/Peso e altura/)).toBeVisible();
  await expect(telefone.botao(/Aceitar/)).toHaveCount(0);

  // The coach who made the suggestion is deleted while it is before her.
  const ana = await servico.como('ana');
  await ana.pedir('POST', '/coach/sugestoes-clinicas', { analise_id: 'outra' });
  await telefone.reabrir();
  await expect(telefone.botao(/Aceitar/)).toBeVisible();
  await (await servico.como('alice')).pedir('DELETE', `/admin/users/${ana.id}`);
  await telefone.botao(/Aceitar/).click();
  await telefone.ok('já não espera resposta');
  await expect(telefone.botao(/Aceitar/)).toHaveCount(0);
});

test('an athlete gets an earlier history back; only a refusal that lasts gives it up', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('volta', 'atleta');
  const antes = await servico.como(email);
  const nascida = { dataNascimento: `${new Date().getFullYear() - 20}-05-05`, createdAt: '2026-01-01T00:00:00.000Z' };
  const orfao = (id: string) => ({ id, nome: 'Antes', ...nascida });
  await antes.pedir('POST', '/sync/push', {
    atletas: [
      { id: `self-${antes.id}`, nome: 'Volta', user_id: antes.id, ...nascida },
      orfao('volta-1'),
      orfao('volta-2'),
    ],
  });
  const recusar = (estado: number) =>
    telefone.rede({ falhas: [{ efeito: 'recusar', estado, caminho: '/atletas/volta' }] });

  await telefone.abrir('/conta');
  // The first sync ends when the home is already in front.
  await telefone.rede({ respostaMs: 500 });
  await telefone.entrar(email);
  await telefone.botao('Fechar').click();
  await expect(telefone.botao(/Medir altura e peso/)).toBeVisible();
  await recusar(429);
  await telefone.botao(/É o meu/).click();
  await telefone.ok('Não foi possível recuperar');
  await recusar(403);
  await telefone.botao(/É o meu/).click();
  await telefone.ok('Esse perfil não é da tua conta');
  await expect(telefone.botao(/É o meu/)).toHaveCount(0);

  await telefone.rede();
  await telefone.botao(/Medir altura e peso/).click();
  await expect(page).toHaveURL(/perfil/);
  await expect(telefone.botao('Registar')).toBeInViewport();
  await telefone.voltar();
  await telefone.botao(/É o meu/).click();
  await telefone.ok('Histórico recuperado');
  await telefone.reabrir();
  await expect(telefone.botao(/Medir altura e peso/)).toBeVisible();
  await expect(telefone.botao(/É o meu/)).toHaveCount(0);
});
