// `npm run pacote [name …]`: runs the Android release bundle under Node, through the tour and the stories of
// `e2e/android/`. A name is a feature's folder, a stop, with a star the beginning of stops' names, or `historias`.
// `npm run pacote -- --construir`: only builds it, also as the phone's bytecode.
import { compilarParaAndroid, construirParaNode, correr, instalar } from './comum.mjs';

const padrao = (nome) => nome.replace(/[^\w*-]/g, '\\$&').replaceAll('*', '[\\w-]*');
const pedidos = process.argv.slice(2);
const soConstruir = pedidos[0] === '--construir';
const nomes = pedidos.map(padrao).join('|');
// A test's title is `folder/stop`, or `historias/name: what it shows`.
const filtro = nomes ? ['--grep', ` (${nomes})/|/(${nomes})(:|$)`] : [];

await instalar();
construirParaNode();
if (soConstruir) compilarParaAndroid();
else correr(process.execPath, ['node_modules/@playwright/test/cli.js', 'test', '--config', 'e2e/android', ...filtro]);
