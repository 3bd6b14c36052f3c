// `npm run build:web [-- folder]`: builds the app for the browser.
import { construirParaNavegador, instalar } from './comum.mjs';

await instalar();
construirParaNavegador(process.argv[2]);
