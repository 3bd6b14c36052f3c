import { expect, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

test('an assistant coach signs up, is asked for a document, and comes back with the very same password', async ({
  telefone,
  page,
}) => {
  telefone.edicao = 'brenn';
  await telefone.abrir('/conta');
  await telefone.separador('Criar conta').click();
  await page.getByPlaceholder('Email').fill('regista.teste.test');
  await page.getByPlaceholder('Palavra-passe').fill(' com espaços ');
  await telefone.botao('Criar conta').click();
  await telefone.ok('Escreve o teu nome.');
  await page.getByPlaceholder('Nome').fill('Rita Moura');
  await telefone.botao('Criar conta').click();
  await telefone.ok('Escolhe o que és');
  await telefone.opcao('Treinador adjunto').click();
  await telefone.botao('Criar conta').click();
  await telefone.ok('O email não está certo.');
  await page.getByPlaceholder('Email').fill(' Regista@Teste.test ');
  await telefone.botao('Criar conta').click();

  await expect(page).toHaveURL(/verificacao\?passo=1/);
  await telefone.voltar();
  await expect(telefone.texto('regista@teste.test')).toBeVisible();
  await telefone.sair();
  await telefone.entrar('regista@teste.test', 'com espaços');
  await telefone.ok('Se não te lembras dela, escreve ao apoio ao utilizador: apoio@');
  await telefone.entrar('regista@teste.test', ' com espaços ');
  await expect(page).toHaveURL(/verificacao/);

  const [enviado] = telefone.pedidos('/register');
  expect(enviado?.corpo).toMatchObject({ nome: 'Rita Moura', perfil: 'treinador', papel_pretendido: 'adjunto' });
});

test('an athlete without a profile goes to onboarding, but only once the server has said that there is none', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('semperfil', 'atleta');
  await telefone.abrir('/conta');
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/sync' }] });
  await telefone.entrar(email);
  await expect(telefone.alerta).toContainText('O teu perfil ainda não chegou');
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(page).toHaveURL(/onboarding/);
});

test('a sign-in that ends after the person has moved on leaves the screen in front alone, and the home makes up for it', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('apressada', 'atleta');
  await telefone.abrir();
  await telefone.botao('A minha conta').click();
  const sync = await telefone.reter('/sync');
  await telefone.entrar(email);
  await telefone.botao('Segurança').click();
  await expect(page).toHaveURL(/seguranca/);
  sync.soltar();
  await expect.poll(() => telefone.pedidos('/sync/pull').length).toBeGreaterThan(0);
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/seguranca/);

  await telefone.voltar();
  await expect(async () => {
    // On a busy computer the sign-in ends only now, and leads there by itself.
    if (!page.url().endsWith('/onboarding')) await telefone.botao('Fechar').click({ timeout: 1000 });
    await expect(page).toHaveURL(/onboarding/);
  }).toPass();
  await telefone.voltar();
  await expect(telefone.botao('A minha conta')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(page).not.toHaveURL(/onboarding/);
});

test('an app that ends in the middle of an athlete’s sign-in or onboarding goes on there at its next start', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('interrompida', 'atleta');
  await preparar(telefone, { quem: null, edicao: 'orvel' });
  await telefone.abrir('/conta');
  const sync = await telefone.reter('/sync');
  await telefone.entrar(email);
  await sync.pediu;
  await expect(telefone.texto(email)).toBeVisible();
  for (const _inicio of [1, 2]) {
    await telefone.abrir();
    sync.soltar();
    await expect(page).toHaveURL(/onboarding/);
  }
  // Only once she has seen the profile screen and left it does it stay away.
  await expect(telefone.titulo('O teu perfil')).toBeVisible();
  await telefone.voltar();
  await expect(telefone.botao('A minha conta')).toBeVisible();
  // By then the phone has noted that she left it.
  await sossegar(page);
  await telefone.reabrir();
  await expect(telefone.botao('A minha conta')).toBeVisible();
  await sossegar(page);
  await expect(page).not.toHaveURL(/onboarding/);
});

test('signing out ends a first sync that is under way; without a network too, and the records stay', async ({
  telefone,
  page,
  servico,
}) => {
  const primeira = await servico.novaPessoa('primeira', 'atleta');
  const segunda = await servico.novaPessoa('segunda', 'encarregado');
  await telefone.abrir('/conta');
  const sync = await telefone.reter('/sync');
  await telefone.entrar(primeira);
  await sync.pediu;
  await expect(telefone.texto(primeira)).toBeVisible();
  await telefone.sair();
  sync.soltar();
  await telefone.entrar(segunda);
  await expect(telefone.texto(segunda)).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(page).toHaveURL(/conta$/);
  await telefone.rede({ semRede: true });
  const gaspar = telefone.botao(/^Gaspar Lima/);
  await telefone.abrir('/atletas');
  await telefone.campo('Nome').fill('Gaspar Lima');
  await telefone.botao('Adicionar').click();
  await expect(gaspar).toBeVisible();
  await telefone.abrir('/conta');
  await telefone.sair();
  await telefone.abrir('/atletas');
  await expect(gaspar).toBeVisible();
});

test('Google: closing it does nothing, a failure is told, an unknown account chooses a profile', async ({
  telefone,
  page,
}) => {
  telefone.nome = 'google';
  await telefone.responde({ google: 'erro' });
  await telefone.abrir('/conta');
  const google = telefone.botao('Continuar com o Google');
  await google.click();
  await telefone.ok('não responderam');
  await telefone.responde({ google: 'perguntar' });
  for (const resposta of ['Cancelar', 'Já está a entrar']) {
    await google.click();
    await telefone.botao(resposta).click();
    await expect(google).toBeEnabled();
    await expect(telefone.alerta).toBeHidden();
  }
  await google.click();
  await telefone.botao('google.nova@exemplo.test').click();
  await expect(telefone.texto('Nova conta com google.nova@exemplo.test')).toBeVisible();
  await telefone.botao('Criar conta').click();
  await telefone.ok('Escolhe o que és');
  await telefone.opcao('Encarregado de Educação').click();
  await telefone.botao('Criar conta').click();
  await expect(page.getByText('ENCARREGADO', { exact: true })).toBeVisible();
});

test('whoever comes with Google as an athlete says her name herself, and is called by it, not by that of her address', async ({
  telefone,
}) => {
  await telefone.responde({ google: 'matildesequeira2011@exemplo.test' });
  await telefone.abrir('/conta');
  await telefone.botao('Continuar com o Google').click();
  await telefone.opcao('Atleta').click();
  await telefone.botao('Criar conta').click();
  await expect(telefone.campo('Nome')).toHaveValue('');
  await telefone.campo('Nome').fill('Matilde Sequeira');
  await telefone.botao('Dia: mais um').click();
  await telefone.opcao('Feminino').click();
  await telefone.botao('Continuar').click();
  // She is twelve: her profile stays on the phone for now, but her mother has to know her.
  await expect(telefone.titulo('Autorização do encarregado')).toBeVisible();
  await expect.poll(() => telefone.pedidos('/me').filter(({ metodo }) => metodo === 'PATCH')).toHaveLength(1);
  await telefone.abrir();
  await expect(telefone.titulo(/^Matilde$/)).toBeVisible();
});

test('whoever comes with Google to a guardian’s account says first whether he made it; until then nothing opens, also after a lost answer', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.responde({ google: 'paulo@exemplo.test' });
  const seu = await servico.como('paulo');
  const educandos = async () => (await seu.pedir<{ educandos: object[] }>('GET', '/guardian/educandos')).educandos;
  const google = telefone.botao('Continuar com o Google');
  const perguntado = telefone.titulo('Foste tu que criaste esta conta?');
  await telefone.abrir('/conta');
  for (const _inicio of [1, 2]) {
    await google.click();
    await expect(perguntado).toBeVisible();
    await expect(telefone.texto('Paulo S.')).toBeVisible();
    // The app ends before the answer.
    await telefone.abrir('/conta');
  }
  expect(telefone.pedidos('/sync')).toEqual([]);
  await google.click();
  await telefone.botao('Não fui eu').click();
  await telefone.ok('escreve ao apoio ao utilizador');
  await expect(perguntado).toBeHidden();
  await google.click();
  await expect(perguntado).toBeVisible();

  await telefone.rede({ falhas: [{ efeito: 'perder', caminho: '/auth/google' }] });
  await telefone.botao(/^Fui eu/).click();
  await telefone.ok('Sem ligação');
  await expect(perguntado).toBeVisible();
  await telefone.rede();
  await telefone.botao(/^Fui eu/).click();
  await expect(page.getByText('ENCARREGADO', { exact: true })).toBeVisible();
  expect(await educandos()).toHaveLength(1);
});

test('whoever has not confirmed the address yet can ask for the letter again in any profile', async ({
  telefone,
  servico,
}) => {
  await telefone.abrirComo('paulo', '/seguranca');
  await telefone.botao('Enviar o link').click();
  await telefone.ok('Vê o teu email');
  const cartas = await servico.db.all(
    "SELECT 1 FROM emails WHERE para = 'paulo@exemplo.test' AND texto LIKE '%/email/%'",
  );
  expect(cartas).toHaveLength(1);
});

test('a server that could not hear of a sign-out is told later, so that it stops sending notices here', async ({
  telefone,
}) => {
  await telefone.responde({ permissaoDeAvisos: 'granted' });
  await telefone.abrirComo('ana');
  await telefone.botao('A minha conta').click();
  await telefone.rede({ semRede: true });
  await telefone.sair();

  await telefone.rede();
  await telefone.reabrir();
  await expect.poll(() => telefone.pedidos('/logout').map((p) => p.estado)).toContain(204);
});

test('a coach whose account was deleted elsewhere finds the sign-in, whatever she was doing, and no child is left', async ({
  telefone,
  page,
  servico,
}) => {
  const atletas = page.getByTestId('atleta-do-plantel');
  await telefone.abrirComo('rui', '/atletas');
  const doRui = atletas.filter({ hasText: 'Alice Fontes' });
  await expect(doRui).toBeVisible();
  await telefone.abrirComo('ana', '/atletas');
  await expect(atletas.filter({ hasText: 'Inês Carvalhal' })).toBeVisible();
  await telefone.botao('Novo atleta').click();
  await telefone.campo('Nome').fill('Por guardar');

  const alice = await servico.como('alice');
  await alice.pedir('DELETE', `/admin/users/${(await servico.como('ana')).id}`);
  await telefone.sincronizar();
  await telefone.ok('Esta conta foi eliminada.');
  await expect(page.getByPlaceholder('Palavra-passe')).toBeVisible();
  await telefone.voltar();
  await expect(page).toHaveURL(/localhost:\d+\/$/);
  await telefone.abrir('/atletas');
  await expect(telefone.texto('Inês Carvalhal')).toHaveCount(0);
  await telefone.abrirComo('rui', '/atletas');
  await expect(doRui).toBeVisible();
});
