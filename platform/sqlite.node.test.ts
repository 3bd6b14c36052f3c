import { expect, test } from 'vitest';
import { abrirBase } from './sqlite.node';

test.each([true, {}, undefined])('%o can’t be bound: the statement fails and the process lives on', async (valor) => {
  const db = await abrirBase(':memory:');
  await expect(db.run('SELECT ?', [valor as never])).rejects.toThrow(TypeError);
  await expect(db.all('SELECT ?', [valor as never])).rejects.toThrow(TypeError);
  expect(await db.first('SELECT ? AS um', [1])).toEqual({ um: 1 });
});
