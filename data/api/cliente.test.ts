import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { comecarLogin } from '@/data/login';
import type { Auth, User } from '@/data/tipos';
import { clearAuth, getAuth, guardarConta, setAuth } from './auth';
import { ApiError, aoApagaremConta, apiCall, jaNaoExiste, recusouDeVez, req, setUnauthorizedHandler } from './cliente';
import { apiUploadPhoto } from './contas';
import { rota } from './pedidos';

const SEM_LIGACAO = 'Sem ligação ao servidor. Verifica a internet.';
const ana = { id: 1, nome: 'Ana', tipo: 'atleta' } as User;
const rui = { id: 2, nome: 'Rui', tipo: 'treinador' } as User;

let segredos: Map<string, string>;
const responder = vi.fn<(url: string, opcoes?: RequestInit) => Promise<Response>>();
const resposta = (status: number, texto: string) => Promise.resolve(new Response(texto || null, { status }));

beforeEach(() => {
  segredos = new Map();
  vi.stubGlobal('localStorage', {
    getItem: (k: string) => segredos.get(k) ?? null,
    setItem: (k: string, v: string) => segredos.set(k, v),
    removeItem: (k: string) => segredos.delete(k),
  });
  vi.stubGlobal('fetch', responder);
});
afterEach(() => {
  setUnauthorizedHandler(null);
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test.each([
  [204, '', { message: SEM_LIGACAO, status: undefined }],
  [200, ' ', { message: SEM_LIGACAO, status: undefined }],
  [200, '{"a":1}', { a: 1 }],
  [200, '<html>Wi-Fi</html>', { message: SEM_LIGACAO, status: undefined }],
  [422, '{"message":"Não."}', { message: 'Não.', status: 422, body: { message: 'Não.' } }],
  [500, '<html>', { message: 'Erro 500', status: 500, body: {} }],
  [401, '{}', { message: 'Sessão inválida ou expirada. Inicia sessão de novo.', status: undefined }],
  [401, '{"message":"Palavra-passe errada."}', { message: 'Palavra-passe errada.', status: 401 }],
])('a reply %i "%s" to a GET', async (status, texto, esperado) => {
  responder.mockImplementation(() => resposta(status, texto));
  expect(await req('/x').catch((erro) => erro)).toMatchObject(esperado);
});

test.each(['POST', 'PUT', 'PATCH', 'DELETE'] as const)('an empty 2xx to a %s is a success', async (metodo) => {
  responder.mockImplementation(() => resposta(204, ''));
  expect(await req('/x', metodo)).toEqual({});
});

test('only the server itself can say that a record is gone', async () => {
  const recusa = async (texto: string) => {
    responder.mockImplementation(() => resposta(404, texto));
    return req('/x').catch((erro) => erro);
  };
  expect(jaNaoExiste(await recusa('{"message":"Não existe."}'))).toBe(true);
  expect(jaNaoExiste(await recusa('<h1>Proxy</h1>'))).toBe(false);
});

test('only an answer of the service that would stay the same is a refusal for good', () => {
  const estados = [400, 403, 404, 422, 408, 425, 429, 500, 503, undefined];
  expect(estados.filter((s) => recusouDeVez(new ApiError('', s, {}, true)))).toEqual([400, 403, 404, 422]);
  expect(recusouDeVez(new ApiError('', 403, {}, false))).toBe(false);
  expect(recusouDeVez(new Error())).toBe(false);
});

test('a request that hangs ends as not delivered', async () => {
  vi.useFakeTimers();
  responder.mockImplementation(
    (_, opcoes) =>
      new Promise((_, falhar) => opcoes?.signal?.addEventListener('abort', () => falhar(new Error('aborted')))),
  );
  const pedido = apiCall('t')('/teams').catch((erro) => erro);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await pedido).toEqual(new ApiError(SEM_LIGACAO));
});

test('a reply whose body ends only because its time is up is not delivered', async () => {
  vi.useFakeTimers();
  responder.mockImplementation(async (_, opcoes) => {
    const corpo = new ReadableStream({ start: (c) => opcoes?.signal?.addEventListener('abort', () => c.close()) });
    return new Response(corpo);
  });
  const pedido = req('/sync/push', 'POST', {}, 't').catch((erro) => erro);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await pedido).toEqual(new ApiError(SEM_LIGACAO));
});

test.each([undefined, null, {}, 'Ana', { id: 1 }])('%j never takes the place of the account', async (user) => {
  await setAuth({ token: 't', user: ana });
  expect(await guardarConta('t', user as User)).toBe(false);
  await expect(comecarLogin({ token: 'outro', user } as Auth)).rejects.toThrow(SEM_LIGACAO);
  expect(await getAuth()).toEqual({ token: 't', user: ana });
});

test('the answer to an older session touches nobody who signed in since', async () => {
  const expirar = vi.fn();
  setUnauthorizedHandler(expirar);
  await setAuth({ token: 'antigo', user: ana });
  await setAuth({ token: 'novo', user: rui });
  responder.mockImplementation(() => resposta(401, '{}'));

  await expect(apiCall('antigo')('/me')).rejects.toThrow('Sessão inválida');
  expect(expirar).not.toHaveBeenCalled();
  expect(await guardarConta('antigo', ana)).toBe(false);
  expect(await clearAuth('antigo')).toBe(false);
  expect(await getAuth()).toEqual({ token: 'novo', user: rui });

  await expect(apiCall('novo')('/me')).rejects.toThrow('Sessão inválida');
  expect(expirar).toHaveBeenCalledWith('novo');
  await clearAuth();
  expect(await guardarConta('novo', rui)).toBe(false);
  expect(await getAuth()).toBeNull();
});

test.each([
  ['a plain refusal', 401, '{"message":"Sessão inválida ou expirada."}', 'expira'],
  ['the page of a Wi-Fi', 401, '<html>conta_eliminada: 1</html>', 'expira'],
  ['a server that means somebody else', 401, '{"conta_eliminada":99}', 'expira'],
  ['a server that names nobody', 401, '{"conta_eliminada":true}', 'expira'],
  ['a server that is down', 503, '{"conta_eliminada":1}', undefined],
  ['the word that this account was deleted', 401, '{"conta_eliminada":1}', 'apaga 1'],
])('after %s the phone does only what that means', async (_, estado, corpo, faz) => {
  const feito: string[] = [];
  setUnauthorizedHandler(() => feito.push('expira'));
  onTestFinished(aoApagaremConta((conta) => feito.push(`apaga ${conta}`)));
  await setAuth({ token: 't', user: ana });
  responder.mockImplementation(() => resposta(estado, corpo));
  await expect(apiCall('t')('/me')).rejects.toThrow();
  expect(feito).toEqual(faz ? [faz] : []);
});

test('an app that ends while it signs in never mixes two accounts', async () => {
  await setAuth({ token: 'antigo', user: ana });
  let escritas = 0;
  const { setItem } = localStorage;
  localStorage.setItem = (k, v) => {
    escritas += 1;
    if (escritas > 1) throw new Error('ended');
    setItem(k, v);
  };
  await expect(setAuth({ token: 'novo', user: rui })).rejects.toThrow('ended');
  expect(await getAuth()).toBeNull();
});

test('an upload sends the file under its own name and type', async () => {
  responder.mockImplementation((url) => resposta(200, url.startsWith('file:') ? 'bytes' : '{"ok":true}'));
  expect(await apiUploadPhoto('t', 'file:///cache/Cara.HEIC')).toEqual({ ok: true });
  const [url, { body, headers } = {}] = responder.mock.lastCall ?? [];
  expect(url).toMatch(/\/athlete\/photo$/);
  expect((body as FormData).get('photo')).toMatchObject({ name: 'Cara.HEIC', type: 'image/heic', size: 5 });
  expect(headers).toEqual({ Accept: 'application/json', Authorization: 'Bearer t' });
});

test('a parameter cannot leave its place in the path', () => {
  expect(rota`/atletas/${'../admin?x'}/notas`).toBe('/atletas/..%2Fadmin%3Fx/notas');
});
