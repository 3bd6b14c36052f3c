import { criarServidor } from './servidor';

const { PORT = '8080', APP_DIR = 'dist', DADOS = '.dados', BUNDLER } = process.env;

async function arrancar(): Promise<void> {
  const servidor = await criarServidor({
    porta: Number(PORT),
    app: APP_DIR,
    dados: DADOS,
    bundler: Number(BUNDLER) || undefined,
  });
  // Ctrl-C arrives twice, from the terminal and from the command that started this. The second must not end it before
  // its file is whole: another one in its place would be mixed with what is left beside it.
  let aParar = false;
  for (const sinal of ['SIGINT', 'SIGTERM'] as const) {
    process.on(sinal, () => {
      if (!aParar) void servidor.parar().then(() => process.exit(0));
      aParar = true;
    });
  }
  console.log(`The app opens at http://localhost:${servidor.porta}`);
}

arrancar().catch((erro) => {
  console.error(erro.code === 'EADDRINUSE' ? `Port ${PORT} is taken.` : erro);
  process.exit(1);
});
