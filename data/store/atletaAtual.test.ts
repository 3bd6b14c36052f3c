/*
 * Follows whom the drills record for, on simulated phones that share one simulated server. Each
 * test gets a fresh `mundo` with its service, network and clock, and `telefone` wraps one phone of
 * it, so that steps given to `fazer` run as that phone's process. An account is registered on the
 * service before it signs in on a phone; `quemTreina` is then asked before and after the events
 * that may change its answer.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { criarMundo, type Mundo } from '@/data/sync/tempestade/mundo.apoio';

let mundo: Mundo;
beforeEach(async () => {
  mundo = await criarMundo();
});
afterEach(() => mundo.fechar());

const tomas = { nome: 'Tomás Nogueira', dataNascimento: '2000-03-04' };
/**
 * Serves both as a farewell with nothing to do and as a handler that swallows an error.
 */
const ninguem = async () => {};

async function telefone(nome: string) {
  const aparelho = await mundo.telefone(nome);
  const fazer = <T>(passos: () => Promise<T>) => mundo.relogio.fazer(aparelho.processo, passos);
  return {
    aparelho,
    fazer,
    async entrar(conta: number) {
      const auth = await mundo.servico.entrar(conta);
      await fazer(() => aparelho.app.login.comecarLogin(auth));
      return auth;
    },
    // No athlete at all and an answer whose id is null both come out as null.
    quem: async () => (await fazer(aparelho.app.store.quemTreina))?.id ?? null,
  };
}

const FINS = ['a sign-out', 'a sign-out from the lock', 'a sign-out on a full phone', 'an expired session'] as const;

test.each(FINS)('%s: the drills go on for the same athlete only if the session expired', async (fim) => {
  const { aparelho, fazer, entrar, quem } = await telefone('um');
  const { login, store } = aparelho.app;
  const deTomas = await entrar(await mundo.servico.registar('tomas', 'atleta'));
  const { id } = await fazer(() => store.createSelfProfile({ ...tomas, userId: deTomas.user.id }));
  const ana = await mundo.servico.registar('ana', 'treinador_gr');

  /** Ends the account's sign-in while a sync that had begun before is still ending. */
  async function acabar({ token, user }: typeof deTomas): Promise<void> {
    // An expiry has no farewell and no competing calls: the token alone ends the session.
    if (fim === 'an expired session') return fazer(() => login.expirarLogin(token));
    if (fim === 'a sign-out on a full phone') aparelho.cheio = 1;
    const sair = fim === 'a sign-out from the lock' ? login.terminarLoginNoBloqueio : login.terminarLogin;
    await fazer(async () => {
      // The sign-out is deliberately not awaited yet, so that the twenty calls fall between its
      // steps, as those of a sync still ending would. One more follows when it is done: a late
      // call must not bring the athlete back either.
      const saida = sair(ninguem);
      for (let i = 0; i < 20; i++) await store.ensureCurrentAtletaForAthlete(user.id).catch(ninguem);
      await saida;
      await store.ensureCurrentAtletaForAthlete(user.id).catch(ninguem);
    });
    // Once there is room again, the phone resumes as at a start, and must still have nobody
    // selected.
    if (!aparelho.cheio) return;
    aparelho.cheio = 0;
    await fazer(login.retomarLogin);
  }

  const expirou = fim === 'an expired session';
  expect(await quem()).toBe(id);
  await acabar(deTomas);
  expect(await quem()).toBe(expirou ? id : null);
  await entrar(deTomas.user.id);
  expect(await quem()).toBe(id);

  // Tomás is still signed in here, so the change of account alone has to drop his profile.
  const daAna = await entrar(ana);
  expect(await quem()).toBeNull();
  const rita = await fazer(() => store.createAtleta({ ...tomas, nome: 'Rita' }));
  await fazer(() => store.escolherAtletaAtual(rita.id));
  // A coach has no own profile to fall back on, so Rita comes back only if her selection outlived
  // the end of the session.
  await acabar(daAna);
  await entrar(ana);
  expect(await quem()).toBe(expirou ? rita.id : null);
});

const CORRIDA = {
  ...({ drill: 'reacao', levelId: 't5', speed: 0, modo: 'cronometrada', targetMode: 'temporizado' } as const),
  duracaoMs: 280,
  pontos: 300,
  acertos: 5,
  erros: 0,
  falsosPositivos: 0,
};

test('on a new phone an athlete’s run waits for the own profile, also without network; who has none records for nobody', async () => {
  const conta = await mundo.servico.registar('tomas', 'atleta');
  const antigo = await telefone('um');
  const { token } = await antigo.entrar(conta);
  const { sync, store } = antigo.aparelho.app;
  const { id } = await antigo.fazer(() => store.createSelfProfile({ ...tomas, userId: conta }));
  // Sends the profile to the server, from where the other phones can fetch it.
  await antigo.fazer(() => sync.runSync(token));

  // A second phone with network, an account that never made a profile, and a phone whose network
  // is cut after sign-in.
  for (const [nome, dono, perfil, semRede] of [
    ['dois', conta, id, false],
    ['tres', await mundo.servico.registar('eva', 'atleta'), undefined, false],
    ['quatro', conta, id, true],
  ] as const) {
    const { aparelho, fazer, entrar } = await telefone(nome);
    const { user } = await entrar(dono);
    const { store, sync } = aparelho.app;
    const antes = await fazer(store.quemTreina);
    expect(antes).toEqual({ id: null, nome: user.nome });
    mundo.rede.definir(aparelho.processo, { cortado: Number(semRede) });
    const feito = await fazer(() => store.guardarRun(antes, CORRIDA, ''));
    // Offline the run is accepted but has no result yet, hence the undefined athlete. For the
    // account without a profile nothing is accepted.
    expect([!!feito, feito?.resultado?.atletaId]).toEqual([!!perfil, semRede ? undefined : perfil]);
    const em = new Date().toISOString();

    // An hour passes before the sync, so a run that waited can be told from one dated only when it
    // was saved.
    await mundo.relogio.correr(3_600_000);
    mundo.rede.definir(aparelho.processo);
    await fazer(sync.runSyncNow);
    // The sync has to come first, as it brings the profile that the waiting run needs.
    await fazer(() => store.guardarAdiadas());
    expect((await fazer(store.quemTreina))?.id).toBe(perfil);
    const guardados = perfil ? await fazer(() => store.listResultadosByAtleta(perfil)) : [];
    // The run must count once and keep a time no later than `em`. On 'dois' it was stored at once,
    // so the later steps must not add a second.
    expect(guardados.filter(({ createdAt }) => createdAt <= em)).toHaveLength(perfil ? 1 : 0);
  }
});

test('the drills record for nobody whom the coach may only read', async () => {
  const { aparelho, fazer, entrar, quem } = await telefone('um');
  await entrar(await mundo.servico.registar('ana', 'treinador_gr'));
  const { store } = aparelho.app;
  const [rita, eva] = [
    await fazer(() => store.createAtleta({ ...tomas, nome: 'Rita' })),
    await fazer(() => store.createAtleta({ ...tomas, nome: 'Eva' })),
  ];
  await fazer(() => store.escolherAtletaAtual(rita.id));
  expect(await quem()).toBe(rita.id);
  // Rita stays the chosen athlete, but the setting lists her id as read-only: the drills then have
  // nobody, and only Eva is left to choose.
  await fazer(() => store.setSetting('pull_so_leitura', JSON.stringify([rita.id])));
  expect([await quem(), (await fazer(store.atletasARegistar)).map(({ id }) => id)]).toEqual([null, [eva.id]]);
});
