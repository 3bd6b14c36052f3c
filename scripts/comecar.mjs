// `npm start`: installs what is missing, builds the app for the browser and starts the development server.
import { construirParaNavegador, deixarACorrer, instalar } from './comum.mjs';

instalar();
construirParaNavegador(process.env.APP_DIR);
const servidor = deixarACorrer(['--import', 'tsx', 'server/main.ts']);
servidor.on('exit', (codigo) => process.exit(codigo ?? 0));
for (const sinal of ['SIGINT', 'SIGTERM']) process.on(sinal, () => servidor.kill(sinal));
