import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario } from './cenario';
import { codigoTotp, passoTotp } from './segredos';

let agora = Date.parse('2026-03-10T10:00:00Z');
let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario({ relogio: () => agora });
});
afterAll(() => c.servidor.parar());

const credenciais = (quem: string, password = 'treino123') => ({ email: `${quem}@teste.test`, password });

test('codes of an authenticator app are those of the standard', () => {
  // The secret "12345678901234567890" at 59 s, from the table of RFC 6238.
  expect(codigoTotp('GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ', passoTotp(59_000))).toBe('287082');
});

test('a second factor is asked for, and every code serves once', async () => {
  const ana = await c.pessoa('ana2fa', 'treinador_gr');
  const { secret } = (await ana.pedir('POST', '/2fa/enable')).corpo as { secret: string };
  const codigo = () => codigoTotp(secret, passoTotp(agora));
  expect((await ana.pedir('POST', '/2fa/confirm', { code: '000000' })).estado).toBe(422);
  const confirmado = await ana.pedir<{ recovery_codes: string[] }>('POST', '/2fa/confirm', { code: ` ${codigo()} ` });

  const outro = c.telefone();
  const entrar = async (code: string) => {
    const { challenge } = (await outro.pedir('POST', '/login', credenciais('ana2fa'))).corpo;
    return outro.pedir('POST', '/login/2fa', { challenge, code });
  };
  expect((await entrar(codigo())).estado).toBe(422);
  agora += 30_000;
  expect((await entrar(codigo())).corpo).toMatchObject({ user: { two_factor: true } });
  const recuperacao = confirmado.corpo.recovery_codes[3] as string;
  expect([(await entrar(recuperacao)).estado, (await entrar(recuperacao)).estado]).toEqual([200, 422]);
});

test('wrong passwords make the account wait, and only that one', async () => {
  const rui = await c.pessoa('rui', 'atleta');
  await c.pessoa('eva', 'atleta');
  const tentar = (quem: string, password?: string) => rui.pedir('POST', '/login', credenciais(quem, password));
  for (let i = 0; i < 5; i++) expect((await tentar('rui', 'errada')).estado).toBe(422);

  const certa = await tentar('rui');
  expect([certa.estado, certa.corpo.message]).toEqual([
    422,
    'Demasiadas tentativas. Tenta de novo daqui a 30 segundos.',
  ]);
  expect((await tentar('eva')).estado).toBe(200);
  agora += 30_000;
  expect((await tentar('rui')).estado).toBe(200);
});

test('a new password signs out the other phones, and only a dead token gives 401', async () => {
  const um = await c.pessoa('gil', 'atleta');
  const outro = c.telefone();
  await outro.registar('gil2@teste.test', 'atleta');
  await outro.entrar('gil@teste.test');

  expect((await um.pedir('POST', '/password', { atual: 'errada', nova: 'outra-coisa' })).estado).toBe(422);
  expect((await um.pedir('POST', '/password', { atual: 'treino123', nova: 'outra-coisa' })).estado).toBe(204);
  expect([(await um.pedir('GET', '/me')).estado, (await outro.pedir('GET', '/me')).estado]).toEqual([200, 401]);
});

test('a phone gets the notices of the account that is signed in on it', async () => {
  const um = await c.pessoa('ivo', 'atleta');
  const outro = await c.pessoa('lia', 'atleta');
  const donos = async () =>
    (await c.servidor.db.all<{ conta_id: number }>('SELECT conta_id FROM tokens_push')).map((t) => t.conta_id);
  await um.pedir('POST', '/push/token', { token: 'aparelho', platform: 'android' });
  await outro.pedir('POST', '/push/token', { token: 'aparelho', platform: 'android' });
  expect(await donos()).toEqual([outro.id]);
  await um.pedir('DELETE', '/push/token', { token: 'aparelho' });
  expect(await donos()).toEqual([outro.id]);
  await outro.pedir('POST', '/logout');
  expect(await donos()).toEqual([]);
});

test('a Google account that nobody knows is asked for its profile first', async () => {
  const novo = c.telefone();
  const pedido = { id_token: 'google:Nova@Teste.test' };
  expect((await novo.pedir('POST', '/auth/google', pedido)).corpo).toEqual({
    needs_profile: true,
    email: 'nova@teste.test',
  });
  const criada = await novo.pedir('POST', '/auth/google', {
    ...pedido,
    perfil: 'treinador',
    papel_pretendido: 'adjunto',
  });
  expect(criada.corpo).toMatchObject({
    user: { tipo: 'treinador', perfil: 'treinador', verificacao: { pedido: null } },
  });
  expect((await novo.pedir('POST', '/auth/google', pedido)).corpo).toHaveProperty('token');
});
