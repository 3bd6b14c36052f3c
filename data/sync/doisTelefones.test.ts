import { afterEach, expect, test } from 'vitest';
import type { MudancaDaSessao } from '@/data/store';
import { criarAcordo } from '@/server/acordo';
import { criarMundo, type Mundo } from './tempestade/mundo.apoio';

let mundo: Mundo;
afterEach(() => mundo.fechar());

/** Two phones of one coach. */
async function doisTelefones() {
  mundo = await criarMundo();
  const { relogio, servico } = mundo;
  const conta = await servico.registar('ana', 'treinador_gr');
  const ligar = async (nome: string) => {
    const { processo, app } = await mundo.telefone(nome);
    const fazer = <T>(passos: () => Promise<T>) => relogio.fazer(processo, passos);
    const auth = await servico.entrar(conta);
    await fazer(() => app.login.comecarLogin(auth));
    app.sync.setSyncRunner(null);
    return { ...app, fazer, sincronizar: () => fazer(() => app.sync.runSync(auth.token)) };
  };
  return [await ligar('um'), await ligar('dois')] as const;
}

/** Lets the phones find a server with our additions, or one that knows only what is agreed. */
function comAcrescentos(acrescentos: boolean): void {
  const { servico } = mundo;
  const { responder } = servico;
  const acordo = criarAcordo({ acrescentos, quebrou: () => {} });
  servico.responder = (pedido) => acordo.cumprir(pedido, responder);
}

/** What this step sends is kept, but its answer doesn't arrive. */
async function semResposta(passo: () => Promise<unknown>): Promise<void> {
  const { servico } = mundo;
  const { responder } = servico;
  servico.responder = (pedido) =>
    responder(pedido).then((feito) => (pedido.caminho === '/sync/push' ? { ...feito, estado: 503 } : feito));
  await expect(passo()).rejects.toThrow();
  servico.responder = responder;
}

const plantel = ['a', 'b', 'c'];
const nova = { planId: null, targetType: 'group', targetRef: null, date: '2026-01-05', status: 'planeada' } as const;

test.each<[string, MudancaDaSessao, MudancaDaSessao, object, object?]>([
  [
    'the first mark on each',
    { marcas: { a: 'falta' }, plantel },
    { marcas: { b: 'justificada' }, plantel },
    { presencas: ['c'], ausencias: { a: 'falta', b: 'justificada' } },
  ],
  [
    'one ends the training',
    { status: 'realizada', plantel },
    { marcas: { b: 'falta' }, plantel },
    { presencas: ['a', 'c'], ausencias: { b: 'falta' }, status: 'realizada' },
  ],
  [
    'one knows of a newcomer',
    { marcas: { a: 'falta' }, plantel },
    { marcas: { b: 'falta' }, plantel: [...plantel, 'd'] },
    { presencas: ['c', 'd'], ausencias: { a: 'falta', b: 'falta' } },
  ],
  [
    'both mark the same athlete by hand, and the later to arrive wins',
    { marcas: { a: 'falta' }, plantel },
    { marcas: { a: 'presente' } },
    { presencas: ['a', 'b', 'c'], ausencias: {} },
    { presencas: ['b', 'c'], ausencias: { a: 'falta' } },
  ],
])('marks of two phones without network stand together: %s', async (_, deUm, deDois, fica, aoContrario = fica) => {
  const [um, dois] = await doisTelefones();
  for (const [primeiro, segundo, esperado] of [
    [um, dois, fica],
    [dois, um, aoContrario],
  ] as const) {
    for (const perdida of [false, true]) {
      const { id } = await um.fazer(() => um.store.createSessionInstance({ ...nova, presencas: [] }));
      await um.sincronizar();
      await dois.sincronizar();
      await um.fazer(() => um.store.updateSessionInstance(id, deUm));
      await dois.fazer(() => dois.store.updateSessionInstance(id, deDois));
      if (perdida) await semResposta(primeiro.sincronizar);
      for (const { sincronizar } of [primeiro, segundo, primeiro, segundo]) await sincronizar();
      for (const { fazer, store } of [um, dois]) {
        const { presencas = [], ...lida } = (await fazer(() => store.getSessionInstance(id))) ?? {};
        expect({ ...lida, presencas: [...presencas].sort() }).toMatchObject(esperado);
      }
    }
  }
});

test('a mark that one phone has taken back stays away when the other marks somebody else', async () => {
  const [um, dois] = await doisTelefones();
  for (const perdida of [false, true]) {
    const { id } = await um.fazer(() => um.store.createSessionInstance({ ...nova, presencas: [] }));
    await um.fazer(() => um.store.updateSessionInstance(id, { marcas: { a: 'presente' } }));
    await um.sincronizar();
    await dois.sincronizar();
    await um.fazer(() => um.store.updateSessionInstance(id, { marcas: { a: null } }));
    await dois.fazer(() => dois.store.updateSessionInstance(id, { marcas: { b: 'presente' } }));
    if (perdida) await semResposta(um.sincronizar);
    for (const { sincronizar } of [um, dois, um]) await sincronizar();
    for (const { fazer, store } of [um, dois]) {
      expect(await fazer(() => store.getSessionInstance(id))).toMatchObject({ presencas: ['b'], ausencias: {} });
    }
  }
});

test('a new session whose answer was lost takes the marks of both phones', async () => {
  const [um, dois] = await doisTelefones();
  const { id } = await um.fazer(() => um.store.createSessionInstance({ ...nova, presencas: [] }));
  await semResposta(um.sincronizar);
  await dois.sincronizar();
  await dois.fazer(() => dois.store.updateSessionInstance(id, { marcas: { a: 'falta' }, plantel }));
  await dois.sincronizar();
  await um.fazer(() => um.store.updateSessionInstance(id, { marcas: { b: 'falta' }, plantel }));
  for (const { sincronizar } of [um, dois]) await sincronizar();
  for (const { fazer, store } of [um, dois]) {
    const lida = await fazer(() => store.getSessionInstance(id));
    expect(lida).toMatchObject({ presencas: ['c'], ausencias: { a: 'falta', b: 'falta' } });
  }
});

test('what is marked while a push is under way goes alone with the next one', async () => {
  const [um, dois] = await doisTelefones();
  const { id } = await um.fazer(() => um.store.createSessionInstance({ ...nova, presencas: [] }));
  const marcar = ({ fazer, store }: typeof um, marcas: Record<string, string>) =>
    fazer(() => store.updateSessionInstance(id, { marcas, plantel }));
  await um.sincronizar();
  await dois.sincronizar();
  await marcar(um, { a: 'falta' });
  const enviadas = await um.fazer(() => um.store.getUnsynced());
  await marcar(um, { b: 'falta' });
  await um.fazer(() => um.store.markSynced(enviadas, '2026-01-01T00:00:00.000Z'));
  const { mudancas } = await um.fazer(() => um.store.getUnsynced());
  expect(mudancas[id]).toEqual(['presencas', 'ausencias', 'plantel', 'presencas.b']);
});

test.each([false, true])(
  'a block whose ends two phones move past each other keeps the dates that came first; answer lost: %s',
  async (perdida) => {
    const [um, dois] = await doisTelefones();
    for (const [primeiro, segundo, datas] of [
      [um, dois, { inicio: '2026-08-01', fim: '2026-08-10' }],
      [dois, um, { inicio: '2026-08-20', fim: '2026-08-28' }],
    ] as const) {
      const bloco = { nome: 'Pré-época', inicio: '2026-08-01', fim: '2026-08-28', foco: '' };
      const { id } = await um.fazer(() => um.store.createMesociclo(bloco));
      for (const { sincronizar } of [um, dois]) await sincronizar();
      await um.fazer(() => um.store.updateMesociclo(id, { fim: '2026-08-10', nome: 'Início' }));
      await dois.fazer(() => dois.store.updateMesociclo(id, { inicio: '2026-08-20', foco: 'Força' }));
      await primeiro.sincronizar();
      if (perdida) await semResposta(segundo.sincronizar);
      for (const { sincronizar } of [segundo, primeiro]) await sincronizar();
      for (const { fazer, store } of [um, dois]) {
        const lido = (await fazer(store.listMesociclos)).find((um) => um.id === id);
        expect(lido).toMatchObject({ nome: 'Início', foco: 'Força', ...datas });
      }
      const recusados = ({ fazer, store }: typeof um) => fazer(store.tirarBlocosRecusados);
      expect([await recusados(primeiro), await recusados(segundo), await recusados(segundo)]).toEqual([
        [],
        ['Início'],
        [],
      ]);
    }
  },
);

const alvo = { targetType: 'group', targetRef: null } as const;
const novoPlano = { nome: 'P', escalao: 'Sub-13', fase: 'formacao', origin: 'manual', ...alvo } as const;
const item = {
  autonomo: false,
  sets: null,
  restSec: null,
  durationSec: null,
  notes: null,
  params: { paramsVersion: 1 },
};

test('a plan brings its shared exercise to the other phone, and names a session that was made without it', async () => {
  const [um, dois] = await doisTelefones();
  const { servico } = mundo;
  const { responder } = servico;
  const pedidos: string[] = [];
  let cortado = false;
  servico.responder = async (pedido) => {
    const daBiblioteca = pedido.caminho.startsWith('/library/');
    if (daBiblioteca) pedidos.push(pedido.caminho);
    return daBiblioteca && cortado ? { estado: 503, corpo: null, conta: null } : responder(pedido);
  };
  const exercicio = { id: 'partilhado', nome: 'Queda às cores', categoria: 'reflexos', fase: 'formacao' };
  await servico.db.run('INSERT INTO biblioteca (id, dados, mudou) VALUES (?, ?, ?)', [
    exercicio.id,
    JSON.stringify(exercicio),
    new Date().toISOString(),
  ]);
  await um.fazer(um.store.ensureGlobalLibrary);
  const plano = await um.fazer(() => um.store.createSessionPlan(novoPlano));
  await um.fazer(() =>
    um.store.replaceSessionPlanItems(plano.id, [
      { ...item, ordem: 1, exerciseId: exercicio.id },
      { ...item, ordem: 2, exerciseId: 'apagado' },
    ]),
  );
  await um.sincronizar();

  cortado = true;
  await dois.sincronizar();
  const sessao = await dois.fazer(() =>
    dois.store.createSessionInstanceFromPlan(plano.id, { ...alvo, date: '2026-01-05' }),
  );
  const itens = async ({ fazer, store }: typeof um) =>
    (await fazer(() => store.listSessionInstanceItems(sessao.id))).map((i) => [i.exerciseNome, i.exerciseCategoria]);
  const removido = ['Exercício removido', 'tecnica'];
  expect(await itens(dois)).toEqual([removido, removido]);

  cortado = false;
  await dois.sincronizar();
  await um.sincronizar();
  for (const telefone of [um, dois]) expect(await itens(telefone)).toEqual([['Queda às cores', 'reflexos'], removido]);

  // For the one that is gone for good, a run only asks whether there is anything new.
  pedidos.length = 0;
  await dois.sincronizar();
  expect(pedidos).toEqual(['/library/global/status']);
});

test.each([true, false])(
  'what leaves a plan on one phone leaves the other, with additions: %s',
  async (acrescentos) => {
    const [um, dois] = await doisTelefones();
    comAcrescentos(acrescentos);
    const { id } = await um.fazer(() => um.store.createSessionPlan(novoPlano));
    const itens = ({ fazer, store }: typeof um) => fazer(() => store.listSessionPlanItems(id));
    const guardar = (novos: Parameters<typeof um.store.replaceSessionPlanItems>[1]) =>
      um.fazer(() => um.store.replaceSessionPlanItems(id, novos));
    await guardar([1, 2, 3].map((ordem) => ({ ...item, ordem, exerciseId: 'base-for-1' })));
    for (const [mudar, ficam] of [
      [() => um.fazer(() => um.store.updateSessionPlan(id, { nome: 'Outro' })), 3],
      [async () => guardar((await itens(um)).slice(0, 2)), 2],
      [() => guardar([]), 0],
    ] as const) {
      for (const { sincronizar } of [um, dois]) await sincronizar();
      await mudar();
      await semResposta(um.sincronizar);
      for (const { sincronizar } of [um, dois]) await sincronizar();
      expect([await itens(um), await itens(dois)]).toMatchObject([{ length: ficam }, { length: ficam }]);
    }
  },
);

test('an exercise that is removed while its plan is going up stays away', async () => {
  const [{ fazer, store, sincronizar }] = await doisTelefones();
  comAcrescentos(false);
  const { id } = await fazer(() => store.createSessionPlan(novoPlano));
  const novos = [1, 2].map((ordem) => ({ ...item, ordem, exerciseId: 'base-for-1' }));
  await fazer(() => store.replaceSessionPlanItems(id, novos));
  const { servico } = mundo;
  const { responder } = servico;
  servico.responder = async (pedido) => {
    if (pedido.caminho === '/sync/push') {
      servico.responder = responder;
      await store.replaceSessionPlanItems(id, (await store.listSessionPlanItems(id)).slice(0, 1));
    }
    return responder(pedido);
  };
  for (const _ of [1, 2]) await sincronizar();
  expect(await fazer(() => store.listSessionPlanItems(id))).toHaveLength(1);
});

test.each([
  [true, 'without network'],
  [false, 'without network'],
  [true, 'and its answer lost'],
  [false, 'and its answer lost'],
])(
  'a plan renamed on one phone keeps what the other has changed in it: additions %s, %s',
  async (acrescentos, como) => {
    const [um, dois] = await doisTelefones();
    comAcrescentos(acrescentos);
    const { id } = await um.fazer(() => um.store.createSessionPlan(novoPlano));
    const novoItem = { ...item, exerciseId: 'base-for-1' };
    await um.fazer(() => um.store.replaceSessionPlanItems(id, [{ ...novoItem, ordem: 1 }]));
    for (const { sincronizar } of [um, dois]) await sincronizar();

    await dois.fazer(() => dois.store.updateSessionPlan(id, { nome: 'Outro' }));
    if (como !== 'without network') await semResposta(dois.sincronizar);
    const [antes] = await um.fazer(() => um.store.listSessionPlanItems(id));
    const mudados = [
      { ...antes, ...novoItem, ordem: 1, sets: 9 },
      { ...novoItem, ordem: 2 },
    ];
    await um.fazer(() => um.store.replaceSessionPlanItems(id, mudados));
    for (const { sincronizar } of [um, dois, um]) await sincronizar();
    for (const { fazer, store } of [um, dois]) {
      expect(await fazer(() => store.getSessionPlan(id))).toMatchObject({ nome: 'Outro' });
      expect(await fazer(() => store.listSessionPlanItems(id))).toMatchObject([{ sets: 9 }, { sets: null }]);
    }
  },
);
