import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { abrirBase } from '@/platform/sqlite.node';

test.skipIf(process.platform === 'win32')('after Ctrl-C one file holds all records', async () => {
  const pasta = mkdtempSync(join(tmpdir(), 'main-'));
  const servidor = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    env: { ...process.env, PORT: '0', DADOS: pasta },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await once(servidor.stdout, 'data');
  const acabou = once(servidor, 'exit');
  // Two at the very same moment would arrive as one.
  const teimar = setInterval(() => servidor.kill('SIGINT'), 1);
  await acabou;
  clearInterval(teimar);
  renameSync(join(pasta, 'servidor.db'), join(pasta, 'outra.db'));
  const db = await abrirBase(join(pasta, 'outra.db'));
  expect(await db.all('SELECT nome FROM contas')).toContainEqual({ nome: 'Ana Figueiredo' });
  await db.close();
  rmSync(pasta, { recursive: true });
});
