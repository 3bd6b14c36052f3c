// `npm run bench [-- name …]`: prints the figures that the app is held to; without a name, all of them.
import { readdirSync, rmSync } from 'node:fs';
import { binario, construirParaNavegador, correr, instalar } from './comum.mjs';

instalar();
construirParaNavegador();
const todos = readdirSync('scripts/bench').filter((f) => /\.m?ts$/.test(f));
const pedidos = process.argv.slice(2);
const escolhidos = pedidos.length ? todos.filter((f) => pedidos.includes(f.replace(/\.m?ts$/, ''))) : todos;
if (escolhidos.includes('arranque.mts')) {
  rmSync('dist-android', { recursive: true, force: true });
  correr(binario('expo'), ['export', '--platform', 'android', '--output-dir', 'dist-android']);
}
for (const ficheiro of escolhidos) {
  console.log(`\n— ${ficheiro.replace(/\.m?ts$/, '')}`);
  correr(binario('tsx'), ['--tsconfig', 'scripts/bench/tsconfig.json', `scripts/bench/${ficheiro}`]);
}
