import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeEach, test } from 'vitest';
import { usarPasta } from '@/platform/sqlite.node';
import { fechar } from './base';
import { CASOS, telefoneNovo } from './casos.apoio';

const pasta = mkdtempSync(join(tmpdir(), 'store-'));
usarPasta(pasta);
afterAll(async () => {
  await fechar();
  rmSync(pasta, { recursive: true });
});
beforeEach(telefoneNovo);

for (const [nome, caso] of Object.entries(CASOS)) test(nome, caso);
