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
while (expo.exitCode === null && !(await fetch(`http://127.0.0.1:${bundler}/status`).catch(() => null))) {
  await esperar(200);
}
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
