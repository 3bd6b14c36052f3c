/*
 * Mends a temporary copy of the installed Kotlin file, so node_modules stays as it is, then
 * overwrites that copy with a class that lacks the expected places and expects the refusal.
 */
import { copyFileSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { ORIENTACAO_DA_CAMARA, remendarCamara } from './remendarCamara';

test('the installed camera library is mended once, where it starts to listen; another version stops the build', () => {
  const pasta = mkdtempSync(join(tmpdir(), 'camara-'));
  onTestFinished(() => rmSync(pasta, { recursive: true }));
  const copia = join(pasta, 'OrientationManager.kt');
  copyFileSync(ORIENTACAO_DA_CAMARA, copia);

  remendarCamara(copia);
  remendarCamara(copia);
  // A second inserted call would stand on the line where the pattern wants when to follow, and the
  // match would fail.
  expect(readFileSync(copia, 'utf8')).toMatch(
    /fun setTargetOutputOrientation[^}]*stopOrientationUpdates\(\)\s+displayListener\.onDisplayChanged\(.*\)\s+when /,
  );

  writeFileSync(copia, 'class OrientationManager');
  expect(() => remendarCamara(copia)).toThrow('mudou');
});
