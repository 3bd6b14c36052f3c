import { afterEach, expect, test } from 'vitest';
import { criarMundo, type Mundo } from './tempestade/mundo.apoio';

let mundo: Mundo;
afterEach(() => mundo.fechar());

type Acidente = 'recusado' | 'resposta perdida' | 'vazio' | undefined;

/** A coach's phone that hosts rooms over Bluetooth, and the server that they go to. */
async function anfitriao() {
  mundo = await criarMundo();
  const { relogio, servico } = mundo;
  const { responder } = servico;
  let acidente: (caminho: string) => Acidente | Promise<Acidente> = () => undefined;
  servico.responder = async (pedido) => {
    const sorte = await acidente(pedido.caminho);
    if (!sorte) return responder(pedido);
    if (sorte === 'vazio') return { estado: 200, corpo: {}, conta: null };
    if (sorte === 'resposta perdida') await responder(pedido);
    return { estado: 503, corpo: { message: 'Indisponível. '.repeat(40) }, conta: null };
  };
  const telefone = await mundo.telefone();
  const fazer = <T>(passos: (app: typeof telefone.app) => Promise<T>) =>
    relogio.fazer(telefone.processo, () => passos(telefone.app));
  const auth = await servico.entrar(await servico.registar('ana', 'treinador_gr'));
  const convidado = await servico.registar('rui', 'treinador');
  await fazer(({ login }) => login.comecarLogin(auth));
  await relogio.correr(10_000);

  const abrir = (mode: 'flash' | 'sala') =>
    fazer(async ({ store }) => {
      const params = { sync_mode: 'single_random', params: {}, ...(mode === 'flash' && { mode }) };
      const id = await store.abrirSalaOffline({ mode, params, participantes: [], hostDeviceId: 'comando' });
      await Promise.all(
        ['a', 'b', 'a'].map((d) => store.adicionarDeviceNaSalaOffline(id, d, d === 'b' ? convidado : null)),
      );
      return id;
    });
  const reagir = (roomLocalId: string, runLocalId: string | null, tempos: (number | null)[], id?: string) =>
    fazer(async ({ store }) => {
      for (const [i, ms] of tempos.entries()) {
        const reacao = { deviceId: 'b', sequence: runLocalId ? i + 1 : null, reactionTimeMs: ms, correct: ms !== null };
        await store.registarResultadoOffline({ id, roomLocalId, runLocalId, ...reacao });
      }
    });

  return {
    telefone,
    token: auth.token,
    convidado,
    fazer,
    abrir,
    reagir,
    async run(roomLocalId: string, tempos: (number | null)[], atletaId = 'rita') {
      const nova = { atletaId, stopType: 'targets', stopValue: 3, timeoutMs: null, difficultyLevel: null } as const;
      const id = await fazer(({ store }) => store.abrirRunOffline({ roomLocalId, ...nova }));
      await reagir(roomLocalId, id, tempos);
      return {
        fechar: () => fazer(({ store }) => store.fecharRunOffline(id, 5000)),
        descartar: () => fazer(({ store }) => store.descartarRunOffline(id)),
      };
    },
    /** Leaves the room, and lets the sync run that this starts come to its end. */
    async largar(sala: string) {
      await fazer(async ({ store }) => store.largarSalaOffline(sala));
      await relogio.correr(30_000);
    },
    sincronizar: () => fazer(({ sync }) => sync.runSync(auth.token)),
    contar: () => fazer(({ store }) => store.contarSalasOffline()),
    noServidor: async (coluna: string, tabela: string) =>
      (await servico.db.all<{ v: unknown }>(`SELECT ${coluna} AS v FROM ${tabela} ORDER BY id`)).map((l) => l.v),
    acidentes(novos: typeof acidente = () => undefined) {
      acidente = novos;
    },
  };
}

/** An accident that only the nth request meets whose address ends with `fim`. */
function ao(n: number, fim: string, sorte: () => Acidente | Promise<Acidente>) {
  let vistos = 0;
  return (caminho: string) => (caminho.endsWith(fim) && ++vistos === n ? sorte() : undefined);
}

test('a room stays on the phone while it is played, and goes up whole when the host leaves it', async () => {
  const a = await anfitriao();
  const sala = await a.abrir('sala');
  await a.reagir(sala, null, [300, 300], 'repetida');
  await a.sincronizar();
  expect(await a.noServidor('id', 'salas')).toEqual([]);

  await a.reagir(sala, null, [280]);
  a.acidentes(ao(1, '/finish', () => 'resposta perdida'));
  await a.largar(sala);
  expect(await a.noServidor('reaction_time_ms', 'reacoes')).toEqual([300, 280]);
  expect((await a.noServidor('user_id', 'participantes')).slice(1)).toEqual([null, a.convidado]);
  expect(await a.contar()).toEqual({ pendentes: 0, falhadas: 0 });
});

test('a killed app frees its room; runs that were abandoned or cut short reach the server nowhere', async () => {
  const a = await anfitriao();
  const sala = await a.abrir('flash');
  const inteira = await a.run(sala, [400, null, 500]);
  await inteira.fechar();
  await inteira.descartar();
  await (await a.run(sala, [1, 2])).descartar();
  await a.run(sala, [3]);
  await a.telefone.matar();
  await a.telefone.ligar();
  await mundo.relogio.correr(30_000);

  expect(await a.noServidor('reaction_time_ms', 'reacoes')).toEqual([400, null, 500]);
  expect(await a.noServidor('total_time_ms', 'flash_runs')).toEqual([5000]);
  const { runs } = await a.fazer(({ api }) => api.apiFlashRuns(a.token, 1));
  expect(runs).toMatchObject([{ presented: 3, misses: 1, avg_time_to_target_ms: 450 }]);
  const locais = await a.fazer(async ({ store }) => (await store.getDb()).all('SELECT 1 FROM offline_results'));
  expect(locais).toHaveLength(4);
});

test.each([
  [1, '/rooms', 'vazio'],
  [2, '/join', 'resposta perdida'],
  [2, '/runs', 'vazio'],
  [2, '/results', 'resposta perdida'],
  [4, '/results', 'recusado'],
  [1, '/finish', 'resposta perdida'],
  [2, '/finish', 'recusado'],
] as const)('a replay whose request %i to %s is %s goes on without doing anything twice', async (n, fim, sorte) => {
  const a = await anfitriao();
  const sala = await a.abrir('flash');
  await (await a.run(sala, [1, 2, 3])).fechar();
  await (await a.run(sala, [4, 5])).fechar();
  a.acidentes(ao(n, fim, () => sorte));
  await a.largar(sala);
  expect(await a.contar()).toEqual({ pendentes: 1, falhadas: 0 });

  await a.sincronizar();
  expect(await a.contar()).toEqual({ pendentes: 0, falhadas: 0 });
  expect(await a.noServidor('modo', 'salas')).toEqual(['flash']);
  expect(await a.noServidor('total_time_ms', 'flash_runs')).toEqual([5000, 5000]);
  expect(await a.noServidor('reaction_time_ms', 'reacoes')).toEqual([1, 2, 3, 4, 5]);
});

test('a room that keeps failing holds up no other, is given up after five attempts, and can be sent again', async () => {
  const a = await anfitriao();
  const [flash, reacao] = [await a.abrir('flash'), await a.abrir('sala')];
  await (await a.run(flash, [1])).fechar();
  await a.reagir(reacao, null, [202]);
  a.acidentes((caminho) => (caminho.endsWith('/runs') ? 'recusado' : undefined));
  await a.largar(flash);
  await a.largar(reacao);
  expect(await a.noServidor('reaction_time_ms', 'reacoes')).toEqual([202]);
  for (const _ of [3, 4]) await a.sincronizar();
  expect(await a.contar()).toEqual({ pendentes: 1, falhadas: 0 });
  await a.sincronizar();
  a.acidentes();
  await a.sincronizar();
  expect(await a.contar()).toEqual({ pendentes: 0, falhadas: 1 });
  expect(await a.fazer(({ store }) => store.ultimoErroDeReplay())).toHaveLength(300);

  await a.fazer(({ store }) => store.reporSalasFalhadas());
  await a.sincronizar();
  expect(await a.noServidor('reaction_time_ms', 'reacoes')).toEqual([202, 1]);
  expect(await a.fazer(({ store }) => store.ultimoErroDeReplay())).toBeNull();
});

test('a half-sent run whose athlete is deleted does not keep the others from the server', async () => {
  const a = await anfitriao();
  const { id } = await a.fazer(({ store }) => store.createAtleta({ nome: 'Rita', dataNascimento: '2012-03-04' }));
  const sala = await a.abrir('flash');
  await (await a.run(sala, [1, 2], id)).fechar();
  await (await a.run(sala, [3], 'outra')).fechar();
  a.acidentes(ao(2, '/results', () => 'recusado'));
  await a.largar(sala);
  await a.fazer(({ store }) => store.deleteAtleta(id));
  await a.sincronizar();
  expect(await a.noServidor('reaction_time_ms', 'reacoes')).toEqual([3]);
  expect(await a.contar()).toEqual({ pendentes: 0, falhadas: 0 });
});
