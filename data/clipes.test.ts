import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { usarPasta } from '@/platform/sqlite.node';
import { telefone } from '@/platform/telefone.web';
import { clipesPorEnviar, guardarClipe, mudarClipe } from './clipes';
import { fechar, getDb } from './store/base';

const pasta = mkdtempSync(join(tmpdir(), 'clipes-'));
usarPasta(pasta);
afterAll(async () => {
  await fechar();
  rmSync(pasta, { recursive: true });
});

test('a full phone says at once that it keeps no new clip, and leaves those that it has as they were', async () => {
  const video = { uri: 'blob:1', nome: 'clipe.mp4', tipo: 'video/mp4', duracaoMs: 3000, bytes: 9 };
  telefone.videos = [video.uri];
  const clipe = await guardarClipe(video, { atletaId: 'ines', vista: 'frontal' });
  const db = await getDb();
  await db.exec("CREATE TRIGGER cheio BEFORE INSERT ON settings BEGIN SELECT RAISE(FAIL, 'disk is full'); END");
  await expect(guardarClipe(video, { atletaId: 'rita', vista: 'frontal' })).rejects.toThrow('não tem espaço');
  await expect(mudarClipe(clipe, { atletaId: 'rita' })).rejects.toThrow('não tem espaço');
  expect(await clipesPorEnviar()).toMatchObject([{ atletaId: 'ines' }]);
});
