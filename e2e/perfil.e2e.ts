import { expect, type Page, test } from '@playwright/test';
import type { Auth, ListasDoSync } from '../data/tipos';
import { abrir, abrirComo, entrar, noServidor, novaPessoa, PALAVRA_PASSE, pedidos, rede, responde } from './telefone';

const botao = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const interruptor = (page: Page, name: string) => page.getByRole('switch', { name });
const alerta = (page: Page) => page.getByRole('alertdialog');

async function ok(page: Page, diz: string): Promise<void> {
  await expect(alerta(page)).toContainText(diz);
  await botao(page, 'OK').click();
  await expect(alerta(page)).toBeHidden();
}

/** An athlete with an account and a profile, who signed up on another phone. */
async function novoAtleta(page: Page, quem: string, anos: number) {
  const email = `${quem}@teste.test`;
  const conta = { nome: quem, email, password: PALAVRA_PASSE, perfil: 'atleta' };
  const { token, user } = (await noServidor(page, 'POST', `/_telefone/${quem}/api/register`, conta)) as Auth;
  const pedir = (metodo: string, caminho: string, dados?: unknown) =>
    noServidor(page, metodo, `/_telefone/${quem}/api${caminho}`, dados, token);
  const id = `self-${user.id}`;
  if (anos < 15) {
    await pedir('POST', '/consents', { atleta_id: id, guardian_email: 'mae@teste.test' });
    await decidir(page, email, 'dados', 'aceite');
  }
  const dataNascimento = `${new Date().getFullYear() - anos}-01-01`;
  const atletas = [{ id, nome: quem, dataNascimento, user_id: user.id, createdAt: '2026-01-01T00:00:00.000Z' }];
  await pedir('POST', '/sync/push', { atletas });
  return { email, pedir };
}

const decidir = (page: Page, atleta: string, genero: string, estado: string) =>
  noServidor(page, 'POST', '/_dev/consentimentos', { atleta, genero, estado });

async function abrirPerfil(page: Page): Promise<void> {
  await botao(page, 'A minha conta').click();
  await botao(page, 'O meu perfil').click();
}

/** Gives the phone's picker a picture that the page itself has drawn. */
async function darImagem(page: Page, abrirSeletor: () => Promise<void>): Promise<void> {
  const desenho = await page.evaluate(() => document.createElement('canvas').toDataURL().split(',')[1] ?? '');
  const seletor = page.waitForEvent('filechooser');
  await abrirSeletor();
  await (await seletor).setFiles({ name: 'eu.png', mimeType: 'image/png', buffer: Buffer.from(desenho, 'base64') });
}

const capturaBloqueada = (page: Page) =>
  page.evaluate(() => (globalThis as { telefone?: { capturaBloqueada: boolean } }).telefone?.capturaBloqueada);

test('an athlete changes the photo and the crest, and every screen shows the new photo', async ({ page }) => {
  const { email } = await novoAtleta(page, 'retrato', 20);
  await responde(page, {});
  await abrirComo(page, email, 'retrato', 'orvel');
  await abrirPerfil(page);
  const mudar = botao(page, 'Mudar foto');
  const versoes: string[] = [];
  page.on('request', (pedido) => versoes.push(/photo\?v=(\d+)/.exec(pedido.url())?.[1] ?? ''));

  await mudar.click();
  await botao(page, 'Não permitir').click();
  await ok(page, 'Precisamos de acesso às fotos para escolheres o teu avatar.');
  await darImagem(page, async () => {
    await mudar.click();
    await botao(page, 'Permitir').click();
  });
  const remover = botao(page, 'Remover foto');
  await expect(remover).toBeVisible();
  const primeira = versoes.findLast(Boolean);
  await darImagem(page, () => mudar.click());
  await expect.poll(() => versoes.findLast(Boolean)).not.toBe(primeira);
  const segunda = versoes.findLast(Boolean);
  versoes.length = 0;
  await page.keyboard.press('Escape');
  await expect.poll(() => versoes.findLast(Boolean)).toBe(segunda);

  await botao(page, 'O meu perfil').click();
  await remover.click();
  await botao(page, 'Remover').click();
  await expect(remover).toBeHidden();
  await expect(mudar).toHaveText('R');

  await darImagem(page, () => botao(page, 'Carregar emblema').click());
  await expect(botao(page, 'Mudar emblema')).toBeVisible();
});

test('the club shows in the rankings only while the athlete wants it, and is never emptied unseen', async ({
  page,
}) => {
  const { email, pedir } = await novoAtleta(page, 'clubista', 20);
  await pedir('PATCH', '/athlete/profile', { clube: 'União do Vale', clube_publico: false });
  await responde(page, {});
  const falhar = (metodo: string) =>
    rede(page, 'clubista', 'orvel', { falhas: [{ efeito: 'recusar', metodo, caminho: '/athlete/profile' }] });
  await falhar('GET');
  await abrirComo(page, email, 'clubista', 'orvel');
  await abrirPerfil(page);
  const nome = page.getByPlaceholder('Nome do clube');
  await expect(nome).toHaveValue('');
  await rede(page, 'clubista', 'orvel', {});
  await botao(page, 'Guardar clube').click();
  await ok(page, 'O clube não vai aparecer nas classificações.');
  await expect(nome).toHaveValue('União do Vale');

  const mostrar = interruptor(page, 'Mostrar nas classificações');
  await falhar('PATCH');
  await mostrar.click();
  await ok(page, 'Não foi possível');
  await expect(mostrar).not.toBeChecked();
  await rede(page, 'clubista', 'orvel', {});
  await mostrar.click();
  await expect(mostrar).toBeChecked();
  await nome.fill('  ');
  await botao(page, 'Guardar clube').click();
  await ok(page, 'Aparece na tua identificação nas classificações.');
  expect(await pedir('GET', '/athlete/profile')).toMatchObject({ clube: null, clube_publico: true });
});

test("a child's photo goes public only with the guardian's leave, and private at any time", async ({ page }) => {
  const { email, pedir } = await novoAtleta(page, 'menina', 11);
  const fotoPublica = async () => ((await pedir('GET', '/athlete/profile')) as { foto_publica: boolean }).foto_publica;
  await responde(page, {});
  await abrirComo(page, email, 'menina', 'quiro');
  await abrirPerfil(page);
  const mostrar = interruptor(page, 'Mostrar a minha foto');
  await mostrar.click();
  await expect(mostrar).not.toBeChecked();
  const encarregado = page.getByPlaceholder('Email do encarregado de educação');
  await expect(encarregado).toHaveValue('mae@teste.test');
  await encarregado.fill('pai');
  await botao(page, 'Enviar pedido').first().click();
  await ok(page, 'Escreve o email do encarregado de educação.');
  await encarregado.fill(' Pai@Teste.test ');
  await botao(page, 'Enviar pedido').first().click();
  await ok(page, 'um pedido só sobre a foto');
  await expect(botao(page, 'Reenviar pedido da foto')).toBeVisible();
  const [pedido] = await pedidos(page, 'menina', 'quiro', '/consents/ranking');
  expect(pedido?.corpo).toMatchObject({ guardian_email: 'pai@teste.test' });

  await decidir(page, email, 'ranking', 'aceite');
  await page.reload();
  await expect(page.getByText('A tua foto de rosto aparece no top global.')).toBeVisible();
  await rede(page, 'menina', 'quiro', { atrasoMs: 400 });
  await mostrar.click();
  await expect(mostrar).toBeChecked();
  await mostrar.click();
  const mudancas = async () => (await pedidos(page, 'menina', 'quiro', '/athlete/profile')).filter((p) => p.corpo);
  await expect.poll(async () => (await mudancas()).map((p) => p.corpo?.foto_publica)).toEqual([true, false]);
  await expect(mostrar).not.toBeChecked();
  await rede(page, 'menina', 'quiro', {});
  await mostrar.click();
  await expect.poll(fotoPublica).toBe(true);

  await decidir(page, email, 'ranking', 'recusado');
  await page.reload();
  await expect(page.getByText('O teu encarregado não autorizou a foto')).toBeVisible();
  await expect(mostrar).toBeChecked();
  await mostrar.click();
  await expect.poll(fotoPublica).toBe(false);
  await mostrar.click();
  await expect(encarregado).toBeVisible();
  await expect(mostrar).not.toBeChecked();
});

test('a child asks the guardian from the profile, and only then a coach', async ({ page }) => {
  const email = await novaPessoa(page, 'pequeno', 'atleta');
  await responde(page, {});
  await abrir(page, 'pequeno', 'orvel', '/conta');
  await entrar(page, email);
  await page.getByRole('radio', { name: 'Masculino' }).click();
  await botao(page, 'Continuar').click();
  await expect(page.getByText('Autorização do encarregado')).toBeVisible();

  await abrir(page, 'pequeno', 'orvel', '/perfil');
  const codigo = page.getByPlaceholder('Código do treinador');
  await expect(page.getByText('Falta a autorização do encarregado')).toBeVisible();
  await expect(codigo).toBeHidden();
  await botao(page, 'Pedir autorização').click();
  await page.getByPlaceholder('Email do encarregado de educação').fill(' Mae@Teste.test');
  await botao(page, 'Enviar pedido').click();
  await ok(page, 'Enviámos o pedido de autorização');
  await expect(page.getByText('À espera da autorização do encarregado')).toBeVisible();
  const [pedido] = await pedidos(page, 'pequeno', 'orvel', '/consents');
  expect(pedido?.corpo).toEqual({ atleta_id: expect.any(String), guardian_email: 'mae@teste.test' });

  await decidir(page, email, 'dados', 'aceite');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(codigo).toBeVisible();
  await codigo.fill('nenhum');
  await botao(page, 'Enviar pedido').click();
  await ok(page, 'Código inválido');
  const ana = (await noServidor(page, 'POST', '/_telefone/ana/api/login', {
    email: 'ana@exemplo.test',
    password: PALAVRA_PASSE,
  })) as Auth;
  const { coach_code } = (await noServidor(page, 'GET', '/_telefone/ana/api/coach/code', undefined, ana.token)) as {
    coach_code: string;
  };
  await codigo.fill(` ${coach_code} `);
  await botao(page, 'Enviar pedido').click();
  await ok(page, 'Fica pendente até o treinador aceitar.');
  await expect(page.getByText('Pedido pendente')).toBeVisible();

  await noServidor(page, 'POST', '/_dev/ligacoes', { treinador: 'ana', atleta: email, estado: 'aceite' });
  await page.reload();
  await botao(page, 'Desligar Ana Figueiredo').click();
  await expect(alerta(page)).toContainText('Deixar de estar ligado a Ana Figueiredo?');
  await botao(page, 'Desligar').click();
  await expect(page.getByText('Ana Figueiredo')).toBeHidden();
  const { links } = (await noServidor(page, 'GET', '/_telefone/ana/api/coach-links', undefined, ana.token)) as {
    links: { athlete_nome: string }[];
  };
  expect(links.map((l) => l.athlete_nome)).not.toContain('pequeno');
});

test('height and weight are kept without a network, and sent; the screen stays out of screenshots', async ({
  page,
}) => {
  const { email, pedir } = await novoAtleta(page, 'medido', 16);
  await responde(page, {});
  await abrirComo(page, email, 'medido', 'orvel');
  expect(await capturaBloqueada(page)).toBe(false);
  await abrirPerfil(page);
  await expect(page.getByText('sem registo')).toHaveCount(2);
  expect(await capturaBloqueada(page)).toBe(true);

  await rede(page, 'medido', 'orvel', { semRede: true });
  const registar = async (campo: string, valor: string) => {
    await page.getByPlaceholder(campo).fill(valor);
    await botao(page, 'Registar').click();
  };
  await registar('Peso em kg', '0');
  await ok(page, 'Escreve um peso válido em kg.');
  await registar('Peso em kg', '72,5');
  await expect(page.getByText('Peso · histórico')).toBeVisible();
  await expect(page.getByPlaceholder('Peso em kg')).toHaveValue('');
  await page.getByRole('radio', { name: 'Altura (cm)' }).click();
  await registar('Altura em cm', '181');
  await expect(page.getByText(/^medido a/)).toHaveCount(2);
  await rede(page, 'medido', 'orvel', {});
  await botao(page, /^Apagar medição: 181 cm/).click();
  await expect(alerta(page)).toContainText('Apagar altura de 181 cm');
  await botao(page, 'Apagar').click();
  await expect(page.getByText('Altura · histórico')).toBeHidden();
  const noServico = async () => {
    const { measurements } = (await pedir('GET', '/sync/pull')) as ListasDoSync;
    return measurements.map(({ tipo, valor }) => `${tipo} ${valor}`);
  };
  await expect.poll(noServico).toEqual(['peso 72.5']);

  await page.keyboard.press('Escape');
  await expect.poll(() => capturaBloqueada(page)).toBe(false);
});

test('a coach changes the own details, which every screen then shows', async ({ page }) => {
  const email = await novaPessoa(page, 'mister', 'treinador_gr');
  await responde(page, {});
  await abrirComo(page, email, 'mister', 'brenn');
  await abrirPerfil(page);
  await botao(page, /^Perfil em verificação/).click();
  await expect(page.getByText('Cartão profissional')).toBeVisible();
  await page.keyboard.press('Escape');

  await botao(page, 'Editar perfil').click();
  const nome = page.getByPlaceholder('Nome');
  await nome.fill(' A ');
  await botao(page, 'Guardar').click();
  await expect(page.getByRole('alert')).toHaveText('O nome não pode ficar vazio.');
  await nome.fill(' Aurélio Matos ');
  await page.getByPlaceholder('Telefone').fill('912 345 678');
  await rede(page, 'mister', 'brenn', { semRede: true });
  await botao(page, 'Guardar').click();
  await expect(page.getByRole('alert')).toHaveText('Sem ligação ao servidor. Verifica a internet.');
  await rede(page, 'mister', 'brenn', {});
  await botao(page, 'Guardar').click();
  await expect(page.getByText('912 345 678')).toBeVisible();
  const gravados = (await pedidos(page, 'mister', 'brenn', '/me')).filter((p) => p.metodo === 'PATCH');
  expect(gravados.at(-1)?.corpo).toEqual({ nome: 'Aurélio Matos', telefone: '912 345 678', clube: null });

  await darImagem(page, async () => {
    await botao(page, 'Mudar foto').click();
    await botao(page, 'Permitir').click();
  });
  await botao(page, 'Remover foto').click();
  await botao(page, 'Remover').click();
  await expect(botao(page, 'Remover foto')).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Aurélio Matos').last()).toBeVisible();
});
