// `npm test`: type check, lint, logic tests, then the tests of the running app.
import { binario, construirParaNavegador, correr, encontrarChromium, instalar, portaLivre } from './comum.mjs';

instalar();
const passo = (nome, ...comando) => {
  console.log(`\n— ${nome}`);
  correr(binario(comando[0]), comando.slice(1));
};
passo('Tipos (telemóvel)', 'tsc', '--noEmit', '-p', 'tsconfig.json');
passo('Tipos (navegador)', 'tsc', '--noEmit', '-p', 'tsconfig.web.json');
passo('Regras do código', 'biome', 'check', '--error-on-warnings');
passo('Testes da lógica', 'vitest', 'run');
const chromium = encontrarChromium();
construirParaNavegador();
console.log('\n— Testes da app a correr');
correr(binario('playwright'), ['test', ...process.argv.slice(2)], {
  CHROMIUM: chromium,
  PORTA_DOS_TESTES: process.env.PORTA_DOS_TESTES ?? String(await portaLivre()),
});
