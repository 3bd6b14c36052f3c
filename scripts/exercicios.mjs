// `npm run exercicios [-- which … --folhas --pares --cegas]`: see `exercicios/ver.ts`.
import { correr, encontrarChromium, instalar } from './comum.mjs';

await instalar();
const argumentos = process.argv.slice(2);
const comFolhas = argumentos.some((a) => a === '--folhas' || a === '--cegas');
correr('tsx', ['--tsconfig', 'scripts/exercicios/tsconfig.json', 'scripts/exercicios/ver.ts', ...argumentos], {
  NODE_ENV: 'production',
  ...(comFolhas && { CHROMIUM: encontrarChromium() }),
});
