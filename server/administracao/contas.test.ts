/*
 * Calls the account routes of the administration on one running server that all the tests share,
 * with the sample administrator alice as the caller. A test makes a person of its own, changes
 * that account through a route, and then looks at the result from several sides: what the person's
 * phone is answered, which rows are left in the database and which mails were written. The server
 * takes its time from the variable agora, so a code that depends on time can be worked out here
 * exactly as the server sees it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ContaAdmin } from '@/data/api';
import type { Auth } from '@/data/tipos';
import { emailDe } from '../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import { codigoTotp, passoTotp } from '../http/segredos';

const MEIO_MINUTO = 30_000;
/**
 * The server reads this through the closure given to cenario, so assigning to it moves the
 * server's clock at once. It stays moved for the tests that follow.
 */
let agora = Date.parse('2026-03-02T10:00:00Z');
let c: Awaited<ReturnType<typeof cenario>>;
let alice: TelefoneDeTeste;
beforeAll(async () => {
  c = await cenario({ relogio: () => agora });
  alice = await c.daAmostra('alice', 'brenn');
});
afterAll(() => c.servidor.parar());

const contas = async () => (await alice.pedir<ContaAdmin[]>('GET', '/admin/users')).corpo;
/**
 * The route is a switch: the same call blocks an open account and unblocks a blocked one. A test
 * therefore has to keep count of its calls.
 */
const bloquear = (quem: TelefoneDeTeste) => alice.pedir('POST', `/admin/users/${quem.id}/block`, {});
const correioDe = (email: string) =>
  c.servidor.db.all<{ assunto: string; texto: string }>('SELECT assunto, texto FROM emails WHERE para = ?', [email]);

test('a blocked account is signed out and every way in answers 403, until it is unblocked with all that it had', async () => {
  const email = 'ze@teste.test';
  const ze = await c.pessoa('ze', 'treinador');
  await ze.push({ exercicios: [{ id: 'saida', nome: 'Saída à bola', proposalStatus: 'none' }] });
  await ze.pedir('POST', '/push/token', { token: 'do-ze', platform: 'android' });
  const { secret } = (await ze.pedir<{ secret: string }>('POST', '/2fa/enable')).corpo;
  // Worked out anew at each call, so that the code follows agora when the test moves it.
  const codigo = () => codigoTotp(secret, passoTotp(agora));
  const novo = c.telefone();
  const login = (password = 'treino123') => novo.pedir<Partial<Auth>>('POST', '/login', { email, password });
  // The email already has an account and the password is right, so registering again is expected
  // to act as a sign-in, with 200 while the account is open.
  const registo = { nome: email, email, password: 'treino123', perfil: 'treinador' };
  // Tries the four ways in and returns their states in a fixed order: password, registration,
  // Google and the development page. The expected arrays below rely on that order.
  const entradas = async () => {
    const respostas = [
      await login(),
      await novo.pedir('POST', '/register', registo),
      await novo.pedir('POST', '/auth/google', { id_token: `google:${email}`, criada_por_mim: 'sim' }),
    ];
    const pagina = await fetch(`http://127.0.0.1:${c.servidor.porta}/_dev/entrar?como=${email}`);
    return [...respostas.map((r) => r.estado), pagina.status];
  };
  expect(await entradas()).toEqual([200, 200, 200, 200]);

  expect((await bloquear(ze)).estado).toBe(204);
  expect((await ze.pedir('GET', '/me')).estado).toBe(401);
  // The push token was registered by ze's phone; blocking has to remove it along with the session.
  expect(await c.servidor.db.all("SELECT 1 FROM tokens_push WHERE token = 'do-ze'")).toEqual([]);
  expect(await entradas()).toEqual([403, 403, 403, 403]);
  expect((await login()).corpo).toEqual({ message: expect.stringContaining('bloqueada') });
  // A wrong password gets the ordinary 422 even now, so only somebody who knows the password
  // learns that the account is blocked.
  expect((await login('errada')).estado).toBe(422);

  // The second call to the same route lifts the block.
  await bloquear(ze);
  expect(await entradas()).toEqual([200, 200, 200, 200]);
  // Unblocking doesn't bring back the sessions that the block ended, so ze signs in again before
  // the pull shows that the exercise is still there.
  await ze.entrar(email);
  expect((await ze.pull()).exercicios).toMatchObject([{ nome: 'Saída à bola' }]);

  // Blocked while the second factor is due, the code opens nothing either.
  await ze.pedir('POST', '/2fa/confirm', { code: codigo() });
  // Moves on by one step of the code, so that the one for signing in isn't the one that the
  // confirmation has already used.
  agora += MEIO_MINUTO;
  // With the second factor on, the right password yields a challenge instead of a session. It is
  // issued before the block and used after it.
  const { challenge } = (await login()).corpo as { challenge: string };
  await bloquear(ze);
  expect((await novo.pedir('POST', '/login/2fa', { challenge, code: codigo() })).estado).toBe(403);
});

test('an account that an administrator makes signs in as typed, has no privileges and starts unverified', async () => {
  // The spaces are deliberate: the name is expected back trimmed as "Rita", while the password of
  // six spaces has to stay as it is.
  const conta = { nome: ' Rita ', email: 'rita@teste.test', password: '      ', tipo: 'fisio' };
  const criar = async (mudado: object = {}) =>
    (await alice.pedir('POST', '/admin/users', { ...conta, ...mudado })).estado;
  expect(await criar()).toBe(204);
  // In turn: the email that was just taken, a malformed email, a password of five characters, and
  // a kind of account that can't be chosen.
  for (const mudado of [
    {},
    { email: 'x' },
    { email: 'x@teste.test', password: '12345' },
    { email: 'y@teste.test', tipo: 'dirigente' },
  ]) {
    expect(await criar(mudado)).toBe(422);
  }
  const rita = c.telefone();
  const entrar = (password: string) => rita.pedir<Auth>('POST', '/login', { email: conta.email, password });
  expect((await entrar('      ')).corpo.user).toMatchObject({
    nome: 'Rita',
    perfil: 'fisio',
    is_admin: false,
    verificacao: { necessaria: true, acesso: 'fechado' },
  });
  // Five spaces instead of six: this would get in if passwords were trimmed before they are
  // compared.
  expect((await entrar('     ')).estado).toBe(422);
});

test('a new password ends the sessions of its account but the own one, drops the second factor and is mailed nowhere', async () => {
  const ivo = await c.pessoa('ivo', 'atleta');
  const { secret } = (await ivo.pedir<{ secret: string }>('POST', '/2fa/enable')).corpo;
  await ivo.pedir('POST', '/2fa/confirm', { code: codigoTotp(secret, passoTotp(agora)) });
  const mudar = (quem: number, password: string) => alice.pedir('POST', `/admin/users/${quem}/password`, { password });
  expect((await mudar(ivo.id, '12345')).estado).toBe(422);
  expect((await mudar(ivo.id, ' segredo ')).estado).toBe(204);
  expect((await ivo.pedir('GET', '/me')).estado).toBe(401);
  const entrar = async (password: string) =>
    (await ivo.pedir('POST', '/login', { email: 'ivo@teste.test', password })).corpo;
  // The password was set with a space at each end, so without them it is a wrong one.
  expect(await entrar('segredo')).not.toHaveProperty('token');
  expect(await entrar(' segredo ')).toHaveProperty('user.two_factor', false);
  // Chosen by subject, because other mails may have gone to the same address.
  const [carta] = (await correioDe('ivo@teste.test')).filter(({ assunto }) => assunto === 'A tua palavra-passe mudou');
  expect(carta?.texto).toContain('desativou o duplo fator');
  expect(carta?.texto).not.toContain('segredo');

  // Her own password may be changed here, and the session that makes the request survives it.
  expect((await mudar(alice.id, 'treino123')).estado).toBe(204);
  expect((await alice.pedir('GET', '/me')).estado).toBe(200);
});

test('nobody blocks or deletes themselves; a deleted account takes its proposals along and is gone for the next', async () => {
  expect((await bloquear(alice)).estado).toBe(422);
  expect((await alice.pedir('DELETE', `/admin/users/${alice.id}`)).estado).toBe(422);
  const eva = await c.pessoa('eva', 'treinador');
  await eva.pedir('POST', '/clubes', { nome: 'Clube da Eva', tipo: 'clube' });
  const apagar = () => alice.pedir('DELETE', `/admin/users/${eva.id}`);
  // The elements are awaited from left to right, so the first deletion succeeds and the two later
  // calls meet an account that is gone.
  expect([(await apagar()).estado, (await apagar()).estado, (await bloquear(eva)).estado]).toEqual([204, 404, 404]);
  expect(await c.servidor.db.all("SELECT 1 FROM clubes WHERE nome = 'Clube da Eva'")).toEqual([]);

  const lista = await contas();
  // The right-hand side sorts a new array made by map, so the order that the server sent isn't
  // disturbed before it is compared.
  expect(lista.map(({ nome }) => nome)).toEqual(lista.map(({ nome }) => nome).sort(new Intl.Collator('pt').compare));
  expect(lista).toContainEqual(expect.objectContaining({ email: emailDe('valter'), blocked: true, is_admin: false }));
});
