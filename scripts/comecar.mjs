// `npm start`: installs what is missing, builds the app for the browser and starts the development server.
import { construirParaNavegador, deixarACorrer, instalar, portaDaApp } from './comum.mjs';

const porta = await portaDaApp();
await instalar();
construirParaNavegador(process.env.APP_DIR);
const servidor = deixarACorrer(['--import', 'tsx', 'server/main.ts'], { PORT: String(porta) });
servidor.on('exit', (codigo) => process.exit(codigo ?? 0));
for (const sinal of ['SIGINT', 'SIGTERM']) process.on(sinal, () => servidor.kill(sinal));
