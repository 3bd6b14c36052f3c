import type { Page } from '@playwright/test';
import type { ListasDoSync } from '@/data/tipos';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

/** An athlete with an account and a profile, who signed up on another phone. */
async function novoAtleta(servico: Servico, quem: string, anos: number) {
  const email = await servico.novaPessoa(quem, 'atleta');
  const { id: user_id, pedir } = await servico.como(email);
  const id = `self-${user_id}`;
  if (anos < 15) {
    await pedir('POST', '/consents', { atleta_id: id, guardian_email: 'mae@teste.test' });
    await decidir(servico, email, 'dados', 'aceite');
  }
  const dataNascimento = `${new Date().getFullYear() - anos}-01-01`;
  const atletas = [{ id, nome: quem, dataNascimento, user_id, createdAt: '2026-01-01T00:00:00.000Z' }];
  await pedir('POST', '/sync/push', { atletas });
  return { email, pedir };
}

const decidir = (servico: Servico, atleta: string, genero: string, estado: string) =>
  servico.pedir<{ codigo: string }>('POST', '/_dev/consentimentos', { atleta, genero, estado });

async function abrirPerfil(telefone: Telefone): Promise<void> {
  await telefone.botao('A minha conta').click();
  await telefone.botao('O meu perfil').click();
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

test('an athlete changes the photo and the crest, and every screen shows the new photo', async ({
  telefone,
  page,
  servico,
}) => {
  const { email } = await novoAtleta(servico, 'retrato', 20);
  await telefone.abrirComo(email);
  await abrirPerfil(telefone);
  const mudar = telefone.botao('Mudar foto');
  const versoes: string[] = [];
  page.on('request', (pedido) => versoes.push(/photo\?v=(\d+)/.exec(pedido.url())?.[1] ?? ''));

  await mudar.click();
  await telefone.botao('Não permitir').click();
  await telefone.ok('Precisamos de acesso às fotos para escolheres o teu avatar.');
  await darImagem(page, async () => {
    await mudar.click();
    await telefone.botao('Permitir').click();
  });
  const remover = telefone.botao('Remover foto');
  await expect(remover).toBeVisible();
  // The photo shows once it has been asked for. Until then the last request is from before there was one.
  await expect(mudar.locator('img')).toHaveAttribute('src', /^data:/);
  const primeira = versoes.findLast(Boolean);
  await darImagem(page, () => mudar.click());
  await expect.poll(() => versoes.findLast(Boolean)).not.toBe(primeira);
  const segunda = versoes.findLast(Boolean);
  versoes.length = 0;
  await telefone.voltar();
  await expect.poll(() => versoes.findLast(Boolean)).toBe(segunda);

  await telefone.botao('O meu perfil').click();
  await remover.click();
  await telefone.botao('Remover').click();
  await expect(remover).toBeHidden();
  await expect(mudar).toHaveText('R');

  await darImagem(page, () => telefone.botao('Carregar emblema').click());
  await expect(telefone.botao('Mudar emblema')).toBeVisible();
});

test('the club shows in the rankings only while the athlete wants it, and is never emptied unseen', async ({
  telefone,
  page,
  servico,
}) => {
  const { email, pedir } = await novoAtleta(servico, 'clubista', 20);
  await pedir('PATCH', '/athlete/profile', { clube: 'União do Vale', clube_publico: false });
  const falhar = (metodo: string) =>
    telefone.rede({ falhas: [{ efeito: 'recusar', metodo, caminho: '/athlete/profile' }] });
  await falhar('GET');
  await telefone.abrirComo(email);
  await abrirPerfil(telefone);
  const nome = page.getByPlaceholder('Nome do clube');
  await expect(nome).toHaveValue('');
  await telefone.rede();
  await telefone.botao('Guardar clube').click();
  await telefone.ok('O clube não vai aparecer nas classificações.');
  await expect(nome).toHaveValue('União do Vale');

  const mostrar = telefone.interruptor('Mostrar nas classificações');
  await falhar('PATCH');
  await mostrar.click();
  await telefone.ok('Não foi possível');
  await expect(mostrar).not.toBeChecked();
  await telefone.rede();
  await mostrar.click();
  await expect(mostrar).toBeChecked();
  await nome.fill('  ');
  await telefone.botao('Guardar clube').click();
  await telefone.ok('Aparece na tua identificação nas classificações.');
  expect(await pedir('GET', '/athlete/profile')).toMatchObject({ clube: null, clube_publico: true });

  // Hidden on another phone meanwhile, it stays hidden under its new name.
  await pedir('PATCH', '/athlete/profile', { clube_publico: false });
  await nome.fill('Os Leões');
  await telefone.botao('Guardar clube').click();
  await telefone.ok('O clube não vai aparecer nas classificações.');
  expect(await pedir('GET', '/athlete/profile')).toMatchObject({ clube: 'Os Leões', clube_publico: false });
});

test("a child's photo goes public only with the guardian's leave, and private at any time", async ({
  telefone,
  page,
  servico,
}) => {
  telefone.edicao = 'quiro';
  const { email, pedir } = await novoAtleta(servico, 'menina', 11);
  const fotoPublica = async () => ((await pedir('GET', '/athlete/profile')) as { foto_publica: boolean }).foto_publica;
  await telefone.abrirComo(email);
  await abrirPerfil(telefone);
  const mostrar = telefone.interruptor('Mostrar a minha foto');
  await mostrar.click();
  await expect(mostrar).not.toBeChecked();
  // Her mother has answered before, so nobody else is asked.
  const aQuem = telefone.texto('O pedido vai para mae@teste.test');
  await expect(aQuem).toBeVisible();
  await expect(page.getByPlaceholder('Email do encarregado de educação')).toHaveCount(0);
  await telefone.botao('Enviar pedido').first().click();
  await telefone.ok('um pedido só sobre a foto');
  await expect(telefone.botao('Reenviar pedido da foto')).toBeVisible();
  const [pedido] = telefone.pedidos('/consents/ranking');
  expect(pedido?.corpo).toMatchObject({ guardian_email: 'mae@teste.test' });

  await decidir(servico, email, 'ranking', 'aceite');
  await telefone.reabrir();
  await expect(telefone.texto('A tua foto de rosto não aparece no top global.')).toBeVisible();
  await telefone.rede({ atrasoMs: 400 });
  await mostrar.click();
  await expect(mostrar).toBeChecked();
  await mostrar.click();
  const mudancas = () => telefone.pedidos('/athlete/profile').filter((p) => p.corpo);
  await expect.poll(() => mudancas().map((p) => p.corpo?.foto_publica)).toEqual([true, false]);
  await expect(mostrar).not.toBeChecked();
  await telefone.rede();
  await mostrar.click();
  await expect.poll(fotoPublica).toBe(true);
  await expect(telefone.texto('A tua foto de rosto aparece no top global.')).toBeVisible();

  await decidir(servico, email, 'ranking', 'recusado');
  await telefone.reabrir();
  await expect(telefone.texto('O teu encarregado não autorizou a foto')).toBeVisible();
  await expect(mostrar).toBeChecked();
  await mostrar.click();
  await expect.poll(fotoPublica).toBe(false);
  await mostrar.click();
  await expect(aQuem).toBeVisible();
  await expect(mostrar).not.toBeChecked();
});

test('a child asks the guardian from the profile, and only then a coach', async ({ telefone, page, servico }) => {
  const email = await servico.novaPessoa('pequeno', 'atleta');
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await telefone.botao('Ano: mais um').click();
  await page.getByRole('radio', { name: 'Masculino' }).click();
  await telefone.botao('Continuar').click();
  await expect(telefone.texto('Autorização do encarregado')).toBeVisible();

  await telefone.abrir('/perfil');
  const codigo = page.getByPlaceholder('Código do treinador');
  await expect(telefone.texto('Falta a autorização do encarregado')).toBeVisible();
  await expect(codigo).toBeHidden();
  await telefone.botao('Pedir autorização').click();
  await page.getByPlaceholder('Email do encarregado de educação').fill('mae');
  await telefone.botao('Enviar pedido').click();
  await telefone.ok('Escreve o email do encarregado de educação.');
  await page.getByPlaceholder('Email do encarregado de educação').fill(' Mae@Teste.test');
  await telefone.botao('Enviar pedido').click();
  await telefone.ok('Enviámos o pedido de autorização');
  await expect(telefone.texto('À espera da autorização do encarregado')).toBeVisible();
  const [pedido] = telefone.pedidos('/consents');
  expect(pedido?.corpo).toEqual({ atleta_id: expect.any(String), guardian_email: 'mae@teste.test' });

  await decidir(servico, email, 'dados', 'aceite');
  const enviados = telefone.pedidos('/sync/push').length;
  await telefone.sincronizar();
  await expect(codigo).toBeVisible();
  // A coach can only be asked once the profile itself has arrived.
  await expect.poll(() => telefone.pedidos('/sync/push').length).toBeGreaterThan(enviados);
  await codigo.fill('nenhum');
  await telefone.botao('Enviar pedido').click();
  await telefone.ok('Código inválido');
  const ana = await servico.como('ana');
  const { coach_code } = await ana.pedir<{ coach_code: string }>('GET', '/coach/code');
  await codigo.fill(` ${coach_code} `);
  await telefone.botao('Enviar pedido').click();
  await telefone.ok('Fica pendente até o treinador aceitar.');
  await expect(telefone.texto('Pedido pendente')).toBeVisible();

  await servico.pedir('POST', '/_dev/ligacoes', { treinador: 'ana', atleta: email, estado: 'aceite' });
  await telefone.reabrir();
  await telefone.botao('Desligar Ana Figueiredo').click();
  await expect(telefone.alerta).toContainText('Deixar de estar ligado a Ana Figueiredo?');
  await expect(telefone.alerta).toContainText('sais das equipas e dos jogos');
  await telefone.botao('Desligar').click();
  await expect(telefone.botao('Desligar Ana Figueiredo')).toBeHidden();
  await expect(telefone.texto('Ana Figueiredo')).toHaveCount(0);
  const { links } = await ana.pedir<{ links: { athlete_nome: string }[] }>('GET', '/coach-links');
  expect(links.map((l) => l.athlete_nome)).not.toContain('pequeno');
});

test('at 16, with no guardian to answer a club, an athlete asks for one: a no closes nothing, and with a yes the club is answered', async ({
  telefone,
  page,
  servico,
}) => {
  const { email } = await novoAtleta(servico, 'jovem', 16);
  // Of a guardian who has gone, only a no to the photo is left.
  await servico.db.run(
    `INSERT INTO consentimentos (conta, atleta, genero, email, estado, codigo, em)
     SELECT id, 'self-' || id, 'ranking', '', 'recusado', 'ANTIGO', '2026-01-01' FROM contas WHERE email = ?`,
    [email],
  );
  await telefone.abrirComo(email, '/perfil');
  await expect(telefone.texto('Ainda não tens um encarregado ligado')).toBeVisible();
  await servico.db.run(
    `INSERT INTO ligacoes_a_clubes (clube, atleta, estado, em) SELECT k.id, c.id, 'pendente', '2026-01-01'
     FROM clubes k, contas c WHERE k.nome = 'União do Vale' AND c.email = ?`,
    [email],
  );
  await servico.db.run(
    `INSERT INTO membros (equipa, atleta) SELECT e.id, 'self-' || c.id FROM equipas e, contas c
     WHERE e.nome = 'Guarda-redes seniores' AND c.email = ?`,
    [email],
  );
  await servico.pedir('POST', '/_dev/modulos/pedidos', { atleta: email, clube: 'União do Vale', modulo: 'escolar' });
  /** `qual`: which button of that name it is, since one further down or up asks a coach. */
  const pedirA = async (aQuem: string, qual: number) => {
    await telefone.botao('Pedir autorização').click();
    await page.getByPlaceholder('Email do encarregado de educação').fill(aQuem);
    await telefone.botao('Enviar pedido').nth(qual).click();
    await telefone.ok('Enviámos o pedido de autorização');
    await expect(telefone.texto(`O pedido foi para ${aQuem}`)).toBeVisible();
  };
  await telefone.abrirComo(email, '/consentimentos-modulos');
  await telefone.botao('Pedir ao encarregado').click();
  await pedirA('pai@teste.test', 0);
  await decidir(servico, email, 'dados', 'recusado');
  await telefone.abrir('/perfil');
  await expect(telefone.texto('Quem aceita é o encarregado de educação.')).toBeVisible();
  await expect(telefone.texto('pai@teste.test não aceitou. Podes voltar a pedir.')).toBeVisible();
  await expect(page.getByPlaceholder('Código do treinador')).toBeVisible();

  await pedirA('mae@teste.test', 1);
  const { codigo } = await decidir(servico, email, 'dados', 'aceite');
  const mae = await servico.como(await servico.novaPessoa('mae', 'encarregado'));
  await mae.pedir('POST', '/guardian/claim', { codigo });
  await telefone.reabrir();
  await expect(telefone.texto('Quem aceita é o encarregado de educação.')).toBeVisible();
  await expect(telefone.texto('Ainda não tens um encarregado ligado')).toHaveCount(0);
  const { clubes } = await mae.pedir<{ clubes: { ligacao_id: number }[] }>('GET', '/me/clubes');
  await mae.pedir('POST', `/me/clubes/${clubes[0]?.ligacao_id}/aceitar`);
  await telefone.reabrir();
  await expect(telefone.texto('ligado ao clube · só leitura')).toBeVisible();
});

test('height and weight are kept without a network, and sent; the screen stays out of screenshots', async ({
  telefone,
  page,
  servico,
}) => {
  const { email, pedir } = await novoAtleta(servico, 'medido', 16);
  await telefone.abrirComo(email);
  expect(await capturaBloqueada(page)).toBe(false);
  await abrirPerfil(telefone);
  await expect(telefone.texto('sem registo')).toHaveCount(2);
  expect(await capturaBloqueada(page)).toBe(true);

  await telefone.rede({ semRede: true });
  const registar = async (campo: string, valor: string) => {
    await page.getByPlaceholder(campo).fill(valor);
    await telefone.botao('Registar').click();
  };
  await registar('Peso em kg', '0');
  await telefone.ok('Escreve um peso válido em kg.');
  await registar('Peso em kg', '72,5');
  await expect(telefone.texto('Peso · histórico')).toBeVisible();
  await expect(page.getByPlaceholder('Peso em kg')).toHaveValue('');
  await page.getByRole('radio', { name: 'Altura (cm)' }).click();
  await registar('Altura em cm', '181');
  await expect(telefone.texto(/^medido a/)).toHaveCount(2);
  await telefone.rede();
  await telefone.botao(/^Apagar medição: 181 cm/).click();
  await expect(telefone.alerta).toContainText('Apagar altura de 181 cm');
  await telefone.botao('Apagar').click();
  await expect(telefone.texto('Altura · histórico')).toBeHidden();
  const noServico = async () => {
    const { measurements } = (await pedir('GET', '/sync/pull')) as ListasDoSync;
    return measurements.map(({ tipo, valor }) => `${tipo} ${valor}`);
  };
  await expect.poll(noServico).toEqual(['peso 72.5']);

  await page.getByPlaceholder('Altura em cm').fill('18');
  await page.getByPlaceholder('Nome do clube').fill('Os Leões');
  await telefone.botao('Voltar').click();
  await telefone.botao('Continuar aqui').click();
  await expect(page.getByPlaceholder('Altura em cm')).toHaveValue('18');
  await telefone.botao('Voltar').click();
  await telefone.botao('Sair sem guardar').click();
  await expect.poll(() => capturaBloqueada(page)).toBe(false);
});

test('a coach changes the own details, which every screen then shows', async ({ telefone, page, servico }) => {
  telefone.edicao = 'brenn';
  const email = await servico.novaPessoa('mister', 'treinador_gr');
  await telefone.abrirComo(email);
  await abrirPerfil(telefone);
  await telefone.botao(/^Perfil em verificação/).click();
  await expect(telefone.texto('Cartão profissional')).toBeVisible();
  await telefone.voltar();

  await telefone.botao('Editar perfil').click();
  await page.setViewportSize({ width: 390, height: 400 }); // What an open keyboard leaves.
  const nome = page.getByPlaceholder('Nome');
  await nome.fill(' A ');
  await telefone.botao('Guardar').click();
  await expect(page.getByRole('alert')).toHaveText('O nome não pode ficar vazio.');
  await expect(page.getByRole('alert')).toBeInViewport();
  await nome.fill(' Aurélio Matos ');
  await page.getByPlaceholder('Telefone').fill('912 345 678');
  await telefone.rede({ semRede: true });
  await telefone.botao('Guardar').click();
  await expect(page.getByRole('alert')).toHaveText('Sem ligação ao servidor. Verifica a internet.');
  await telefone.botao('Voltar').click();
  await telefone.alerta.getByRole('button', { name: 'Continuar aqui' }).click();
  await telefone.rede();
  // Written on another phone meanwhile, and left as it is by this one.
  await (await servico.como(email)).pedir('PATCH', '/me', { clube: 'União do Vale' });
  await telefone.botao('Guardar').click();
  await expect(telefone.texto('912 345 678')).toBeVisible();
  const gravados = telefone.pedidos('/me').filter((p) => p.metodo === 'PATCH');
  expect(gravados.at(-1)?.corpo).toEqual({ nome: 'Aurélio Matos', telefone: '912 345 678', clube: 'União do Vale' });

  await darImagem(page, async () => {
    await telefone.botao('Mudar foto').click();
    await telefone.botao('Permitir').click();
  });
  await telefone.botao('Remover foto').click();
  await telefone.botao('Remover').click();
  await expect(telefone.botao('Remover foto')).toBeHidden();
  await telefone.voltar();
  await expect(telefone.texto('Aurélio Matos').last()).toBeVisible();
});
