import { afterEach, expect, test } from 'vitest';
import { criarMundo, type Mundo } from './tempestade/mundo';

let mundo: Mundo | undefined;
afterEach(() => mundo?.fechar());

/** A coach's phone, and what the server does instead of answering: `null` lets it answer. */
async function telefoneDeTreinador() {
  mundo = await criarMundo();
  const { relogio, servico } = mundo;
  const { responder } = servico;
  let emVez: (pedido: string) => unknown = () => null;
  servico.responder = async (pedido) => {
    const corpo = await emVez(`${pedido.metodo} ${pedido.caminho}`);
    return corpo === null ? responder(pedido) : { estado: 200, corpo, conta: null };
  };
  const telefone = await mundo.telefone();
  const { processo, app } = telefone;
  const fazer = <T>(passos: () => Promise<T>) => relogio.fazer(processo, passos);
  const conta = await servico.registar('ana', 'treinador_gr');
  const auth = await servico.entrar(conta);
  await fazer(() => app.sessao.comecarSessao(auth));
  return {
    ...mundo,
    ...app,
    fazer,
    token: auth.token,
    emVezDoServidor(resposta: typeof emVez) {
      emVez = resposta;
    },
  };
}

const atleta = { nome: 'Rita', dataNascimento: '2012-03-04' };

test('an answer that is not the server’s own loses neither rows nor deletions nor teams', async () => {
  const { store, sync, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  await fazer(async () => {
    await store.createAtleta(atleta);
    await store.deleteMesociclo('m1');
    await store.criarEquipaLocal('Sub-15');
  });
  const porFazer = () =>
    fazer(async () => [
      (await store.getUnsynced()).listas.atletas.length,
      (await store.listDeletions()).length,
      (await store.equipasLocaisPorSincronizar()).length,
    ]);

  emVezDoServidor((pedido) => (pedido === 'POST /sync/push' ? {} : null));
  await expect(fazer(() => sync.runSync(token))).rejects.toThrow('Sem ligação');
  expect(await porFazer()).toEqual([1, 1, 1]);

  emVezDoServidor((pedido) => (pedido === 'POST /teams' ? {} : null));
  expect(await fazer(() => sync.runSync(token))).toMatchObject({ pushed: 1 });
  expect(await porFazer()).toEqual([0, 0, 1]);

  emVezDoServidor(() => null);
  await fazer(() => sync.runSync(token));
  expect(await porFazer()).toEqual([0, 0, 0]);
});

test('a run that is under way at the sign-out writes nothing more', async () => {
  const { store, sync, sessao, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  let sair: Promise<unknown> | undefined;
  emVezDoServidor((pedido) => {
    if (pedido === 'GET /sync/pull') sair = sessao.terminarSessao(async () => {});
    return null;
  });
  await expect(fazer(() => sync.runSync(token))).rejects.toThrow();
  await fazer(async () => sair);
  expect(await fazer(() => store.getSetting('lastPull'))).toBe('');
});

test('somebody else signs in at once, though a push of the former session hangs', async () => {
  const { store, sync, sessao, servico, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  await fazer(() => store.createAtleta(atleta));
  emVezDoServidor((pedido) => (pedido === 'POST /sync/push' ? new Promise(() => {}) : null));
  let parada: Promise<unknown> | undefined;
  await fazer(async () => {
    parada = sync.runSync(token).catch((erro) => erro);
  });
  const rui = await servico.entrar(await servico.registar('rui', 'treinador_gr'));

  const antes = Date.now();
  await fazer(() => sessao.comecarSessao(rui));
  expect(Date.now() - antes).toBeLessThan(5000);
  expect(await parada).toBeInstanceOf(Error);
  expect(await fazer(store.listAtletas)).toEqual([]);
});
