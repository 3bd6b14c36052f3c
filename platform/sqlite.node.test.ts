/*
 * Each test opens its own in-memory database and checks what the Node binding adds: it refuses
 * values that can't be bound, and limits how long a call may wait for its own transaction.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { abrirBase } from './sqlite.node';

afterEach(() => void vi.useRealTimers());

test.each([true, {}, undefined])('%o can’t be bound: the statement fails and the process lives on', async (valor) => {
  const db = await abrirBase(':memory:');
  await expect(db.run('SELECT ?', [valor as never])).rejects.toMatchObject({ cause: expect.any(TypeError) });
  await expect(db.all('SELECT ?', [valor as never])).rejects.toMatchObject({ cause: expect.any(TypeError) });
  expect(await db.first('SELECT ? AS um', [1])).toEqual({ um: 1 });
});

test('a call that forgets its transaction’s handle fails after a while instead of waiting for itself', async () => {
  vi.useFakeTimers();
  const db = await abrirBase(':memory:');
  await db.exec('CREATE TABLE t (n INTEGER)');
  let acabou = false;
  const presa = db
    .transaction(async (tx) => {
      await tx.run('INSERT INTO t VALUES (1)');
      await db.run('INSERT INTO t VALUES (2)');
    })
    .catch((erro: Error) => erro.message)
    .finally(() => {
      acabou = true;
    });
  // Made outside the transaction, it just queues, with no time limit.
  const depois = db.run('INSERT INTO t VALUES (3)');

  await vi.advanceTimersByTimeAsync(4900);
  expect(acabou).toBe(false);
  // At 5100 ms the 5000 ms limit has passed: the 1 is rolled back, and the 2 throws on its turn
  // instead of running.
  await vi.advanceTimersByTimeAsync(200);
  expect(await presa).toContain('«tx»');
  await depois;
  expect(await db.all('SELECT n FROM t')).toEqual([{ n: 3 }]);
});

test('a call that its transaction doesn’t wait for has its turn afterwards', async () => {
  const db = await abrirBase(':memory:');
  await db.exec('CREATE TABLE t (n INTEGER)');
  let solta: Promise<unknown> | undefined;
  await db.transaction(async (tx) => {
    // Queued, not awaited: it counts after the 7 is in, so it adds 1; run at once it would add 0.
    solta = db.run('INSERT INTO t SELECT count(*) FROM t');
    await tx.run('INSERT INTO t VALUES (7)');
  });
  await solta;
  expect(await db.all('SELECT n FROM t')).toEqual([{ n: 7 }, { n: 1 }]);
});
