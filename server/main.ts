import { criarServidor } from './servidor';

const { PORT = '8080', APP_DIR = 'dist', DADOS = '.dados', BUNDLER } = process.env;

async function arrancar(): Promise<void> {
  const servidor = await criarServidor({
    porta: Number(PORT),
    app: APP_DIR,
    dados: DADOS,
    bundler: Number(BUNDLER) || undefined,
  });
  console.log(`The app opens at http://localhost:${servidor.porta}`);
  for (const sinal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(sinal, () => servidor.parar().then(() => process.exit(0)));
  }
}

arrancar().catch((erro) => {
  console.error(erro.code === 'EADDRINUSE' ? `Port ${PORT} is taken.` : erro);
  process.exit(1);
});
