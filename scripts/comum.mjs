import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const RAIZ = join(dirname(fileURLToPath(import.meta.url)), '..');
process.chdir(RAIZ);
Object.assign(process.env, { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1' });

const [maior = 0, menor = 0] = process.versions.node.split('.').map(Number);
if (maior < 20 || (maior === 20 && menor < 19)) {
  console.error(`This needs Node 20.19 or newer; this one is ${process.versions.node}.`);
  process.exit(1);
}

/** What each command of a package runs. */
const GUIOES = {
  biome: '@biomejs/biome/bin/biome',
  expo: 'expo/bin/cli',
  playwright: '@playwright/test/cli.js',
  tsc: 'typescript/bin/tsc',
  tsx: 'tsx/dist/cli.mjs',
  vitest: 'vitest/vitest.mjs',
};

/** The program and arguments that start a command as it stands: a shell would break paths at their spaces. */
export function semShell(comando, argumentos) {
  if (comando === 'node') return [process.execPath, argumentos];
  if (!Object.hasOwn(GUIOES, comando)) return [comando, argumentos];
  return [process.execPath, [join(RAIZ, 'node_modules', GUIOES[comando]), ...argumentos]];
}

/**
 * Runs a command to its end and tells how it went.
 * @param {string} comando
 * @param {string[]} argumentos
 * @param {import('node:child_process').SpawnSyncOptions & { ambiente?: Record<string, string | undefined> }} opcoes
 */
export function executar(comando, argumentos, { ambiente = {}, ...opcoes } = {}) {
  const resultado = spawnSync(...semShell(comando, argumentos), {
    stdio: 'inherit',
    env: { ...process.env, ...ambiente },
    ...opcoes,
  });
  if (resultado.error) console.error(resultado.error.message);
  return resultado;
}

/** Runs a command and ends this process with its code when it fails. */
export function correr(comando, argumentos, ambiente = {}) {
  const { status } = executar(comando, argumentos, { ambiente });
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs a command whose words matter only when it fails. */
function correrCalado(comando, argumentos) {
  const opcoes = { stdio: 'pipe', encoding: 'utf8', maxBuffer: 64 * 1024 * 1024 };
  const { status, stdout, stderr } = executar(comando, argumentos, opcoes);
  if (status === 0) return;
  console.error(`${stdout ?? ''}${stderr ?? ''}`);
  process.exit(status ?? 1);
}

/** Where the programs of these names may lie, from the first folder of the path to the last. */
export const noCaminho = (...nomes) =>
  nomes.flatMap((nome) => (process.env.PATH ?? '').split(delimiter).map((pasta) => join(pasta, nome)));

/** Starts a command of an installed package and leaves it running. */
export function deixarACorrer(argumentos, ambiente = {}) {
  return spawn(process.execPath, argumentos, { stdio: 'inherit', env: { ...process.env, ...ambiente } });
}

/** The port if it is free, else null; 0 finds a free one. */
export function portaLivre(porta = 0) {
  return new Promise((responder) => {
    const prova = createServer();
    prova.once('error', () => responder(null));
    prova.listen(porta, '127.0.0.1', () => {
      const { port } = prova.address();
      prova.close(() => responder(port));
    });
  });
}

/** The port on which the app opens. A taken one is told before anything is installed or built. */
export async function portaDaApp() {
  const porta = Number(process.env.PORT ?? 8080);
  if (await portaLivre(porta)) return porta;
  console.error(`Port ${porta} is taken. Close what uses it, or choose another: PORT=8090 npm start`);
  return process.exit(1);
}

const hash = (texto) => createHash('sha256').update(texto).digest('hex');

/** What ends a command: Ctrl-C, another process, and the closing of its terminal. */
const SINAIS_DE_FIM = ['SIGINT', 'SIGTERM', 'SIGHUP'];

/** Installs the packages when they are missing or the lock file has changed since. */
export async function instalar() {
  const marca = join('node_modules', '.instalado');
  const pedido = hash(readFileSync('package-lock.json'));
  if (existsSync(marca) && readFileSync(marca, 'utf8') === pedido) return;
  console.log('Installing the dependencies, which may take some minutes…');
  // Half an installation is none, also when the lock file is changed back.
  rmSync(marca, { force: true });
  // On Windows npm is a script that only a shell runs.
  const shell = process.platform === 'win32';
  /** Ends npm with this process: by itself it goes on until all packages are there. */
  const desistir = () => {
    if (shell) spawnSync('taskkill', ['/pid', String(npm.pid), '/t', '/f']);
    else npm.kill('SIGKILL');
    process.exit(1);
  };
  // Before npm starts: a Ctrl-C in between would end this process alone.
  for (const sinal of SINAIS_DE_FIM) process.on(sinal, desistir);
  const npm = spawn(shell ? 'npm ci' : 'npm', shell ? [] : ['ci'], { stdio: 'inherit', shell });
  const [codigo] = await once(npm, 'exit');
  for (const sinal of SINAIS_DE_FIM) process.off(sinal, desistir);
  if (codigo !== 0) process.exit(codigo ?? 1);
  writeFileSync(marca, pedido);
}

const FORA = new Set(['node_modules', 'android', 'ios', 'e2e', 'server', 'scripts', 'test-results']);

/** A fingerprint of everything that a build is made of. */
function fontes(pasta = '.') {
  return readdirSync(pasta, { withFileTypes: true })
    .filter(
      (f) =>
        !f.name.startsWith('.') && !f.name.startsWith('dist') && !FORA.has(f.name) && !/\.(test\.ts|md)$/.test(f.name),
    )
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .map((f) => {
      const caminho = join(pasta, f.name);
      if (f.isDirectory()) return fontes(caminho);
      const { mtimeMs, size } = statSync(caminho);
      return `${caminho}:${size}:${mtimeMs}`;
    })
    .join('\n');
}

/** Builds the app into `pasta`, unless it is there and nothing has changed since. */
function construir(pasta, paraQue, opcoes) {
  const marca = join(pasta, '.fontes');
  const agora = hash(fontes());
  if (existsSync(marca) && readFileSync(marca, 'utf8') === agora) return;
  console.log(`Building the app for ${paraQue}, which takes a minute or two…`);
  correrCalado('expo', ['export', ...opcoes, '--output-dir', pasta]);
  mkdirSync(pasta, { recursive: true });
  writeFileSync(marca, agora);
}

export const construirParaNavegador = (pasta = 'dist') => construir(pasta, 'the browser', ['--platform', 'web']);

/** The phone's release bundle as text, which Node can run, and from which its bytecode is made. */
export const construirParaNode = () =>
  construir('dist-pacote', 'Android', ['--platform', 'android', '--no-bytecode', '--no-minify', '--source-maps']);

const HERMESC = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' };

/** Compiles the bundle of `construirParaNode` into what runs on the phone, as the release build does. */
export function compilarParaAndroid() {
  const pasta = 'dist-pacote/_expo/static/js/android';
  const texto = readdirSync(pasta).find((f) => f.endsWith('.js'));
  const hermesc = join(RAIZ, 'node_modules', 'hermes-compiler', 'hermesc', HERMESC[process.platform] ?? HERMESC.linux);
  correrCalado(hermesc, ['-emit-binary', '-O', '-w', '-out', 'dist-pacote/pacote.hbc', join(pasta, texto)]);
}

/** Installs a package of Debian or Ubuntu, where that takes no password. */
export function instalarDoSistema(pacote) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log(`Installing the system's package ${pacote}…`);
  const ambiente = { DEBIAN_FRONTEND: 'noninteractive' };
  executar('apt-get', ['update'], { ambiente, stdio: 'ignore' });
  executar('apt-get', ['install', '-y', pacote], { ambiente, stdio: ['ignore', 'ignore', 'inherit'] });
}

/**
 * Finds a Chromium, else installs the system's package, else says what to do. With `semJanela` it prefers Debian's
 * without a window: the same engine, in which tests take a third less time.
 */
export function encontrarChromium({ semJanela = false } = {}) {
  const inteiros = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
  const nomes = semJanela ? ['chromium-headless-shell', ...inteiros] : inteiros;
  const procurar = () => {
    if (process.env.CHROMIUM && existsSync(process.env.CHROMIUM)) return process.env.CHROMIUM;
    const fixos = [
      '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
      '/Applications/Chromium.app/Contents/MacOS/Chromium',
      'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
    ];
    return [...noCaminho(...nomes), ...fixos].find(existsSync);
  };
  const achado = procurar();
  if (achado) return achado;
  instalarDoSistema('chromium');
  const instalado = procurar();
  if (instalado) return instalado;
  console.error(
    'The tests of the running app need Chromium. Install it (on Debian or Ubuntu: sudo apt-get install chromium)\n' +
      'or name one that is installed: CHROMIUM=/path/to/chromium npm test',
  );
  return process.exit(1);
}
