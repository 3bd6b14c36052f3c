// `npm run dev`: like `npm start`, but a change to the app shows at once on every open phone, and a change to the server
// starts it again.
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { basename, dirname } from 'node:path';
import { setTimeout as esperar } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { instalar, portaDaApp, portaLivre } from './comum.mjs';

const porta = await portaDaApp();
await instalar();

const bundler = await portaLivre();
const argumentos = ['node_modules/expo/bin/cli', 'start', '--localhost', '--port', String(bundler)];
const expo = spawn(process.execPath, argumentos, { stdio: ['ignore', 'pipe', 'inherit'] });
// What the bundler says before it answers is held back, and only shown if it ends: it names its own address, where no
// phone lives.
let antes = '';
const guardar = (texto) => {
  antes += texto;
};
expo.stdout.on('data', guardar);
expo.once('exit', () => process.stdout.write(antes));
const doBundler = (caminho) => fetch(new URL(caminho, `http://127.0.0.1:${bundler}`)).catch(() => null);
while (expo.exitCode === null && !(await doBundler('/status'))) await esperar(200);

// A phone that is opened before the first build stays white meanwhile.
console.log('Building the app, which takes a minute or two…');
const pagina = (await (await doBundler('/'))?.text()) ?? '';
for (const [, script] of pagina.matchAll(/<script[^>]* src="([^"]+)"/g)) await (await doBundler(script))?.arrayBuffer();
antes = '';
expo.stdout.off('data', guardar).pipe(process.stdout);

/** The files that the server has loaded, by their folders. */
const carregados = new Map();
let servidor;
let aRecomecar;
/** Whether the server was ended only to begin anew. */
let deNovo = false;

/**
 * Restarts the server when a file that it has loaded changes. It also loads the app's texts, but those reach the phones
 * through the bundler, and a restart would cut the phones off from it.
 */
function vigiar(ficheiro) {
  if (!ficheiro || ficheiro.includes('node_modules') || ficheiro.endsWith('.textos.ts')) return;
  const pasta = dirname(ficheiro);
  const vigiados = carregados.get(pasta) ?? new Set();
  vigiados.add(basename(ficheiro));
  if (carregados.has(pasta)) return;
  carregados.set(pasta, vigiados);
  watch(pasta, (_, nome) => {
    if (!vigiados.has(nome)) return;
    clearTimeout(aRecomecar);
    aRecomecar = setTimeout(recomecar, 200);
  });
}

const correServidor = () => servidor.exitCode === null && servidor.signalCode === null;

function recomecar() {
  console.log('The server has changed and starts again.');
  if (!correServidor()) return comecar();
  deNovo = true;
  servidor.kill();
}

function comecar() {
  deNovo = false;
  servidor = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    stdio: ['inherit', 'inherit', 'inherit', 'ipc'],
    // With `WATCH_REPORT_DEPENDENCIES` Node tells of each file that it loads, as it does for its own `--watch`.
    env: { ...process.env, PORT: String(porta), BUNDLER: String(bundler), WATCH_REPORT_DEPENDENCIES: '1' },
  });
  servidor.on('message', (dito) => {
    for (const url of dito['watch:import'] ?? []) if (url.startsWith('file:')) vigiar(fileURLToPath(url));
    for (const ficheiro of dito['watch:require'] ?? []) vigiar(ficheiro);
  });
  servidor.on('exit', (codigo) => {
    if (deNovo) comecar();
    else if (codigo) console.error('The server has failed, and starts again once one of its files changes.');
    else acabar();
  });
}

function acabar(codigo) {
  expo.kill();
  servidor.kill();
  process.exit(codigo ?? 0);
}

comecar();
expo.on('exit', acabar);
for (const sinal of ['SIGINT', 'SIGTERM']) process.on(sinal, () => (correServidor() ? servidor.kill(sinal) : acabar()));
