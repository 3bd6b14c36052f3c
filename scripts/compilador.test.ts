/*
 * Runs the React compiler over the app's tracked source files and fails with a list of the
 * functions it reports as skipped. Git gives the paths, and a filter drops tests, tooling and the
 * deliberate exceptions. Each remaining file goes through Babel only for what the compiler logs;
 * the transformed code is thrown away.
 */
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import compilador from 'babel-plugin-react-compiler';
import { expect, test } from 'vitest';

const { transformSync } = createRequire(import.meta.url)('@babel/core');

/** These components read in a render what a gesture has written last, which the compiler can't follow. */
const DE_PROPOSITO = ['pose/telestracao/Palco.tsx', 'sessions/AVista.tsx'];

interface Acontecimento {
  kind: string;
  fnLoc?: { start: { line: number } };
  detail?: { reason?: string };
}

function porCompilar(ficheiro: string): string[] {
  const codigo = readFileSync(ficheiro, 'utf8');
  if (!/from '(react|@tanstack\/react-query|expo-router)'|^import .*use[A-Z]/m.test(codigo)) return [];
  const saltados: string[] = [];
  const logEvent = (_: string | null, { kind, fnLoc, detail }: Acontecimento) => {
    if (/Error|Skip/.test(kind)) saltados.push(`${ficheiro}:${fnLoc?.start.line}: ${detail?.reason ?? kind}`);
  };
  // With `panicThreshold: 'none'` the compiler leaves out what it can't compile instead of
  // throwing, so a skip shows in the log alone.
  transformSync(codigo, {
    filename: ficheiro,
    babelrc: false,
    configFile: false,
    parserOpts: { plugins: ['typescript', 'jsx'] },
    plugins: [[compilador, { panicThreshold: 'none', logger: { logEvent } }]],
  });
  return saltados;
}

test('the compiler takes every component: one that it skips is drawn anew each time, and nothing else says so', () => {
  const ficheiros = execFileSync('git', ['ls-files', '*.ts', '*.tsx'], { encoding: 'utf8' }).trim().split('\n');
  const daApp = ficheiros.filter(
    (f) => !/^(e2e|server|scripts)\/|\.(test|apoio|dados|textos)\.tsx?$/.test(f) && !DE_PROPOSITO.includes(f),
  );
  // Without this, a list left empty by a wrong filter would pass the next check.
  expect(daApp.length).toBeGreaterThan(500);
  expect(daApp.flatMap(porCompilar)).toEqual([]);
});
