/*
 * Interrupts `instalar` midway, using a copy of `comum.mjs` in a temporary folder and a fake `npm`
 * that comes first on the PATH. The signal is sent only after the fake has reported that it began,
 * so it can't arrive too early.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { cpSync, existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as esperar } from 'node:timers/promises';
import { expect, test } from 'vitest';

test.skipIf(process.platform === 'win32')(
  'an install that is given up ends npm too, and counts for nothing',
  async () => {
    const pasta = mkdtempSync(join(tmpdir(), 'instalar-'));
    cpSync('scripts/comum.mjs', join(pasta, 'scripts/comum.mjs'));
    mkdirSync(join(pasta, 'node_modules'));
    const marca = join(pasta, 'node_modules/.instalado');
    // The marker exists beforehand, so its absence at the end shows that it was removed.
    writeFileSync(marca, 'of an older lock file');
    writeFileSync(join(pasta, 'package-lock.json'), '{}');
    // Like the real one, this npm doesn't end by a first Ctrl-C.
    writeFileSync(join(pasta, 'npm'), '#!/bin/sh\ntrap "" INT\necho begun\nexec sleep 60\n', { mode: 0o755 });

    const comando = spawn(process.execPath, ['-e', "import('./scripts/comum.mjs').then((m) => m.instalar())"], {
      cwd: pasta,
      env: { ...process.env, PATH: `${pasta}:${process.env.PATH}` },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    await new Promise<void>((comecou) => {
      comando.stdout.on('data', (dito) => String(dito).includes('begun') && comecou());
    });
    // Its output closes only when npm has ended too.
    const fechou = once(comando, 'close').then(() => 'ended');
    comando.kill('SIGINT');
    // The fake would sleep for 60 seconds; if it outlived the signal, the 30-second timer would
    // win the race.
    expect(await Promise.race([fechou, esperar(30_000, 'npm goes on')])).toBe('ended');
    expect(existsSync(marca)).toBe(false);
    rmSync(pasta, { recursive: true });
  },
);
