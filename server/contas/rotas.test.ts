import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Auth } from '@/data/tipos';
import { cenario } from '../cenario.apoio';
import { codigoTotp, passoTotp } from '../http/segredos';

let agora = Date.parse('2026-03-02T10:00:00Z');
let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario({ relogio: () => agora });
});
afterAll(() => c.servidor.parar());

const MEIO_MINUTO = 30_000;
const DEZ_MINUTOS = 600_000;
const OITO_DIAS = 8 * 86_400_000;

test.each([
  [59, '287082'],
  [1111111109, '081804'],
  [20000000000, '353130'],
])('the code of second %d is the one that every authenticator app shows', (segundo, codigo) => {
  const segredo = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';
  expect(codigoTotp(segredo, passoTotp(segundo * 1000))).toBe(codigo);
});

test('with two factors on, a password opens nothing without a fresh code or an unused recovery code', async () => {
  const ana = await c.pessoa('duplo', 'atleta');
  const { corpo: inscricao } = await ana.pedir<{ secret: string }>('POST', '/2fa/enable');
  const codigo = () => codigoTotp(inscricao.secret, passoTotp(agora));
  const confirmar = () => ana.pedir<{ recovery_codes: string[] }>('POST', '/2fa/confirm', { code: codigo() });
  const perdidos = (await confirmar()).corpo.recovery_codes;
  // The answer was lost, so the person presses again.
  const [recuperacao = ''] = (await confirmar()).corpo.recovery_codes;

  const outro = c.telefone('outro.orvel');
  const entrar = async (code: string) => {
    const login = await outro.pedir('POST', '/login', { email: 'duplo@teste.test', password: 'treino123' });
    expect(login.corpo).not.toHaveProperty('token');
    const { challenge } = login.corpo as { challenge: string };
    return (await outro.pedir<Partial<Auth>>('POST', '/login/2fa', { challenge, code })).corpo.user?.two_factor;
  };
  expect(await entrar(codigo())).toBeUndefined(); // The confirmation used it.
  agora += MEIO_MINUTO;
  expect(await entrar(codigo())).toBe(true);
  expect(await entrar(perdidos[0] ?? '')).toBeUndefined();
  expect(await entrar(recuperacao.replace('-', ' '))).toBe(true);
  expect(await entrar(recuperacao)).toBeUndefined();
});

test('a registration whose answer was lost can be sent again, but opens nobody else’s account', async () => {
  const registar = async (mudado: object) => {
    const corpo = { nome: 'Bia', email: 'bia@teste.test', password: 'treino123', perfil: 'atleta', ...mudado };
    return (await c.telefone().pedir<Partial<Auth>>('POST', '/register', corpo)).corpo.user?.id;
  };
  const bia = await registar({});
  expect(bia).toBeGreaterThan(0);
  expect(await registar({})).toBe(bia);
  expect(await registar({ password: 'outra123' })).toBeUndefined();
  expect(await registar({ perfil: 'encarregado' })).toBeUndefined();
});

test('a change of password whose answer was lost can be sent again', async () => {
  const dona = await c.pessoa('muda', 'atleta');
  const mudar = async (atual: string, nova: string) => (await dona.pedir('POST', '/password', { atual, nova })).estado;
  const estados = [await mudar('errada1', 'nova123'), await mudar('treino123', 'nova123')];
  expect([...estados, await mudar('treino123', 'nova123'), await mudar('treino123', 'outra123')]).toEqual([
    422, 204, 204, 422,
  ]);
});

test('whoever guesses waits longer each time, and the right password doesn’t shorten it; its owner never waits', async () => {
  const dona = await c.pessoa('alvo', 'encarregado');
  const tentar = async (password: string, telefone?: string) =>
    (await c.telefone(telefone).pedir('POST', '/login', { email: 'alvo@teste.test', password })).estado;
  for (let i = 0; i < 5; i++) expect(await tentar(`errada${i}`)).toBe(422);
  expect([await tentar('treino123'), await tentar('treino123', 'alvo.orvel')]).toEqual([422, 200]);
  expect((await dona.pedir('GET', '/me')).estado).toBe(200);
  agora += DEZ_MINUTOS;
  expect(await tentar('treino123')).toBe(200);

  // A guesser who names another phone each time gets some more guesses. Then new phones wait a moment, and those that
  // the owner has used don't.
  for (let i = 0; i < 30; i++) expect(await tentar(`errada${i}`, `telefone${i}.orvel`)).toBe(422);
  expect([await tentar('treino123', 'novo.orvel'), await tentar('treino123', 'alvo.orvel')]).toEqual([422, 200]);
  agora += MEIO_MINUTO;
  expect(await tentar('treino123', 'novo.orvel')).toBe(200);
});

/** The page of the last letter that has one: as it opens, or after its form was sent. */
const daCarta = async (email: string, corpo?: Record<string, string>) => {
  const carta = "SELECT texto FROM emails WHERE para = ? AND texto LIKE '%/email/%' ORDER BY id DESC";
  const { texto = '' } = (await c.servidor.db.first<{ texto: string }>(carta, [email])) ?? {};
  const dados = corpo && { method: 'POST', body: new URLSearchParams(corpo) };
  return (await fetch(`${c.servidor.api('x.orvel')}/email/${/email\/(\S+)$/.exec(texto)?.[1]}`, dados)).text();
};
const comGoogle = async (email: string, criada_por_mim?: string) => {
  const pedido = { id_token: `google:${email}`, criada_por_mim };
  const { corpo } = await c.telefone('novo.orvel').pedir('POST', '/auth/google', pedido);
  return corpo as Partial<Auth> & { challenge?: string; message?: string };
};
const comPalavraPasse = async (email: string, password: string) =>
  (await c.telefone('seu.orvel').pedir('POST', '/login', { email, password })).estado;

test('whoever owns an address that a coach mistyped reads nothing, and takes nothing away, by letter and with Google', async () => {
  const email = 'engano@teste.test';
  const [treinador, atleta] = [await c.pessoa('engano', 'treinador_gr'), await c.pessoa('matilde', 'atleta')];
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(atleta.id), estado: 'aceite' });
  const pergunta = { por_reconhecer: { nome: 'engano T.', email, ligados: [] } };
  const nadaAbre = async () => {
    expect(await comGoogle(email, 'perguntar')).toEqual(pergunta);
    expect((await comGoogle(email, 'nao')).message).toMatch(/^Cada pessoa precisa do seu próprio email.*apoio@/);
    expect((await comGoogle(email)).message, 'an older phone can’t ask').toContain('atualiza a app');
  };

  const carta = await daCarta(email);
  expect(carta).toContain('não precisas de fazer nada');
  expect(carta).not.toContain('matilde');
  expect(await daCarta(email, { resposta: 'nao', nova: 'dele-agora' })).toBe(carta);
  expect((await treinador.pedir<Auth>('GET', '/me')).corpo.user.link_por_email).toBe('confirmar');
  await nadaAbre();
  expect(await daCarta(email, { resposta: 'sim' })).toContain('Email confirmado');
  // That was a slip, and opens nothing either.
  await nadaAbre();
  expect(await comPalavraPasse(email, 'treino123')).toBe(200);
  expect((await atleta.pedir('GET', '/me/coach-links')).corpo).toMatchObject({ links: [{ status: 'aceite' }] });
  agora += OITO_DIAS;
  expect(await daCarta(email)).toContain('já não serve');
});

test('whoever comes with Google to an account that is hers keeps its links, and puts out everybody else with a new password', async () => {
  const email = 'leonor@teste.test';
  const [treinador, outro] = [await c.pessoa('rui-t', 'treinador_gr'), await c.pessoa('leonor', 'atleta')];
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(outro.id), estado: 'aceite' });
  const entrou = await comGoogle(email, 'sim');
  expect(entrou.user).toMatchObject({ id: outro.id, link_por_email: null });
  expect((await comGoogle(email, 'perguntar')).token, 'she is asked once').toBeDefined();

  expect(await daCarta(email)).toContain('palavra-passe nova');
  expect(await daCarta(email, { nova: 'curta' })).toContain('pelo menos 6');
  expect((await outro.pedir('GET', '/me')).estado).toBe(200);
  expect(await daCarta(email, { nova: 'só-minha' })).toContain('Palavra-passe guardada');
  expect(await daCarta(email, { nova: 'de outro' })).toContain('já não serve');
  expect(await daCarta(email, { nova: 'só-minha' }), 'her second tap, or a lost answer').toContain('entra com ela');
  for (const token of [outro.token, entrou.token]) {
    expect((await Object.assign(c.telefone(), { token }).pedir('GET', '/me')).estado).toBe(401);
  }
  expect([await comPalavraPasse(email, 'treino123'), await comPalavraPasse(email, 'só-minha')]).toEqual([422, 200]);
  const leonor = Object.assign(c.telefone(), { token: (await comGoogle(email, 'perguntar')).token });
  expect((await leonor.pedir('GET', '/me/coach-links')).corpo).toMatchObject({ links: [{ status: 'aceite' }] });
});

test.each(['in the app', 'by an administrator'])(
  'a mailed link to a new password ends with the password that is changed %s, and one that confirms the address doesn’t',
  async (como) => {
    const quem = como === 'in the app' ? 'eva' : 'ida';
    const email = `${quem}@teste.test`;
    const dona = await c.pessoa(quem, 'atleta');
    const alice = await c.daAmostra('alice', 'brenn');
    const mudar = async (atual: string, nova: string) => {
      const { estado } = await (como === 'in the app'
        ? dona.pedir('POST', '/password', { atual, nova })
        : alice.pedir('POST', `/admin/users/${dona.id}/password`, { password: nova }));
      expect(estado).toBe(204);
    };
    await mudar('treino123', 'segunda2');
    expect(await daCarta(email)).toContain('Foste tu que criaste');
    await comGoogle(email, 'sim');
    expect(await daCarta(email)).toContain('palavra-passe nova');
    await mudar('segunda2', 'terceira3');
    expect(await daCarta(email, { nova: 'de outro' })).toContain('já não serve');
  },
);

test('a yes with Google lets nobody into an account with a second factor, until its code proves who made it', async () => {
  const email = 'rita@teste.test';
  const rita = await c.pessoa('rita', 'atleta');
  const { secret } = (await rita.pedir<{ secret: string }>('POST', '/2fa/enable')).corpo;
  await rita.pedir('POST', '/2fa/confirm', { code: codigoTotp(secret, passoTotp(agora)) });
  const { token, challenge } = await comGoogle(email, 'sim');
  expect(token).toBeUndefined();
  expect(await comGoogle(email, 'perguntar')).toHaveProperty('por_reconhecer');
  agora += MEIO_MINUTO;
  const code = codigoTotp(secret, passoTotp(agora));
  expect((await c.telefone('novo.orvel').pedir('POST', '/login/2fa', { challenge, code })).estado).toBe(200);
  expect(await comGoogle(email, 'perguntar')).toHaveProperty('token');
});

test('a push token goes with whoever signed in last on the phone, and ends with the session', async () => {
  const antes = await c.pessoa('antes', 'atleta');
  const depois = await c.pessoa('depois', 'atleta');
  const dono = async () =>
    (await c.servidor.db.first<{ conta_id: number }>("SELECT conta_id FROM tokens_push WHERE token = 'tel'"))?.conta_id;
  for (const quem of [antes, depois]) await quem.pedir('POST', '/push/token', { token: 'tel', platform: 'android' });
  await antes.pedir('POST', '/logout');
  expect(await dono()).toBe(depois.id);
  await depois.pedir('POST', '/logout');
  expect(await dono()).toBeUndefined();
  await antes.entrar('antes@teste.test');
  await antes.pedir('POST', '/push/token', { token: 'tel', platform: 'android' });
  await c.acao('contas', { pessoa: String(antes.id), faz: 'terminar' });
  expect(await dono()).toBeUndefined();
});
