/*
 * Checks the search for Java with small shell scripts in a temporary folder, adding one
 * installation at a time and changing `JAVA_HOME` and `PATH` between the calls.
 */
import { mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { javaHomeErrado, procurarJavas } from './javas';

const PASTA = mkdtempSync(join(tmpdir(), 'javas-'));
afterAll(() => rmSync(PASTA, { recursive: true, force: true }));

/** A made-up Java that only tells its version. */
function instalar(versao: string, ...onde: string[]): string {
  const bin = join(PASTA, ...onde, 'bin');
  mkdirSync(bin, { recursive: true });
  for (const nome of ['java', 'javac']) {
    writeFileSync(join(bin, nome), `#!/bin/sh\necho 'openjdk version "${versao}"' >&2\n`, { mode: 0o755 });
  }
  return bin;
}

test.skipIf(process.platform === 'win32')('behind a Java that is too new, the right one is found', () => {
  const vinteCinco = instalar('25.0.3', 'estudio');
  // The link gives the same Java another name. It is met three times, through `JAVA_HOME` and
  // twice on the `PATH`, and must be listed once.
  symlinkSync(vinteCinco, join(PASTA, 'atalho'));
  vi.stubEnv('JAVA_HOME', join(PASTA, 'estudio'));
  vi.stubEnv('PATH', `${join(PASTA, 'atalho')}:${vinteCinco}`);
  const pastas = [join(PASTA, 'nenhuma'), join(PASTA, 'jvm')];
  const versoes = () => procurarJavas(pastas).map(({ versao }) => versao);
  expect(versoes()).toEqual(['25.0.3']);

  // `Home` lies four levels below `jvm`, the deepest that the search goes.
  instalar('17.0.13', 'jvm', 'adoptium-17', 'jdk-17.jdk', 'Contents', 'Home');
  expect(versoes()).toEqual(['25.0.3', '17.0.13']);
  // The `PATH` comes before the installed folders, so the search ends at 21 and never reaches 17.
  vi.stubEnv('PATH', `${vinteCinco}:${instalar('21.0.5', 'no-caminho')}`);
  expect(versoes()).toEqual(['25.0.3', '21.0.5']);
  expect(javaHomeErrado()).toBeUndefined();
  vi.stubEnv('JAVA_HOME', vinteCinco);
  expect(javaHomeErrado()).toBe(vinteCinco);
});
