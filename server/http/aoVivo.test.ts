/*
 * Puts the real server in front of a small bundler and asks it for a page, a file and an upgraded
 * channel, as a phone would. The bundler repeats what reached it, so the replies show both what
 * the server passed on and what it changed.
 */
import { createServer, type IncomingMessage, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { expect, onTestFinished, test } from 'vitest';
import { criarServidor } from '../servidor';

/** A bundler that serves a page and a file, and accepts a channel. */
async function bundler(): Promise<number> {
  const http = createServer((req, res) => {
    const pagina = req.url === '/conta';
    res.writeHead(200, { 'Content-Type': pagina ? 'text/html' : 'text/javascript' });
    res.end(pagina ? '<html><head></head></html>' : `// ${req.url} ${req.headers.host}`);
  });
  // The requested path travels back as the status message of the 101 reply, where the test can
  // read it.
  http.on('upgrade', (req, canal) => canal.end(`HTTP/1.1 101 ${req.url}\r\nUpgrade: websocket\r\n\r\n`));
  await new Promise<void>((pronto) => http.listen(0, '127.0.0.1', pronto));
  onTestFinished(() => void http.close());
  return (http.address() as AddressInfo).port;
}

test('a phone gets the live build, with its manifest and the channel that tells changes', async () => {
  const porta = await bundler();
  const servidor = await criarServidor({ bundler: porta });
  onTestFinished(() => servidor.parar());
  const host = `ana.brenn.localhost:${servidor.porta}`;
  const pedir = (path: string, headers = {}) =>
    new Promise<IncomingMessage>((resolve, reject) => {
      const pedido = request({ host: '127.0.0.1', port: servidor.porta, path, headers: { host, ...headers } }, resolve);
      pedido.on('upgrade', resolve).on('error', reject).end();
    });

  const pagina = await pedir('/conta');
  // The bundler sends neither this header nor the text looked for below, so both must come from
  // the server.
  expect(pagina.headers['cross-origin-embedder-policy']).toBe('credentialless');
  expect(await text(pagina)).toContain('brenn_sulo');
  expect(await text(await pedir('/entry.bundle?dev=true'))).toBe(`// /entry.bundle?dev=true localhost:${porta}`);

  const canal = { connection: 'upgrade', upgrade: 'websocket' };
  expect((await pedir('/hot', { ...canal, origin: `http://${host}` })).statusMessage).toBe('/hot');
  // Only the origin differs from the request before, so the failure comes from that check.
  await expect(pedir('/hot', { ...canal, origin: 'http://outro.test' })).rejects.toThrow();
});
