/*
 * Checks, on an in-memory database, that a transaction is all or nothing and that a call made
 * meanwhile waits its turn.
 */
import { expect, test } from 'vitest';
import { abrirBase } from './sqlite.node';

test('a failed transaction leaves nothing, and other callers wait for it', async () => {
  const db = await abrirBase(':memory:');
  await db.exec('CREATE TABLE t (id TEXT PRIMARY KEY, n INTEGER)');
  await db.run('INSERT INTO t VALUES (?, ?)', ['a', 1]);

  const falhada = db.transaction(async (tx) => {
    await tx.run('UPDATE t SET n = 2');
    // Holds the transaction open while the update below is already queued.
    await new Promise((r) => setTimeout(r, 5));
    await tx.run('INSERT INTO t VALUES (?, ?)', ['a', 3]);
  });
  const depois = db.run('UPDATE t SET n = n + 10');

  // The database's own English text stays out of the message, which a person may read.
  await expect(falhada).rejects.toMatchObject({ message: '', cause: { message: expect.stringContaining('UNIQUE') } });
  expect(await depois).toEqual({ changes: 1 });
  // 1 + 10: the 2 was rolled back, otherwise n would be 12.
  expect(await db.all('SELECT * FROM t')).toEqual([{ id: 'a', n: 11 }]);
  expect(await db.first('SELECT * FROM t WHERE id = ?', ['b'])).toBeNull();
});
