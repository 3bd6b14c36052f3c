// `npm run bench [-- name …]`: measures the figures that the app is held to, all of them or those of the named
// benchmarks, and ends with one table. An aim that is missed fails nothing; a benchmark that breaks does, at the end.
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { construirParaNavegador, correr, executar, instalar } from './comum.mjs';

const nomeDe = (ficheiro) => ficheiro.replace(/\.m?ts$/, '');
const todos = readdirSync('scripts/bench').filter((f) => /\.m?ts$/.test(f));
const pedidos = process.argv.slice(2);
const desconhecido = pedidos.find((nome) => !todos.map(nomeDe).includes(nome));
if (desconhecido) {
  console.error(`There is no benchmark “${desconhecido}”. There are: ${todos.map(nomeDe).join(', ')}.`);
  process.exit(1);
}
const escolhidos = pedidos.length ? todos.filter((f) => pedidos.includes(nomeDe(f))) : todos;

/** How long a benchmark may take: one whose app is gone, or doesn't answer, is ended then. */
const PRAZO_MIN = 15;

/** Runs a benchmark; gives the figures that it handed over, and whether it came to its end. */
function medir(ficheiro) {
  const pasta = mkdtempSync(join(tmpdir(), 'bench-'));
  const quadro = join(pasta, 'quadro');
  writeFileSync(quadro, '');
  const { status } = executar('tsx', ['--tsconfig', 'scripts/bench/tsconfig.json', `scripts/bench/${ficheiro}`], {
    ambiente: { QUADRO: quadro },
    timeout: PRAZO_MIN * 60_000,
  });
  const linhas = readFileSync(quadro, 'utf8').split('\n').filter(Boolean);
  rmSync(pasta, { recursive: true, force: true });
  return { nome: nomeDe(ficheiro), figuras: linhas.map((linha) => JSON.parse(linha)), acabou: status === 0 };
}

/** Figures and aims are compared as rounded, so that the table never seems to contradict itself. */
const arredondar = (valor) => Number((valor ?? Number.NaN).toFixed(Math.abs(valor) < 10 ? 2 : 0));

function linhaDe({ grupo, figura, valor, unidade, ate, desde }) {
  const medido = arredondar(valor);
  const linha = [`${grupo}: ${figura}`, `${medido} ${unidade}`];
  if (ate !== undefined) return [...linha, `at most ${arredondar(ate)}`, medido <= arredondar(ate) ? 'yes' : 'NO'];
  if (desde !== undefined)
    return [...linha, `at least ${arredondar(desde)}`, medido >= arredondar(desde) ? 'yes' : 'NO'];
  return [...linha, '', ''];
}

function mostrarQuadro(medicoes) {
  const linhas = medicoes.flatMap(({ nome, figuras, acabou }) => [
    [`— ${nome}`, '', '', acabou ? '' : 'DID NOT END'],
    ...figuras.map(linhaDe),
  ]);
  const todas = [['Figure', 'Measured', 'Aim', 'Met'], ...linhas];
  const largura = (coluna) => Math.max(...todas.map((linha) => linha[coluna].length));
  const larguras = [0, 1, 2].map(largura);
  console.log('');
  for (const [figura, medido, alvo, cumprido] of todas) {
    const partes = [figura.padEnd(larguras[0]), medido.padStart(larguras[1]), alvo.padEnd(larguras[2]), cumprido];
    console.log(partes.join('  ').trimEnd());
  }
}

await instalar();
construirParaNavegador();
if (escolhidos.includes('arranque.mts')) {
  rmSync('dist-android', { recursive: true, force: true });
  correr('expo', ['export', '--platform', 'android', '--output-dir', 'dist-android']);
}
const medicoes = escolhidos.map((ficheiro) => {
  console.log(`\n— ${nomeDe(ficheiro)}`);
  return medir(ficheiro);
});
mostrarQuadro(medicoes);
process.exit(medicoes.every(({ acabou }) => acabou) ? 0 : 1);
