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

test('an account that a stranger made with somebody’s address is its owner’s alone once Google vouches for her', async () => {
  const estranho = await c.pessoa('mae', 'encarregado');
  const { secret } = (await estranho.pedir<{ secret: string }>('POST', '/2fa/enable')).corpo;
  await estranho.pedir('POST', '/2fa/confirm', { code: codigoTotp(secret, passoTotp(agora)) });
  const comPalavraPasse = { email: 'mae@teste.test', password: 'treino123' };
  const { challenge } = (await estranho.pedir('POST', '/login', comPalavraPasse)).corpo;
  agora += MEIO_MINUTO;

  const comGoogle = async (criada_por_mim: string) => {
    const mae = c.telefone('mae-dela.orvel');
    const dela = { id_token: 'google:mae@teste.test', criada_por_mim };
    const { user, token } = (await mae.pedir<Auth>('POST', '/auth/google', dela)).corpo;
    expect(user).toMatchObject({ id: estranho.id, two_factor: false });
    return Object.assign(mae, { token });
  };
  const mae = await comGoogle('nao');
  expect((await estranho.pedir('GET', '/me')).estado).toBe(401);
  expect((await estranho.pedir('POST', '/login', comPalavraPasse)).estado).toBe(422);
  for (const segredo of [secret, '']) {
    const code = codigoTotp(segredo, passoTotp(agora));
    expect((await estranho.pedir('POST', '/login/2fa', { challenge, code })).estado).toBe(422);
  }
  await comGoogle('perguntar');
  expect((await mae.pedir('GET', '/me')).estado).toBe(200);
});

test('whoever prepared a child’s account reads nothing of it once she has come; she keeps her records, and may set a password', async () => {
  const { db } = c.servidor;
  const cartas = async (para: string) =>
    (await db.all<{ texto: string }>('SELECT texto FROM emails WHERE para = ? ORDER BY id', [para])).map(
      (e) => e.texto,
    );
  const abrir = async (carta = '', corpo?: Record<string, string>) => {
    const [, chave] = /email\/(\S+)$/.exec(carta) ?? [];
    const dados = corpo && { method: 'POST', body: new URLSearchParams(corpo) };
    return (await fetch(`${c.servidor.api('x.orvel')}/email/${chave}`, dados)).text();
  };
  const [preparada, treinador, falso] = [
    await c.pessoa('leonor', 'atleta'),
    await c.pessoa('estranho-t', 'treinador_gr'),
    await c.pessoa('estranho-e', 'encarregado'),
  ];
  const dela = `self-${preparada.id}`;
  const perfil = { id: dela, nome: 'Leonor', dataNascimento: '2014-03-07', user_id: preparada.id };
  await preparada.pedir('POST', '/consents', { atleta_id: dela, guardian_email: 'estranho-e@teste.test' });
  const { codigo } = await c.acao('consentimentos', {
    atleta: String(preparada.id),
    genero: 'dados',
    estado: 'aceite',
  });
  await falso.pedir('POST', '/guardian/claim', { codigo });
  await preparada.push({ atletas: [perfil], resultados: [{ id: 'r-leonor', atletaId: dela, pontos: 3 }] });
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(preparada.id), estado: 'aceite' });
  const leem = async () => [
    (await treinador.pedir('GET', `/atletas/${dela}/carga`)).estado,
    (await falso.pedir('GET', `/guardian/medicoes?atleta_id=${dela}`)).estado,
  ];
  expect(await leem()).toEqual([200, 200]);

  const leonor = c.telefone('leonor-dela.orvel');
  const comGoogle = { id_token: 'google:leonor@teste.test' };
  const antiga = await leonor.pedir('POST', '/auth/google', comGoogle);
  expect([antiga.estado, antiga.corpo.message], 'an older phone can’t ask').toEqual([
    422,
    expect.stringContaining('atualiza a app'),
  ]);
  expect(await leem(), 'and ends nothing').toEqual([200, 200]);
  const entrada = await leonor.pedir<Auth>('POST', '/auth/google', { ...comGoogle, criada_por_mim: 'nao' });
  Object.assign(leonor, { token: entrada.corpo.token });
  expect(await leem()).toEqual([403, 403]);
  expect((await leonor.pedir('GET', '/consents/status')).corpo).toMatchObject({ status: 'nenhum' });
  expect(await leonor.pull()).toMatchObject({ atletas: [{ id: dela }], resultados: [{ id: 'r-leonor' }] });

  const carta = (await cartas('leonor@teste.test')).at(-1);
  expect(await abrir(carta)).toContain('palavra-passe nova');
  expect(await abrir(carta, { nova: 'curta' })).toContain('pelo menos 6');
  expect(await abrir(carta, { nova: 'só-minha' })).toContain('Palavra-passe guardada');
  expect(await abrir(carta, { nova: 'de outro' })).toContain('já não serve');
  expect((await leonor.pedir('POST', '/login', { email: 'leonor@teste.test', password: 'só-minha' })).estado).toBe(200);

  // An honest owner confirms the address from the welcome letter, and Google then takes nothing away.
  const honesta = await c.pessoa('honesta', 'atleta');
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(honesta.id), estado: 'aceite' });
  expect(await abrir((await cartas('honesta@teste.test'))[0], {})).toContain('Email confirmado');
  await c.telefone('outro.orvel').pedir('POST', '/auth/google', { id_token: 'google:honesta@teste.test' });
  expect((await honesta.pedir<{ links: object[] }>('GET', '/me/coach-links')).corpo.links).toHaveLength(1);
});

test('whoever comes with Google to an account that nobody has confirmed says whose it is, and until then nothing opens or ends', async () => {
  const [treinador, honesta] = [await c.pessoa('rui-t', 'treinador_gr'), await c.pessoa('rita', 'atleta')];
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(honesta.id), estado: 'aceite' });
  const comGoogle = async (criada_por_mim: string) =>
    (
      await c.telefone('novo.orvel').pedir<{ token?: string; challenge?: string }>('POST', '/auth/google', {
        id_token: 'google:rita@teste.test',
        criada_por_mim,
      })
    ).corpo;
  const ligacoes = async () =>
    (await honesta.pedir<{ links?: object[] }>('GET', '/me/coach-links')).corpo.links?.length;
  const { secret } = (await honesta.pedir<{ secret: string }>('POST', '/2fa/enable')).corpo;
  await honesta.pedir('POST', '/2fa/confirm', { code: codigoTotp(secret, passoTotp(agora)) });

  const pergunta = { por_reconhecer: { nome: 'rita T.', email: 'rita@teste.test', ligados: ['rui T.'] } };
  for (const _vez of ['the app ended before the answer', 'again'])
    expect(await comGoogle('perguntar')).toEqual(pergunta);
  // Only she has the code: a yes alone lets nobody in, and confirms nothing.
  const { token, challenge } = await comGoogle('sim');
  expect(token).toBeUndefined();
  expect(await comGoogle('perguntar')).toEqual(pergunta);
  agora += MEIO_MINUTO;
  const code = codigoTotp(secret, passoTotp(agora));
  expect((await c.telefone('novo.orvel').pedir('POST', '/login/2fa', { challenge, code })).estado).toBe(200);
  expect(await comGoogle('perguntar')).toHaveProperty('token');
  expect(await ligacoes()).toBe(1);

  // The answer to her yes was lost, and she has seen that it is not hers.
  expect(await comGoogle('nao')).toHaveProperty('token');
  expect(await ligacoes()).toBeUndefined();
});

test.each(['the welcome letter', 'the letter after a yes with Google'])(
  '%s asks whose the account is: a stranger leaves with the new password, not with the tap before it',
  async (qual) => {
    const nome = qual === 'the welcome letter' ? 'carta' : 'engano-dela';
    const email = `${nome}@teste.test`;
    const estranho = await c.pessoa(nome, 'atleta');
    if (nome !== 'carta') {
      const sim = { id_token: `google:${email}`, criada_por_mim: 'sim' };
      expect((await c.telefone('dona.orvel').pedir('POST', '/auth/google', sim)).corpo).toHaveProperty('token');
    }
    const carta = 'SELECT texto FROM emails WHERE para = ? ORDER BY id DESC';
    const { texto = '' } = (await c.servidor.db.first<{ texto: string }>(carta, [email])) ?? {};
    const pagina = `${c.servidor.api('x.orvel')}/email/${/email\/(\S+)$/.exec(texto)?.[1]}`;
    const responder = async (corpo: Record<string, string>) =>
      (await fetch(pagina, { method: 'POST', body: new URLSearchParams(corpo) })).text();
    const entra = async () => (await estranho.pedir('GET', '/me')).estado;

    expect(await (await fetch(pagina)).text()).toContain('Foste tu que criaste esta conta?');
    expect(await responder({ resposta: 'nao' })).toContain('palavra-passe nova');
    expect(await responder({ resposta: 'nao', nova: 'curta' })).toContain('pelo menos 6');
    expect(await responder({ resposta: 'sim' })).toContain('Email confirmado');
    expect(await entra()).toBe(200);
    expect(await responder({ resposta: 'nao', nova: 'só-minha' })).toContain('Palavra-passe guardada');
    expect(await entra()).toBe(401);
    const dona = c.telefone('dona.orvel');
    const entrar = async (password: string) => (await dona.pedir('POST', '/login', { email, password })).estado;
    expect([await entrar('treino123'), await entrar('só-minha')]).toEqual([422, 200]);
  },
);

test('whoever owns the address that a secretary mistyped gets no role of hers; nor does a stranger’s consent outlast the owner’s coming', async () => {
  const { db } = c.servidor;
  const comGoogle = async (quem: string) => {
    const dono = c.telefone(`${quem}-de-verdade.orvel`);
    const dele = { id_token: `google:${quem}@teste.test`, criada_por_mim: 'nao' };
    const { corpo } = await dono.pedir<Auth>('POST', '/auth/google', dele);
    return Object.assign(dono, { token: corpo.token, id: corpo.user.id });
  };
  const [jorge, engano] = [await c.daAmostra('jorge'), await c.pessoa('engano', 'administrativo')];
  const { codigo } = (await db.first<{ codigo: string }>('SELECT codigo FROM contas WHERE id = ?', [engano.id])) ?? {};
  const clube = (await jorge.pedir<{ geridas: { id: number }[] }>('GET', '/entidades')).corpo.geridas[0]?.id;
  const papeis = `/entidades/${clube}/documentos`;
  await jorge.pedir('POST', `/entidades/${clube}/administrativos`, { codigo });
  expect((await engano.pedir('GET', papeis)).estado).toBe(200);
  expect((await (await comGoogle('engano')).pedir('GET', papeis)).estado).toBe(403);

  const preparada = await c.pessoa('gabi', 'atleta');
  const atleta = `self-${preparada.id}`;
  const texto_id = (await db.first<{ id: number }>("SELECT id FROM textos_de_modulos WHERE modulo = 'escolar'"))?.id;
  const escola = `/consentimentos/${atleta}/escolar`;
  await preparada.push({
    atletas: [{ id: atleta, nome: 'Gabi', dataNascimento: '2000-01-01', user_id: preparada.id }],
  });
  const responder = async (quem: typeof preparada) =>
    (await quem.pedir('POST', escola, { decisao: 'aceite', texto_id })).estado;
  expect([await responder(preparada), await responder(preparada)]).toEqual([204, 409]);
  expect(await responder(await comGoogle('gabi')), 'she is asked anew').toBe(204);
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
