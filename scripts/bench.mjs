// `npm run bench [-- name …]`: prints the figures that the app is held to; without a name, all of them.
import { readdirSync, rmSync } from 'node:fs';
import { binario, construirParaNavegador, correr, instalar } from './comum.mjs';

const nomeDe = (ficheiro) => ficheiro.replace(/\.m?ts$/, '');
const todos = readdirSync('scripts/bench').filter((f) => /\.m?ts$/.test(f));
const pedidos = process.argv.slice(2);
const desconhecido = pedidos.find((nome) => !todos.map(nomeDe).includes(nome));
if (desconhecido) {
  console.error(`Não há a medição «${desconhecido}». Há: ${todos.map(nomeDe).join(', ')}.`);
  process.exit(1);
}
const escolhidos = pedidos.length ? todos.filter((f) => pedidos.includes(nomeDe(f))) : todos;

instalar();
construirParaNavegador();
if (escolhidos.includes('arranque.mts')) {
  rmSync('dist-android', { recursive: true, force: true });
  correr(binario('expo'), ['export', '--platform', 'android', '--output-dir', 'dist-android']);
}
for (const ficheiro of escolhidos) {
  console.log(`\n— ${nomeDe(ficheiro)}`);
  correr(binario('tsx'), ['--tsconfig', 'scripts/bench/tsconfig.json', `scripts/bench/${ficheiro}`]);
}
