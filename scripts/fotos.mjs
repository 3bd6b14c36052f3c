// `npm run fotos [name …]`: photographs the tour's screens and lays them on contact sheets in `.fotos/`.
import { construirParaNavegador, correr, encontrarChromium, instalar } from './comum.mjs';

await instalar();
if (!process.env.APP_DIR) construirParaNavegador();
correr('tsx', ['scripts/fotos/tirar.ts', ...process.argv.slice(2)], { CHROMIUM: encontrarChromium() });
