/*
 * Runs the offline queue together with the HTTP sender against a fake server and a fake clock, so
 * that minutes of waiting pass at once. `abrir` joins them, loads the store, enqueues one
 * operation per letter of `ids`, and hands back the logs of what was requested and what was
 * dropped. The tests then flush, move the clock and compare those logs, the store and
 * `nextFlushInMs`. The queue sets no timer of its own, so moving the clock sends nothing until
 * `flush` is called.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createHttpSender } from './createHttpSender';
import { memoryStorage, OfflineQueue, type QueueOptions } from './OfflineQueue';

// With the clock starting at 0, an expected instant such as `nextAttemptAt: 2000` is simply the
// backoff itself.
beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

/**
 * A bare number is a status with the body `{}`; the pair carries its own body, for a reply that
 * isn't the API's.
 */
type Resposta = number | 'sem rede' | 'calado' | [status: number, texto: string];

/** A queue with these operations, and a server that gives each of them the answer that `responder` names. */
async function abrir(
  ids: string,
  responder: (id: string) => Resposta,
  opcoes: QueueOptions = {},
  storage = memoryStorage(),
) {
  const pedidos: string[] = [];
  const largadas: string[] = [];
  const sender = createHttpSender({
    apiBaseUrl: 'api',
    authToken: 'token',
    request: async (url, { signal }) => {
      const id = url.slice('api/'.length);
      pedidos.push(id);
      const resposta = responder(id);
      if (resposta === 'sem rede') throw new TypeError('Failed to fetch');
      // This settles only through the abort signal, so a pass over it lasts until the sender gives
      // up.
      if (resposta === 'calado') return new Promise((_, falhar) => signal?.addEventListener('abort', falhar));
      const [status, texto] = Array.isArray(resposta) ? resposta : [resposta, '{}'];
      return { status, text: async () => texto };
    },
  });
  const fila = new OfflineQueue(storage, sender, {
    ...opcoes,
    // It stands after the spread, so `opcoes` can't replace the log.
    onDeadLetter: ({ id }, motivo) => largadas.push(`${id}: ${motivo}`),
  });
  await expect(fila.flush()).rejects.toThrow('chamar init() primeiro');
  await fila.init();
  // A repeated letter is a repeated id, which `enqueue` ignores: 'abbcd' queues a, b, c and d.
  for (const id of ids) await fila.enqueue({ id, endpoint: `/${id}`, method: 'POST' });
  return { fila, pedidos, largadas, storage };
}

test('a refusal drops its operation and the pass goes on; a failure ends it and holds everything back', async () => {
  const respostas: Record<string, Resposta> = { a: 422, c: 503 };
  const { fila, pedidos, largadas, storage } = await abrir('abbcd', (id) => respostas[id] ?? 200);
  // The first pass drops a, sends b and stops at c, leaving d untried. The second waits its turn,
  // then finds the gate at 2000 with the clock at 0, and sends nothing.
  const [primeiro, aoMesmoTempo] = await Promise.all([fila.flush(), fila.flush()]);
  expect(primeiro).toEqual({ sent: 1, failed: 1, dropped: 1, remaining: 2 });
  expect(aoMesmoTempo).toEqual({ sent: 0, failed: 0, dropped: 0, remaining: 2 });
  expect(largadas).toEqual(['a: HTTP 422']);
  expect(await storage.load()).toMatchObject([
    { id: 'c', attempts: 1, nextAttemptAt: 2000 },
    { id: 'd', attempts: 0 },
  ]);

  respostas.c = 200;
  vi.advanceTimersByTime(2000);
  await fila.flush();
  expect(pedidos.join('')).toBe('abccd');
  expect([await storage.load(), fila.nextFlushInMs]).toEqual([[], null]);
});

test.each<[Resposta, boolean, 'recusada' | 'desiste' | 'fica']>([
  [403, true, 'recusada'],
  [404, true, 'recusada'],
  [408, true, 'desiste'],
  [429, true, 'desiste'],
  [500, true, 'desiste'],
  [401, true, 'fica'],
  ['sem rede', true, 'fica'],
  ['calado', true, 'fica'],
  [[200, '<html>Wi-Fi</html>'], true, 'fica'],
  [[403, '<html>Proxy</html>'], true, 'fica'],
  ['sem rede', false, 'desiste'],
])('answered with %j again and again, keepUnreached %s: %s', async (resposta, keepUnreached, fim) => {
  const { fila, largadas } = await abrir('a', () => resposta, { keepUnreached });
  const esperas: number[] = [];
  while (fila.nextFlushInMs !== null && esperas.length < 20) {
    esperas.push(fila.nextFlushInMs / 1000);
    vi.advanceTimersByTime(fila.nextFlushInMs);
    // The clock has to move while `flush` is pending: awaiting it first would hang on the silent
    // server.
    await Promise.all([fila.flush(), resposta === 'calado' && vi.advanceTimersByTimeAsync(10_000)]);
  }
  // Waits are 1000 * 2 ** attempts: 2 to 32 s, then 64 cut to 60, and the eighth failure drops the
  // operation. Under 'fica' no attempt is counted, so the wait stays at 2 s until the loop's limit
  // of 20.
  expect({ esperas, largadas }).toEqual(
    {
      recusada: { esperas: [0], largadas: [`a: HTTP ${resposta}`] },
      desiste: { esperas: [0, 2, 4, 8, 16, 32, 60, 60], largadas: ['a: max attempts'] },
      fica: { esperas: [0, ...Array(19).fill(2)], largadas: [] },
    }[fim],
  );
});

test('after a 401 an overloaded server can use up no attempt: nothing more goes with that token', async () => {
  let resposta: Resposta = 401;
  const { fila, largadas } = await abrir('a', () => resposta, { keepUnreached: true });
  // Nine passes follow the 401, each past the longest backoff. Were their 503s counted, the eighth
  // would drop the operation.
  for (let i = 0; i < 10; i++) {
    await fila.flush();
    resposta = 503;
    vi.advanceTimersByTime(60_000);
  }
  expect([fila.size, largadas]).toEqual([1, []]);
});

test('an operation goes only with the token of its own user, also after the clock was set back', async () => {
  vi.setSystemTime(600_000);
  const { storage } = await abrir('a', () => 200, { userId: 1 });
  vi.setSystemTime(0);
  // User 2 goes first over the same store and must leave a alone. Operation a was due at 600000,
  // and `init` pulls that back to the present, or user 1 would send nothing at 0.
  for (const [userId, novas, enviadas] of [
    [2, 'b', ['b']],
    [1, '', ['a']],
  ] as const) {
    const { fila, pedidos } = await abrir(novas, () => 200, { userId }, storage);
    await fila.flush();
    expect(pedidos).toEqual(enviadas);
  }
});
