// `npm test`: type check, lint, logic tests, then the tests of the running app.
// `npm test -- FILE …`: those test files and nothing else. What follows the files goes to their runner: `-g title`.
// `npm test -- --tudo`: all that has to pass before a change lands, as `.ci/run` asks for it.
import { existsSync } from 'node:fs';
import { relative } from 'node:path';
import { construirParaNavegador, encontrarChromium, instalar, RAIZ } from './comum.mjs';
import { juntos, passo, passoCurto, resumirNoFim, testes } from './passos.mjs';

const argumentos = process.argv.slice(2);
const tudo = argumentos[0] === '--tudo';
if (tudo) argumentos.shift();
const primeiraOpcao = argumentos.findIndex((a) => a.startsWith('-'));
const opcoes = primeiraOpcao < 0 ? [] : argumentos.splice(primeiraOpcao);
const ficheiros = argumentos.map((a) => relative(RAIZ, a).replaceAll('\\', '/'));
const emFalta = ficheiros.find((f) => !existsSync(f.replace(/:\d+$/, '')));
if (emFalta) {
  console.error(`There is no file or folder “${emFalta}”.`);
  process.exit(1);
}

/** Chromium without a window is only quicker: where it can't be installed, a whole one does. */
const instalarSemJanela = () => passo('Chromium without a window', 'node', ['scripts/semJanela.mjs'], { aoLado: true });

/** A step beside the browser tests, on what they leave of the processor. */
const discreto = (nome, comando, ...argumentos) => passo(nome, comando, argumentos, { aoLado: true, semPressa: true });

const prepararAndroid = async () =>
  (await discreto('Bundle for Android', 'node', 'scripts/pacote.mjs', '--construir')) &&
  (await discreto('Native project', 'expo', 'prebuild', '--platform', 'android', '--no-install', '--clean')) &&
  (await discreto('Native project, checked', 'tsx', 'scripts/android/conferirProjeto.ts'));

const provarAndroidETempestades = async () =>
  (await prepararAndroid()) &&
  (await testes('The app for Android, running', 'playwright', ['--config', 'e2e/android'], {
    aoLado: true,
    semPressa: true,
    ambiente: { TRABALHADORES: '2' },
  })) &&
  (await discreto('Storms', 'node', 'scripts/tempestades.mjs'));

async function verificar() {
  if (tudo) resumirNoFim();
  await passoCurto('Dependencies', instalar);
  await juntos(passo('Types', 'tsc', ['--noEmit', '-p', 'tsconfig.json']));
  await juntos(passo('Types (phone)', 'tsc', ['--noEmit', '-p', 'tsconfig.android.json']));
  await juntos(passo('Types (browser)', 'tsc', ['--noEmit', '-p', 'tsconfig.web.json']));
  await juntos(passo('Lint rules', 'biome', ['check', '--error-on-warnings']));
  await juntos(
    testes('Logic tests', 'vitest'),
    process.env.APP_DIR ? true : passo('App for the browser', 'node', ['scripts/construir.mjs'], { aoLado: true }),
    tudo && !existsSync('/usr/bin/chromium-headless-shell') ? instalarSemJanela() : true,
  );
  process.env.CHROMIUM = encontrarChromium({ semJanela: true });
  await juntos(testes('Tests of the running app', 'playwright', opcoes), tudo ? provarAndroidETempestades() : true);
}

async function soEstes() {
  await instalar();
  const daApp = ficheiros.filter((f) => /^e2e(\/|$)/.test(f));
  const daLogica = ficheiros.filter((f) => !daApp.includes(f));
  if (daLogica.length) await juntos(passo('Logic tests', 'vitest', ['run', ...daLogica, ...opcoes]));
  if (!daApp.length) return;
  process.env.CHROMIUM = encontrarChromium({ semJanela: true });
  if (!process.env.APP_DIR) construirParaNavegador();
  await juntos(passo('Tests of the running app', 'playwright', ['test', ...daApp, ...opcoes]));
}

if (ficheiros.length) await soEstes();
else await verificar();
