/*
 * Takes an administrator through clubs, accounts, messages and logs, with other phones showing
 * what the decisions mean for the people concerned. The administrator's list or form is at times
 * outdated on purpose, because a colleague or a direct database statement has changed the record
 * behind it. Lost answers and missing network test whether typed text stays and whether a repeated
 * action does harm. Mails, team links and uploaded rows are read from the database, as the
 * administrator's screen can't prove them.
 */
import type { ContaAdmin } from '@/data/api';
import { expect, PALAVRA_PASSE, type Telefone, test } from './teste.apoio';

/**
 * Hidden cards with the same test id are left out, so they can't make a match ambiguous. The
 * locator searches anew at each use and may be made before its card exists.
 */
const cartao = ({ page }: Telefone, testId: string, hasText: string | RegExp) =>
  page.getByTestId(testId).filter({ hasText, visible: true });
/**
 * Searches inside the alert, because the page behind it can have a button with the same word.
 */
const responder = ({ alerta }: Telefone, name: string) => alerta.getByRole('button', { name, exact: true }).click();

/** Opens one of the administration's areas from the account, as a person does. */
async function abrirArea(alice: Telefone, area: RegExp, titulo: string): Promise<void> {
  await alice.abrirComo('alice', '/conta');
  await alice.botao('Administração').click();
  await alice.botao(area).click();
  await expect(alice.titulo(titulo)).toBeVisible();
}

/** The clubs among which a coach chooses for a new team. */
async function escolherClube(treinador: Telefone, quem: string): Promise<void> {
  await treinador.abrirComo(quem, '/atletas');
  await treinador.separador('Equipas').click();
  await treinador.botao('Nova equipa').click();
  // The choices have to be on screen before a caller picks one of them.
  await expect(treinador.opcao('Sem clube')).toBeVisible();
}

test('a school that a coach proposes and a club that an administrator makes reach another coach, until it is deleted', async ({
  telefone: alice,
  outroTelefone,
  servico,
}) => {
  alice.edicao = 'brenn';
  const [ana, rui] = [await outroTelefone(), await outroTelefone('brenn')];
  await escolherClube(ana, 'ana');
  await ana.botao('Propor clube novo').click();
  await ana.page.getByPlaceholder('Nome do clube/escola').fill('Luvas de Ouro');
  await ana.opcao('Escola de GR').click();
  await ana.botao('Propor').click();
  // The proposer can use the school for a team at once, while it is still pending.
  await expect(ana.opcao('Luvas de Ouro · escola · pendente')).toBeChecked();

  await abrirArea(alice, /^Clubes e escolas/, 'Clubes e escolas');
  await alice.botao('Aprovar Luvas de Ouro').click();
  // Approval moves the school from the proposals to the clubs, so it has to leave the one list and
  // appear in the other.
  await expect(cartao(alice, 'clube-proposto', 'Luvas de Ouro')).toBeHidden();
  await expect(cartao(alice, 'clube', 'Luvas de Ouro')).toContainText('aprovado · global');

  // A note that couldn't be sent is still there for the next try.
  await alice.botao('Devolver Sporting Clube das Olarias').click();
  await alice.campo('Motivo da devolução…').fill('Já existe com outro nome.');
  await alice.rede({ semRede: true });
  await alice.botao('Devolver').click();
  await alice.ok('Sem ligação ao servidor');
  await expect(alice.campo('Motivo da devolução…')).toHaveValue('Já existe com outro nome.');
  await expect(alice.botao('Tentar de novo')).toBeVisible();
  await alice.rede();
  await alice.botao('Devolver').click();
  await expect(cartao(alice, 'clube-proposto', 'Olarias')).toBeHidden();
  const correio = () => servico.db.all('SELECT texto FROM emails WHERE para = ?', ['sergio@exemplo.test']);
  // The reason typed on the second try has to be in the mail, not just on the administrator's
  // screen.
  expect(JSON.stringify(await correio())).toContain('Já existe com outro nome.');

  // A bouncing finger doesn't close the form again.
  await alice.botao('+ Criar clube/escola').dblclick();
  await alice.botao('Criar').click();
  await alice.ok('Escreve o nome do clube/escola.');
  await alice.campo('Nome').fill('União do Vale');
  await alice.botao('Criar').click();
  // A name that is already taken is refused and the form stays open, so the next name goes
  // straight into the same field.
  await alice.ok('Já há «União do Vale»');
  await alice.campo('Nome').fill('Zambujal Futebol Clube');
  await alice.botao('Criar').click();
  await expect(cartao(alice, 'clube', 'Zambujal')).toContainText('0 equipas · 0 treinadores · 0 atletas');
  await expect(alice.campo('Nome')).toBeHidden();

  await escolherClube(rui, 'rui');
  await expect(rui.opcao('Luvas de Ouro · escola')).toBeVisible();
  await rui.page.getByPlaceholder('Nome da equipa').fill('Infantis B');
  await rui.opcao('Zambujal Futebol Clube').click();
  await rui.botao('Adicionar').click();
  // Gives 1 while the team has a club and 0 once it has none. A team that was deleted would give
  // no such row, so the check at the end also shows that the team remains.
  const daEquipa = () =>
    servico.db.first('SELECT clube IS NOT NULL AS tem FROM equipas WHERE nome = ?', ['Infantis B']);
  await expect.poll(daEquipa).toEqual({ tem: 1 });

  // The form opens at the top of the list, wherever the club stands.
  await alice.botao('Editar Zambujal Futebol Clube').click();
  await expect(alice.campo('Nome')).toBeInViewport();
  await alice.campo('Localidade (opcional)').fill('Zambujal');
  // Another administrator renames it meanwhile.
  await servico.db.run("UPDATE clubes SET nome = 'Zambujal SC' WHERE nome = 'Zambujal Futebol Clube'");
  // The form still holds the old name and just the place was typed. The card below must show the
  // colleague's name together with the new place.
  await alice.botao('Guardar alterações').click();
  await expect(cartao(alice, 'clube', 'Zambujal SC')).toContainText('Zambujal · aprovado · global');
  await alice.botao('Eliminar Zambujal SC').click();
  await expect(alice.alerta).toContainText('1 equipa(s) ligada(s) ficam sem clube.');
  await responder(alice, 'Eliminar');
  await expect(cartao(alice, 'clube', 'Zambujal')).toBeHidden();
  expect(await daEquipa()).toEqual({ tem: 0 });
});

test('an account that an administrator makes is blocked with work still on the phone, which goes up once it is let in', async ({
  telefone: alice,
  outroTelefone,
  servico,
}) => {
  const email = 'dina@exemplo.test';
  const dina = await outroTelefone();
  const conta = cartao(alice, 'conta', email);
  await abrirArea(alice, /^Contas/, 'Contas');
  await alice.botao('+ Criar conta').dblclick();
  await alice.campo('Nome').fill('Ádina Moita');
  // Typed with spaces and capitals on purpose. The strict comparison with email further down finds
  // the account only if it was stored trimmed and in lower case.
  await alice.campo('Email').fill(' Dina@Exemplo.test ');
  // Five characters, one below the minimum, so the form has to refuse it.
  await alice.campo('Password (mín. 6)').fill('12345');
  await alice.botao('Criar conta').click();
  await alice.ok('Nome, email e password (mín. 6).');
  await alice.campo('Password (mín. 6)').fill(PALAVRA_PASSE);
  await alice.rede({ semRede: true });
  await alice.botao('Criar conta').click();
  await alice.ok('Sem ligação ao servidor');
  await alice.rede();
  // The failed attempt leaves the form filled in, so the second press needs no typing.
  await expect(alice.campo('Nome')).toHaveValue('Ádina Moita');
  await alice.botao('Criar conta').click();
  await expect(conta).toContainText('Treinador');
  await expect(alice.campo('Email')).toBeHidden();

  await dina.abrir('/conta');
  await dina.entrar(email);
  await dina.botao('Agora não').click();
  // The athlete is added without network and so exists on this phone alone when the account is
  // blocked.
  await dina.rede({ semRede: true });
  await dina.abrir('/atletas');
  await dina.campo('Nome').fill('Gaspar Lima');
  await dina.botao('Adicionar').click();
  await expect(dina.botao(/^Gaspar Lima/)).toBeVisible();

  // A colleague has just blocked it too: a press on the list of before doesn't undo that.
  const colega = await servico.como('alice');
  const contas = await colega.pedir<ContaAdmin[]>('GET', '/admin/users');
  await colega.pedir('POST', `/admin/users/${contas.find((c) => c.email === email)?.id}/block`, {});
  // This list still offers to block. The press has to mean "blocked" and not "the opposite of
  // now", or it would let the account in again.
  await alice.botao('Bloquear Ádina Moita').click();
  await expect(conta).toContainText('BLOQUEADO');

  await dina.rede();
  await dina.abrir('/conta');
  // With the network back, the blocked account loses its session and the phone asks for a login.
  await expect(dina.page.getByPlaceholder('Email')).toBeVisible();
  await dina.entrar(email);
  await dina.ok('Esta conta está bloqueada.');

  // The answer is lost, and the list shows that it was done.
  await alice.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/admin', vezes: 1 }] });
  await alice.botao('Desbloquear Ádina Moita').click();
  await alice.ok('Sem ligação ao servidor');
  await expect(conta).not.toContainText('BLOQUEADO');
  const chegou = () => servico.db.all("SELECT 1 FROM linhas WHERE json_extract(dados, '$.nome') = 'Gaspar Lima'");
  // Nothing went up while the account was blocked. This is checked before the login, which starts
  // the upload.
  expect(await chegou()).toHaveLength(0);
  // The email and password from the refused attempt are still in the form.
  await dina.botao('Entrar').click();
  // Exactly one row: the work kept on the phone is neither lost nor sent twice.
  await expect.poll(chegou).toHaveLength(1);

  await alice.botao('Password Ádina Moita').click();
  await alice.campo('Nova password (mín. 6)').fill('outra-password');
  await alice.botao('Guardar').click();
  await expect(alice.campo('Nova password (mín. 6)')).toBeHidden();
  await dina.abrir('/conta');
  await dina.entrar(email, 'outra-password');
  await expect(dina.texto(email)).toBeVisible();

  await alice.botao('Apagar Ádina Moita').click();
  await responder(alice, 'Apagar');
  await expect(conta).toBeHidden();
  // The session doesn't outlive the deleted account, so reopening the app leads to the login.
  await dina.reabrir();
  await expect(dina.page.getByPlaceholder('Email')).toBeVisible();
});

test('messages are answered, corrected and deleted, and the badge follows; an answer survives a network that is gone', async ({
  telefone: alice,
  servico,
}) => {
  await alice.abrirComo('alice', '/admin');
  // The badge starts at 3. One message answered and one deleted leave the 1 expected at the end;
  // correcting the answer doesn't lower it again.
  await alice.botao(/^Mensagens.* 3$/).click();
  const mensagem = cartao(alice, 'mensagem', 'Teresa Magro');
  await alice.botao('Responder Teresa Magro').click();
  await alice.campo('Responder').fill('Pode criar a conta com ela.');
  await alice.rede({ semRede: true });
  await alice.botao('Enviar').click();
  await alice.ok('Sem ligação ao servidor');
  await expect(alice.campo('Responder')).toHaveValue('Pode criar a conta com ela.');
  await alice.rede();
  await alice.botao('Enviar').click();
  await expect(mensagem).toContainText('↳ Pode criar a conta com ela.');

  await alice.botao('Responder Teresa Magro').click();
  // The form opens with the answer already given, so it is corrected rather than written anew.
  await expect(alice.campo('Responder')).toHaveValue('Pode criar a conta com ela.');
  await alice.campo('Responder').fill('A Teresa autoriza, a filha cria a conta.');
  await alice.botao('Enviar').click();
  await expect(mensagem).toContainText('↳ A Teresa autoriza, a filha cria a conta.');
  const correio = () => servico.db.all('SELECT 1 FROM emails WHERE para = ?', ['teresa.magro@exemplo.test']);
  // One mail for the answer and one for its correction; the attempt without network sent none.
  expect(await correio()).toHaveLength(2);

  await alice.botao('Apagar Helena Carvalhal').click();
  await responder(alice, 'Apagar');
  await expect(cartao(alice, 'mensagem', 'Helena Carvalhal')).toBeHidden();
  await alice.botao('Voltar').click();
  await expect(alice.botao(/^Mensagens.* 1$/)).toBeVisible();
});

test('the logs open from the server’s own page, and list the support access of which its account’s owner is told', async ({
  page,
  outroTelefone,
  servico,
}) => {
  const bartolomeu = await outroTelefone();
  // The account's owner is told of the support access on their own phone first; the same access is
  // then looked up in the server's log.
  await bartolomeu.abrirComo('bartolomeu');
  await expect(bartolomeu.texto(/Apoio ao utilizador/)).toBeVisible();
  // Opens in the test's plain page, apart from the phone on which the owner is signed in.
  await page.goto(servico.pagina());
  for (const registo of ['Consentimentos', 'Impressões', 'Acessos do suporte']) {
    await expect(page.getByRole('link', { name: registo, exact: true })).toBeVisible();
  }
  await page.getByRole('link', { name: 'Acessos do suporte', exact: true }).click();
  // The entry names who had access first, then whose account it was.
  await expect(page.getByText('Apoio ao utilizador → Bartolomeu')).toBeVisible();
});
