// `npm test`: type check, lint, logic tests, then the tests of the running app.
// `npm test -- FILE …`: those test files and nothing else. What follows the files goes to their runner: `-g title`.
import { existsSync } from 'node:fs';
import { relative } from 'node:path';
import { binario, construirParaNavegador, correr, encontrarChromium, instalar, RAIZ } from './comum.mjs';

function passo(nome, comando, ...argumentos) {
  console.log(`\n— ${nome}`);
  correr(binario(comando), argumentos);
}

const logica = (...argumentos) => passo('Testes da lógica', 'vitest', 'run', ...argumentos);

function naApp(...argumentos) {
  process.env.CHROMIUM = encontrarChromium();
  if (!process.env.APP_DIR) construirParaNavegador();
  passo('Testes da app a correr', 'playwright', 'test', ...argumentos);
}

const argumentos = process.argv.slice(2);
const primeiraOpcao = argumentos.findIndex((a) => a.startsWith('-'));
const opcoes = primeiraOpcao < 0 ? [] : argumentos.splice(primeiraOpcao);
const ficheiros = argumentos.map((a) => relative(RAIZ, a).replaceAll('\\', '/'));
const emFalta = ficheiros.find((f) => !existsSync(f.replace(/:\d+$/, '')));
if (emFalta) {
  console.error(`Não há nenhum ficheiro nem pasta «${emFalta}».`);
  process.exit(1);
}

instalar();
if (ficheiros.length === 0) {
  passo('Tipos', 'tsc', '--noEmit', '-p', 'tsconfig.json');
  passo('Tipos (telemóvel)', 'tsc', '--noEmit', '-p', 'tsconfig.android.json');
  passo('Tipos (navegador)', 'tsc', '--noEmit', '-p', 'tsconfig.web.json');
  passo('Regras do código', 'biome', 'check', '--error-on-warnings');
  logica();
  naApp(...opcoes);
} else {
  const daApp = ficheiros.filter((f) => /^e2e(\/|$)/.test(f));
  const daLogica = ficheiros.filter((f) => !daApp.includes(f));
  if (daLogica.length) logica(...daLogica, ...opcoes);
  if (daApp.length) naApp(...daApp, ...opcoes);
}
