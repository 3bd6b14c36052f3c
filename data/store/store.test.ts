import { expect, test } from 'vitest';
import { createAtleta, getUnsynced, listAtletas, markSynced } from '.';

test('smoke', async () => {
  const a = await createAtleta({ nome: ' Ana ', dataNascimento: '2012-01-01' });
  const p = await getUnsynced();
  expect(p.listas.atletas).toHaveLength(1);
  await markSynced(p, 't');
  expect((await listAtletas())[0]).toEqual({ ...a, syncedAt: 't' });
});
