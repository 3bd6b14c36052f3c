// `npm run dev`: like `npm start`, but a change to the app shows at once on every open phone, and a change to the server
// starts it again.
import { spawn } from 'node:child_process';
import { setTimeout as esperar } from 'node:timers/promises';
import { deixarACorrer, instalar, portaDaApp, portaLivre } from './comum.mjs';

const porta = await portaDaApp();
instalar();

const bundler = await portaLivre();
const argumentos = ['node_modules/expo/bin/cli', 'start', '--localhost', '--port', String(bundler)];
const expo = spawn(process.execPath, argumentos, { stdio: ['ignore', 'pipe', 'inherit'] });
// Until it answers it only tells its own address, where no phone lives.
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

const servidor = deixarACorrer(['--watch', '--import', 'tsx', 'server/main.ts'], {
  PORT: String(porta),
  BUNDLER: String(bundler),
});
for (const processo of [expo, servidor]) {
  processo.on('exit', (codigo) => {
    expo.kill();
    servidor.kill();
    process.exit(codigo ?? 0);
  });
}
for (const sinal of ['SIGINT', 'SIGTERM']) process.on(sinal, () => servidor.kill(sinal));
