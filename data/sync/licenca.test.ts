import { afterEach, expect, test } from 'vitest';
import type { ListasDoSync } from '@/data/tipos';
import { criarMundo, type Mundo } from './tempestade/mundo.apoio';

let mundo: Mundo | undefined;
afterEach(() => mundo?.fechar());

const REACAO = {
  drill: 'reacao',
  levelId: 't5',
  speed: 0,
  modo: 'livre',
  targetMode: 'temporizado',
  duracaoMs: 300,
  pontos: 300,
  acertos: 5,
  erros: 0,
  falsosPositivos: 0,
} as const;

/** A phone on which somebody typed an athlete, trained, and then signed up as one; and all that leaves it. */
async function telefoneDeAtleta() {
  mundo = await criarMundo();
  const { relogio, servico } = mundo;
  const saiu: string[] = [];
  const { responder } = servico;
  servico.responder = (pedido) => {
    const linhas = Object.entries((pedido.corpo ?? {}) as Partial<ListasDoSync>).flatMap(([lista, corpo]) =>
      Array.isArray(corpo) && corpo.length ? `${lista} ${corpo.map((linha) => linha.id)}` : [],
    );
    if (pedido.metodo !== 'GET') saiu.push([pedido.caminho, ...linhas].join(' '));
    return responder(pedido);
  };
  const telefone = await mundo.telefone();
  const { store, login, sync } = telefone.app;
  const fazer = <T>(passos: () => Promise<T>) => relogio.fazer(telefone.processo, passos);

  const conta = await servico.registar('vera', 'atleta');
  const antigo = await fazer(async () => {
    const atleta = await store.createAtleta({ nome: 'Vera', dataNascimento: '2000-02-03' });
    await store.saveResultado({ ...REACAO, atletaId: atleta.id, atletaNome: 'Vera' });
    const { id } = await store.iniciarRotina(atleta.id, 'saltos', 4);
    await store.concluirRotina(id);
    return atleta;
  });
  const auth = await servico.entrar(conta);
  await fazer(() => login.comecarLogin(auth));
  return {
    servico,
    store,
    conta,
    antigo,
    fazer,
    /** What a run sends. */
    async sincronizar() {
      saiu.length = 0;
      await fazer(() => sync.runSync(auth.token));
      return saiu;
    },
  };
}

test('nothing leaves an athlete’s phone before onboarding, and an adopted profile goes with its history', async () => {
  const { store, conta, antigo, fazer, sincronizar } = await telefoneDeAtleta();
  expect(await sincronizar()).toEqual([]);
  expect(await fazer(store.listUnclaimedProfiles)).toMatchObject([{ id: antigo.id, treinos: 1 }]);

  const dados = { nome: 'Vera', dataNascimento: '2000-02-03', userId: conta };
  await fazer(() => store.createSelfProfile(dados, { adopt: antigo.id }));
  expect(await sincronizar()).toEqual([
    expect.stringMatching(`^/sync/push atletas ${antigo.id} resultados `),
    '/me/proactive-workouts',
  ]);
});

test('of a child only the own record leaves the phone until the guardian consents', async () => {
  const { servico, store, conta, antigo, fazer, sincronizar } = await telefoneDeAtleta();
  const dados = { nome: 'Vera', dataNascimento: '2015-02-03', userId: conta };
  await fazer(() => store.createSelfProfile(dados, { adopt: antigo.id }));
  const perfil = `/sync/push atletas ${antigo.id}`;
  expect(await sincronizar()).toEqual([perfil]);
  expect(await fazer(store.isSyncPending)).toBe(true);

  await servico.db.run(
    `INSERT INTO consentimentos (conta, atleta, genero, email, estado, codigo, em)
     VALUES (?, ?, 'dados', 'mae@teste.test', 'aceite', 'CODIGO', '')`,
    [conta, antigo.id],
  );
  expect(await sincronizar()).toEqual([
    perfil,
    expect.stringMatching(`^${perfil} resultados `),
    '/me/proactive-workouts',
  ]);
  expect(await fazer(store.isSyncPending)).toBe(false);
});

test('once the server holds back a refused athlete of 16, only the own record leaves the phone until there is a yes', async () => {
  const { servico, store, conta, antigo, fazer, sincronizar } = await telefoneDeAtleta();
  const dados = { nome: 'Vera', dataNascimento: '2009-01-01', userId: conta };
  await fazer(() => store.createSelfProfile(dados, { adopt: antigo.id }));
  await sincronizar();
  await servico.db.run(
    `INSERT INTO consentimentos (conta, atleta, genero, email, estado, codigo, em)
     VALUES (?, ?, 'dados', 'mae@teste.test', 'recusado', 'CODIGO', '')`,
    [conta, antigo.id],
  );
  await fazer(() => store.saveResultado({ ...REACAO, atletaId: antigo.id, atletaNome: 'Vera' }));
  await sincronizar();
  expect(await fazer(store.isSyncPending)).toBe(true);
  expect((await sincronizar()).join()).not.toContain('resultados');

  await servico.db.run("UPDATE consentimentos SET estado = 'aceite'");
  expect((await sincronizar()).join()).toContain('resultados');
  expect(await fazer(store.isSyncPending)).toBe(false);
});
