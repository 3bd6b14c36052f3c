/*
 * Runs `garantirModelo` on a temporary folder, with `data:` addresses for downloads that arrive
 * and port 1 of this computer for one that fails. The steps share that folder, so their order
 * matters.
 */
import { createHash } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { MODELO_DE_POSE } from '@/platform/camara.tipos';
import { garantirModelo } from './garantirModelo';

test('only the model with the right hash is kept, and once it is there no network is needed', async () => {
  const pasta = mkdtempSync(join(tmpdir(), 'modelo-'));
  onTestFinished(() => rmSync(pasta, { recursive: true }));
  const ficheiro = join(pasta, MODELO_DE_POSE);
  const sha256 = createHash('sha256').update('modelo').digest('hex');
  const de = (endereco: string) => garantirModelo(pasta, { endereco, sha256 });
  const SEM_REDE = 'http://127.0.0.1:1/modelo';

  await expect(de(SEM_REDE)).rejects.toThrow(/could not be downloaded.*Download http/s);
  await expect(de('data:,outro')).rejects.toThrow('not what was expected');
  expect(readdirSync(pasta)).toEqual([]);

  // A file cut short has another hash, so it is fetched again and overwritten. The last call then
  // passes on the stored hash alone, since its address would fail.
  writeFileSync(ficheiro, 'mod');
  await de('data:,modelo');
  expect(readFileSync(ficheiro, 'utf8')).toBe('modelo');
  await de(SEM_REDE);
});
