/*
 * Starts one server through `cenario` for the whole file and checks it from outside, over HTTP and
 * a socket. The tests share that server and its state, so each uses phones of its own: conditions
 * and log lines are kept per phone name. `pedir` acts as a signed-up person's phone, `acao` sets
 * what that phone's network does, and `ver` fetches as a browser under a chosen host name.
 */
import { once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { get } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { cenario } from '../cenario.apoio';
import type { Condicoes } from './telefones';

let c: Awaited<ReturnType<typeof cenario>>;
let app: string;
beforeAll(async () => {
  app = await mkdtemp(join(tmpdir(), 'app-'));
  await writeFile(join(app, 'index.html'), '<html><head></head></html>');
  // The hexadecimal part of the name matters: the edition test expects this file to be cached as
  // immutable.
  await writeFile(join(app, 'entrada-0123456789abcdef0123.js'), 'x'.repeat(2000));
  c = await cenario({ app });
});
afterAll(async () => {
  // The server stops first, so nothing is still being served from the folder when it goes.
  await c.servidor.parar();
  await rm(app, { recursive: true });
});

const ver = (host: string, path: string) =>
  new Promise<{ estado?: number; tipo?: string; cache?: string; texto: string }>((pronto) => {
    const headers = { host, 'accept-encoding': 'identity' };
    get({ host: '127.0.0.1', port: c.servidor.porta, path, headers }, async (res) => {
      const partes = await res.toArray();
      const { 'content-type': tipo, 'cache-control': cache } = res.headers;
      pronto({ estado: res.statusCode, tipo, cache, texto: Buffer.concat(partes).toString() });
    });
  });

test('each phone has its own network', async () => {
  const um = await c.pessoa('um', 'atleta');
  const outro = await c.pessoa('outro', 'atleta');
  // Goes through `definir`, where whatever is left out returns to normal: each call replaces the
  // earlier conditions.
  const rede = (condicoes: Partial<Condicoes>) => c.acao('telefones/um.orvel', condicoes, 'PUT');
  const mudar = (nome: string) => um.pedir('PATCH', '/me', { nome });
  // Clears the conditions before reading; otherwise the reading itself would meet the failure
  // under test. What it returns is what the server really stored.
  const nome = async () => {
    await rede({});
    return (await um.pedir<{ user: { nome: string } }>('GET', '/me')).corpo.user.nome;
  };

  await rede({ semRede: true });
  await expect(mudar('sem rede')).rejects.toThrow();
  expect((await outro.pedir('GET', '/me')).estado).toBe(200);
  // The name is still the one from before, so the request without network changed nothing.
  expect(await nome()).toBe('um@teste.test');

  // The first failure that matches and isn't used up wins. The first PATCH meets `cortar`, whose
  // `vezes` drops to 0; the second falls through to `recusar` and gets 503; the third finds both
  // used up and passes.
  await rede({
    falhas: [
      { efeito: 'cortar', metodo: 'PATCH', vezes: 1 },
      { efeito: 'recusar', caminho: '/me', vezes: 1 },
    ],
  });
  await expect(mudar('cortado')).rejects.toThrow();
  expect((await mudar('recusado')).estado).toBe(503);
  expect((await mudar('aceite')).estado).toBe(200);
  expect(await nome()).toBe('aceite');

  // No `vezes`, so it would stay for good; the reset inside `nome` takes it away. The phone sees
  // an error although the change was applied.
  await rede({ falhas: [{ efeito: 'perder' }] });
  await expect(mudar('sem resposta')).rejects.toThrow();
  expect(await nome()).toBe('sem resposta');
});

test('the log keeps what a phone asked, without its secrets', async () => {
  const lia = await c.pessoa('lia', 'atleta');
  await lia.pedir('GET', '/nada?x=1');
  const registo = c.servidor.telefones.registo('lia.orvel');
  // `toEqual` also fixes the order and the number of lines. The query stays in the path because
  // only secrets are masked there.
  expect(registo.map((l) => [l.metodo, l.caminho, l.estado])).toEqual([
    ['POST', '/register', 200],
    ['GET', '/nada?x=1', 404],
  ]);
  expect(JSON.stringify(registo)).not.toMatch(new RegExp(`treino123|${lia.token}`));
});

test('a host name is a phone, with the app of its edition', async () => {
  const pagina = await ver('eva.brenn.localhost', '/qualquer/ecra');
  // The manifest is a JSON string inside a script, itself holding JSON, hence the two `JSON.parse`
  // below.
  const manifesto = /__MANIFESTO__ = (".*?")<\/script>/.exec(pagina.texto)?.[1] ?? '';
  expect(JSON.parse(JSON.parse(manifesto)).extra.produto).toBe('brenn_sulo');
  expect(pagina.cache).toBe('no-cache');
  expect(await ver('eva.brenn.localhost', '/entrada-0123456789abcdef0123.js')).toMatchObject({
    tipo: 'text/javascript; charset=utf-8',
    cache: expect.stringContaining('immutable'),
  });
  // A missing path with an extension is a 404, whereas `/qualquer/ecra` above got the page. The
  // encoded climb out of the folder also ends at the page.
  expect((await ver('eva.brenn.localhost', '/falta.js')).estado).toBe(404);
  expect((await ver('eva.brenn.localhost', '/..%2f..%2fetc/passwd')).texto).toContain('__MANIFESTO__');
  expect((await ver('longe.exemplo.test', '/')).estado).toBe(403);
});

test('a socket to an address that nobody can read costs only that socket', async () => {
  // `%ff` is no valid UTF-8, so decoding it fails. The request after it shows that the server is
  // still running.
  await once(new WebSocket(`ws://127.0.0.1:${c.servidor.porta}/_telefone/%ff/app/x`), 'close');
  expect((await ver('eva.brenn.localhost', '/')).estado).toBe(200);
});
