/*
 * Takes new and returning people through the first steps in the app and checks what leaves the
 * phone at each point. A person is created on the server, signs in on the phone, fills in the
 * profile, and meets a guardian's or a coach's step depending on the birth date. `enviados` boils
 * the recorded pushes down to names and counts, so a test can say which rows were allowed out
 * before and after a consent. Mistakes and lost networks are put in on the way, and the same step
 * is then tried again.
 */
import type { ListasDoSync } from '@/data/tipos';
import { expect, type Servico, type Telefone, test } from './teste.apoio';
import { toqueDuplo } from './toqueDuplo.apoio';

async function escreverAtleta(telefone: Telefone, nome: string): Promise<void> {
  await telefone.campo('Nome').fill(nome);
  await telefone.botao('Adicionar').click();
  await expect(telefone.page.getByText(nome, { exact: true })).toBeVisible();
}

async function reagir(telefone: Telefone): Promise<void> {
  await telefone.opcao('3').click();
  await telefone.botao('Começar').click();
  await telefone.reagirTresVezes();
  await expect(telefone.texto('Registado no Top 100')).toBeVisible();
}

async function codigoDeTreinador(servico: Servico): Promise<string> {
  const { pedir } = await servico.como(await servico.novaPessoa('ivo', 'treinador_gr'));
  return (await pedir<{ coach_code: string }>('GET', '/coach/code')).coach_code;
}

/** The rows of each push that this phone has sent. */
function enviados(telefone: Telefone) {
  return telefone.pedidos('/sync/push').map(({ corpo }) => {
    const { atletas, resultados } = corpo as unknown as ListasDoSync;
    // A row tied to no account shows its empty `user_id` in place of the name, so an expected name
    // also proves the tie to an account. Results are only counted.
    return { atletas: atletas.map(({ nome, user_id }) => user_id && nome), resultados: resultados.length };
  });
}

test('who trained without an account finds the old profile again, and its results arrive as theirs', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('voltou', 'atleta');
  await telefone.responde({ ritmo: 0.05 });
  await telefone.abrir('/atletas');
  await escreverAtleta(telefone, 'Nuno');
  await escreverAtleta(telefone, 'Irmã do Nuno');
  await telefone.abrir('/drills/reacao-simples');
  await reagir(telefone);

  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await expect(telefone.titulo('Já usaste a app aqui?')).toBeVisible();
  // Nothing may leave before the question of whose profile it is has been answered.
  expect(enviados(telefone)).toEqual([]);
  await expect(telefone.texto(/· 1 treino\s· criado a \d\d\/\d\d\/\d{4}/)).toBeVisible();
  await telefone
    .botao(/É o meu — adotar/)
    .first()
    .click();

  const nome = telefone.campo('Nome');
  await expect(nome).toHaveValue('Nuno');
  await expect(telefone.texto('Posição: guarda-redes.')).toBeVisible();
  await nome.fill('  ');
  await telefone.botao('Continuar').click();
  await telefone.ok('Escreve o teu nome.');
  await nome.fill('Nuno Reis');
  await telefone.botao('Continuar').click();
  await telefone.ok('Escolhe o sexo');
  await telefone.opcao('Masculino').click();
  // The arrows start twelve years back, so six taps give 18: the guardian's step is passed over
  // and the coach's step comes next.
  for (let vez = 0; vez < 6; vez++) await telefone.botao('Ano: menos um').click();
  // Only the first sync request fails. The profile has to arrive by a later try, and the double
  // tap must not jump over the coach's step.
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/sync', vezes: 1 }] });
  await toqueDuplo(telefone.botao('Continuar'));

  await expect(telefone.titulo('Tens um treinador?')).toBeVisible();
  await page.getByRole('textbox').fill('nenhum');
  await telefone.rede({ semRede: true });
  await telefone.botao('Enviar pedido e entrar').click();
  // Without a network the code can't be judged, so the message must be about the connection. The
  // same text is refused as invalid once the server can answer.
  await expect(telefone.alerta).not.toContainText('Código inválido');
  await telefone.ok('Sem ligação ao servidor');
  await expect(telefone.botao('Entrar na app')).toBeVisible();
  await telefone.rede();
  await telefone.botao('Enviar pedido e entrar').click();
  await telefone.ok('Código inválido');
  await page.getByRole('textbox').fill(` ${await codigoDeTreinador(servico)} `);
  await telefone.botao('Enviar pedido e entrar').click();
  await telefone.ok('O teu treinador vai receber o pedido');
  await expect(telefone.titulo('voltou')).toBeVisible();
  // Polls, because the push goes out in its own time. `arrayContaining` leaves room for other rows
  // in the same push; the one result is the drill run before there was an account.
  await expect
    .poll(() => enviados(telefone))
    .toContainEqual({
      atletas: expect.arrayContaining(['Nuno Reis']),
      resultados: 1,
    });

  await telefone.abrir('/onboarding');
  await expect(telefone.titulo('voltou')).toBeVisible();
});

test('a child trains at once, but only the own record leaves the phone until the guardian agrees', async ({
  telefone,
  servico,
}) => {
  telefone.edicao = 'quiro';
  const email = await servico.novaPessoa('crianca', 'atleta');
  await telefone.responde({ ritmo: 0.05 });
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await expect(telefone.titulo('O teu perfil')).toBeVisible();
  await expect(telefone.texto('guarda-redes')).toBeHidden();
  await telefone.opcao('Feminino').click();
  // One tap is enough to set a date: 2 January of twelve years ago, which calls for a guardian.
  await telefone.botao('Dia: mais um').click();
  await telefone.rede({ semRede: true });
  await telefone.botao('Continuar').click();

  await expect(telefone.titulo('Autorização do encarregado')).toBeVisible();
  await telefone.campo(/^Nome do encarregado/).fill('Marta');
  await telefone.campo(/^Email do encarregado/).fill('mae');
  await telefone.botao('Enviar pedido').click();
  await telefone.ok('Escreve o email');
  await telefone.campo(/^Email do encarregado/).fill(' Mae@Teste.test ');
  await telefone.botao('Enviar pedido').click();
  await telefone.ok('Sem ligação ao servidor');
  await telefone.rede();
  await telefone.botao('Enviar pedido').click();
  await expect(telefone.titulo('Pedido enviado')).toBeVisible();
  // Status 204 leaves out any attempt that the server did not take. The address was typed with
  // capitals and with spaces around it, and must arrive without them.
  const [pedido] = telefone.pedidos('/consents').filter((p) => p.estado === 204);
  expect(pedido?.corpo).toMatchObject({ guardian_email: 'mae@teste.test', guardian_name: 'Marta' });
  await telefone.botao('Entrar na app').click();

  await telefone.abrir('/drills/reacao-simples');
  await reagir(telefone);
  await telefone.abrir();
  await expect(telefone.texto('Guardado só neste telemóvel')).toBeVisible();
  const antes = enviados(telefone);
  // An empty list would satisfy the comparison below by itself, so at least one push is required
  // first. Each must hold the child's own row and no result, although a drill has been run.
  expect(antes.length).toBeGreaterThan(0);
  expect(antes).toEqual(antes.map(() => ({ atletas: ['crianca'], resultados: 0 })));
  // What the server knows nothing of isn't asked for: each refusal would be a red line in the browser's console.
  expect(telefone.pedidos(/./).filter((pedido) => pedido.estado >= 400)).toEqual([]);
  await telefone.botao('A minha conta').click();
  await telefone.botao('Configurações').click();
  const sincronizar = telefone.botao(/Sincronizar agora/);
  await sincronizar.click();
  await expect(sincronizar).toContainText(/Guardado só neste telemóvel.*falta a autorização/);

  // Sets the guardian's consent directly on the server. The app learns of it at the restart, and
  // the result held back until then goes up.
  await servico.pedir('POST', '/_dev/consentimentos', { atleta: email, genero: 'dados', estado: 'aceite' });
  await telefone.reabrir();
  await expect.poll(() => enviados(telefone)).toContainEqual(expect.objectContaining({ resultados: 1 }));
});

test('slips in the birth date and in the guardian’s address are put right, and nobody stays a child by mistake', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('gil', 'atleta');
  const ano = telefone.page.getByRole('group', { name: 'Ano' });
  // Works from the current year, so that the test holds in any year: the arrows start at 12, and
  // one tap up gives 11.
  const nascidoHa = (anos: number) => String(new Date().getFullYear() - anos);
  await telefone.responde({ ritmo: 0.05 });
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await telefone.opcao('Masculino').click();
  await telefone.botao('Continuar').click();
  await telefone.ok('Falta a data de nascimento');
  await telefone.botao('Ano: mais um').click();
  await telefone.botao('Continuar').click();
  await telefone.botao('Corrigir a data de nascimento').click();
  await expect(telefone.campo('Nome')).toHaveValue('gil');
  await expect(telefone.opcao('Masculino')).toBeChecked();
  await expect(ano).toContainText(nascidoHa(11));
  // Back to 12, still a child, so the request to the guardian follows as before.
  await telefone.botao('Ano: menos um').click();
  await telefone.botao('Continuar').click();
  await telefone.campo(/^Nome do encarregado/).fill('Marta');
  await telefone.campo(/^Email do encarregado/).fill('mae@gmial.test');
  await telefone.botao('Enviar pedido').click();
  await telefone.botao('Entrar na app').click();

  await telefone.abrir('/drills/reacao-simples');
  await reagir(telefone);
  await telefone.abrir();
  await expect(telefone.texto('O pedido foi para mae@gmial.test')).toBeVisible();
  await telefone.botao('Reenviar pedido').click();
  await expect(page).toHaveURL(/perfil/);
  await expect(telefone.texto('O pedido foi para mae@gmial.test').last()).toBeInViewport();
  await telefone.botao('Reenviar pedido').click();
  const encarregado = page.getByPlaceholder('Email do encarregado de educação');
  await expect(encarregado).toHaveValue('mae@gmial.test');
  // The server now says that the reader of this address doesn't know the child. The old address
  // was offered again for a plain resend; from here on the field must come up empty.
  await servico.pedir('POST', '/_dev/consentimentos', { atleta: email, genero: 'dados', estado: 'desconhecido' });
  await telefone.abrir();
  await expect(telefone.texto(/^Quem lê mae@gmial.test não te conhece/)).toBeVisible();
  await telefone.botao('Pedir autorização').click();
  await expect(telefone.titulo('O email do encarregado está errado')).toBeVisible();
  await telefone.botao('Pedir autorização').last().click();
  await expect(encarregado).toHaveValue('');
  await encarregado.fill('mae@gmail.test');
  await telefone.botao('Enviar pedido').click();
  await telefone.ok('Enviámos o pedido');
  await expect(telefone.texto('O pedido foi para mae@gmail.test').last()).toBeVisible();

  await telefone.botao('Corrigir a data de nascimento').click();
  await expect(ano).toContainText(nascidoHa(12));
  // From 12 to 17, which needs no guardian. The step about the coach must come next.
  for (let vez = 0; vez < 5; vez++) await telefone.botao('Ano: menos um').click();
  await telefone.botao('Continuar').click();
  await expect(telefone.titulo('Tens um treinador?')).toBeVisible();
  await telefone.botao('Entrar na app').click();
  // Asks for a push with exactly this athlete and one result: the drill done as a supposed child
  // was held back and goes up once the age is right.
  await expect.poll(() => enviados(telefone)).toContainEqual({ atletas: ['gil'], resultados: 1 });
  await expect(telefone.titulo('gil')).toBeVisible();
  await expect(telefone.texto('Guardado só neste telemóvel')).toBeHidden();
  await telefone.botao('A minha conta').click();
  await telefone.botao('O meu perfil').click();
  await expect(telefone.campo('Código do treinador')).toBeVisible();
  await expect(telefone.texto(/autoriza/)).toHaveCount(0);
});

test('no athlete is born tomorrow', async ({ telefone, page, servico }) => {
  const email = await servico.novaPessoa('amanha', 'atleta');
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await expect(telefone.titulo('O teu perfil')).toBeVisible();
  await telefone.opcao('Feminino').click();
  // The arrows start on the first of January of twelve years ago.
  await page.clock.setFixedTime(new Date(new Date().getFullYear(), 0, 1, 12));
  // With the clock on 1 January, twelve years up from the start is today. One day more is tomorrow
  // and is refused; one day back is today again and is accepted.
  for (let vez = 0; vez < 12; vez++) await telefone.botao('Ano: mais um').click();
  await telefone.botao('Dia: mais um').click();
  await telefone.botao('Continuar').click();
  await telefone.ok('Este dia ainda não chegou.');
  await telefone.botao('Dia: menos um').click();
  await telefone.botao('Continuar').click();
  await expect(telefone.titulo('Autorização do encarregado')).toBeVisible();
});

test('on a new phone without a network, nobody makes a second profile', async ({ telefone }) => {
  // The network is gone before the app is opened, so no profile can have been fetched. An empty
  // profile form here would invite a second one; the screen has to wait for the first.
  await telefone.rede({ semRede: true });
  await telefone.abrirComo('tomas');
  await telefone.abrir('/onboarding');
  await expect(telefone.titulo('O teu perfil ainda não chegou')).toBeVisible();
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.titulo('Tomás')).toBeVisible();
});
