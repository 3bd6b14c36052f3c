import { expect, test, vi } from 'vitest';
import { criarRadioDeTeste } from '@/ble/radio.apoio';
import { criarMundo, type Mundo, sementes } from '@/data/sync/tempestade/mundo.apoio';
import { ESCOLHAS_INICIAIS } from '../sala/regras';
import { criarCanal } from './tempestade/canal.apoio';
import { criarClima } from './tempestade/clima.apoio';
import { type Cena, criarJogador, type Jogador } from './tempestade/jogador.apoio';
import { criarJogos } from './tempestade/jogos.apoio';
import { criarLivro } from './tempestade/livro.apoio';

/** Each way to play has to yield results in so many rooms: a storm in which nobody got to play proves nothing. */
const SALAS_COM_RESULTADOS = 4;
const MAXIMO_DE_SALAS = 90;

/**
 * Four phones play reaction rooms online, and both drills over Bluetooth, while links lose, delay and break, replies
 * vanish, apps restart, clocks are put right, and guests come and go. In calm air a Flash run ends by itself, and a host
 * without network ends her room. When all is quiet, every result that a queue took or a host recorded is on the server
 * exactly once, except those of runs that never ended, which are not there at all; and whoever has reacted in a room has
 * a result of their own.
 * A seed repeats its storm: `SEMENTES=7` runs that one, `SEMENTES=1-100` a long soak.
 */
async function tempestade(mundo: Mundo): Promise<string[]> {
  const { acaso, relogio, servico } = mundo;
  const ar = { vivo: true, desvio: 0 };
  const radio = criarRadioDeTeste({ aleatorio: acaso.numero, esperar: (ms, fazer) => relogio.em(ms, fazer, ar) });
  const cena: Cena = { ...mundo, radio, canal: criarCanal(mundo), livro: criarLivro(), sala: 0, calma: false };
  const doClube = await servico.registar('clube', 'treinador_gr');
  const jogadores: Jogador[] = [];
  for (const nome of ['ana', 'bia', 'rui', 'gil']) {
    jogadores.push(await criarJogador(nome, [await servico.registar(nome, 'treinador_gr'), doClube], cena));
  }
  const clima = criarClima(cena, jogadores);

  const porJogar = criarJogos(cena, clima, jogadores).flatMap((jogo) => Array(SALAS_COM_RESULTADOS).fill(jogo));
  while (porJogar.length > 0) {
    if (cena.sala === MAXIMO_DE_SALAS) return ['hardly any room yields a result'];
    for (const { fazer, app, contas, entrarNaConta } of jogadores) {
      if (!(await fazer(app.api.getAuth)) || acaso.sim(0.1)) await entrarNaConta(acaso.um(contas) ?? 0);
    }
    const [jogo, antes] = [acaso.um(porJogar), cena.livro.devidos()];
    await jogo();
    if (cena.livro.devidos() > antes) porJogar.splice(porJogar.indexOf(jogo), 1);
    await clima.passar(acaso.entre(0, acaso.sim(0.2) ? 20_000 : 1000));
  }

  clima.acalmarRede();
  await relogio.correr(600_000);
  for (const { fazer, app, contas, entrarNaConta } of jogadores) {
    for (const conta of contas) {
      await entrarNaConta(conta);
      await fazer(() => app.store.reporSalasFalhadas().then(app.sync.runSyncNow));
      // Results that wait in the queue leave only from an online room, and wait up to a minute between two tries.
      await fazer(() => app.sala.criar(ESCOLHAS_INICIAIS));
      await relogio.correr(90_000);
      await fazer(app.sala.sair);
    }
  }
  return cena.livro.provar(servico.db);
}

async function comSemente(semente: number) {
  const mundo = await criarMundo(semente);
  // The server draws its schedules with `Math.random`.
  vi.spyOn(Math, 'random').mockImplementation(mundo.acaso.numero);
  // The server and the transports tell here of an error that they caught.
  const erros = vi.spyOn(console, 'error');
  try {
    const faltas = [...(await tempestade(mundo)), ...erros.mock.calls.map(String)];
    return { faltas, reacoes: await mundo.servico.db.all('SELECT * FROM reacoes') };
  } finally {
    await mundo.fechar();
    vi.restoreAllMocks();
  }
}

test.each(sementes('1-4'))('storm %i leaves every result on the server once', async (semente) => {
  expect((await comSemente(semente)).faltas).toEqual([]);
});

test.skipIf(process.env.SEMENTES)('a seed repeats its storm, to the millisecond', async () => {
  expect(await comSemente(1)).toEqual(await comSemente(1));
});
