import { afterEach, expect, test } from 'vitest';
import { novoDiagrama, serializar } from '@/catalogue/diagrama';
import type { Assignment, Atleta, RespostaDoPull } from '@/data/tipos';
import { FAMILIAS } from '@/server/familias';
import { desfazerFusao, type Fusao } from '@/server/nucleo/apagarOuFundir';
import { criarMundo, type Mundo } from './tempestade/mundo.apoio';

let mundo: Mundo | undefined;
afterEach(() => mundo?.fechar());

const AVARIA = Symbol('the server fails');

/** A coach's phone, and what the server does instead of answering: `null` lets it answer. */
async function telefoneDeTreinador() {
  mundo = await criarMundo();
  const { relogio, servico } = mundo;
  const { responder } = servico;
  let emVez: (pedido: string) => unknown = () => null;
  servico.responder = async (pedido) => {
    const corpo = await emVez(`${pedido.metodo} ${pedido.caminho}`);
    if (corpo === AVARIA) return { estado: 503, corpo: {}, conta: null };
    return corpo === null ? responder(pedido) : { estado: 200, corpo, conta: null };
  };
  const conta = await servico.registar('ana', 'treinador_gr');
  const ligar = async (nome: string, de = conta) => {
    const { processo, app } = await (mundo as Mundo).telefone(nome);
    const fazer = <T>(passos: () => Promise<T>) => relogio.fazer(processo, passos);
    const auth = await servico.entrar(de);
    await fazer(() => app.login.comecarLogin(auth));
    // Only the runs that a test asks for: a change on the phone starts none.
    app.sync.setSyncRunner(null);
    return { ...app, fazer, token: auth.token };
  };
  return {
    ...mundo,
    conta,
    ...(await ligar('um')),
    outroTelefone: (de?: number) => ligar('dois', de),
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

test('a text that the server cuts costs its row nothing else, and reads the same on each phone', async () => {
  const um = await telefoneDeTreinador();
  const escrito = { fase: 'formacao', escalaoMin: 'Sub-13', escalaoMax: 'Sénior', duracaoMin: 10, intensidade: 3 };
  const exercicio = {
    ...escrito,
    nome: 'Saída',
    categoria: 'tecnica',
    material: '',
    descricao: `x${'🥅'.repeat(15_000)}`,
  };
  await um.fazer(() => um.store.createExercicio(exercicio));
  const dois = await um.outroTelefone();
  for (const { fazer, sync, store, token } of [um, dois]) {
    await fazer(() => sync.runSync(token));
    expect(await fazer(store.listExercicios)).toMatchObject([{ ...exercicio, descricao: `x${'🥅'.repeat(9999)}` }]);
  }
});

test('whoever sends everything again puts nothing back over what others wrote since', async () => {
  const um = await telefoneDeTreinador();
  const dois = await um.outroTelefone();
  const sincronizar = ({ fazer, sync, token }: typeof dois) => fazer(() => sync.runSync(token));
  const [ana, perdida] = await um.fazer(async () => [
    await um.store.createAtleta({ ...atleta, nome: 'Ana' }),
    await um.store.createAtleta(atleta),
  ]);
  await sincronizar(um);
  await sincronizar(dois);
  await dois.fazer(() => dois.store.updateAtleta(ana.id, { ...atleta, nome: 'Ana Maria' }));
  await sincronizar(dois);
  for (const tabela of ['linhas', 'vistas'])
    await um.servico.db.run(`DELETE FROM ${tabela} WHERE id = ?`, [perdida.id]);

  expect(await um.fazer(() => um.sync.reenviarTudo(um.token))).toEqual({ pushed: 2, pulled: 1 });
  await sincronizar(dois);
  for (const { fazer, store } of [um, dois]) {
    expect((await fazer(store.listAtletas)).map(({ nome }) => nome)).toEqual(['Ana Maria', 'Rita']);
  }
});

test.each([429, 503])('a deletion that meets a %i is sent again by the next run', async (estado) => {
  const { store, sync, servico, fazer, token, outroTelefone } = await telefoneDeTreinador();
  const { id } = await fazer(() => store.createAtleta(atleta));
  await fazer(() => sync.runSync(token));
  await fazer(() => store.deleteAtleta(id));

  const { responder } = servico;
  servico.responder = async (pedido) =>
    pedido.metodo === 'DELETE'
      ? { estado, corpo: { message: 'Tenta daqui a pouco.' }, conta: null }
      : responder(pedido);
  await fazer(() => sync.runSync(token));
  expect(await fazer(store.listDeletions)).toEqual([{ collection: 'atletas', id }]);

  servico.responder = responder;
  await fazer(() => sync.runSync(token));
  const outro = await outroTelefone();
  await outro.fazer(() => outro.sync.runSync(outro.token));
  expect([await fazer(store.listDeletions), await outro.fazer(outro.store.listAtletas)]).toEqual([[], []]);
});

test.each(['came', 'was lost'])('after a merge whose reply %s nothing names the earlier profile', async (resposta) => {
  const { store, sync, api, login, servico, fazer } = await telefoneDeTreinador();
  const { token, user } = await servico.entrar(await servico.registar('rita', 'atleta'));
  await fazer(() => login.comecarLogin({ token, user }));
  const adulta = { nome: 'Rita', dataNascimento: '2000-03-04' };
  const velho = await fazer(() => store.createAtleta(adulta));
  const eu = await fazer(() => store.createSelfProfile({ ...adulta, userId: user.id }));
  const medir = (valor: number) =>
    fazer(() => store.createMedicao({ atletaId: velho.id, tipo: 'altura', valor, medidoEm: '2026-01-01' }));
  await medir(160);
  await fazer(() => sync.runSync(token));
  await medir(161);
  await fazer(() => store.iniciarRotina(velho.id, 'r', 3));

  await fazer(() => store.anotarFusao(velho.id, eu.id));
  await fazer(() => api.apiMergeAtletas(token, velho.id, eu.id));
  if (resposta === 'came') await fazer(() => store.seguirFusao(velho.id, eu.id));
  expect(await fazer(() => sync.runSync(token))).toMatchObject({ pushed: 1 });
  expect(await fazer(() => store.rotinasPendentesKeys(eu.id))).toEqual(['r']);
  expect(await fazer(() => store.listMedicoes(eu.id))).toHaveLength(2);
  expect(await fazer(store.listAtletas)).toMatchObject([{ id: eu.id }]);
});

test('a merge taken back gives each phone both children again, also one that was away meanwhile', async () => {
  const um = await telefoneDeTreinador();
  const dois = await um.outroTelefone();
  const sincronizar = ({ fazer, sync, token }: typeof dois) => fazer(() => sync.runSync(token));
  const medir = ({ fazer, store }: typeof dois, { id: atletaId }: Atleta, valor: number) =>
    fazer(() => store.createMedicao({ atletaId, tipo: 'altura', valor, medidoEm: '2026-01-01' }));
  const [rita, gil] = [
    await um.fazer(() => um.store.createAtleta(atleta)),
    await um.fazer(() => um.store.createAtleta({ ...atleta, nome: 'Gil' })),
  ];
  const daSessao = {
    planId: 'p',
    targetType: 'athlete',
    targetRef: gil.id,
    date: '2026-01-01',
    status: 'planeada',
  } as const;
  const sessao = await um.fazer(() => um.store.createSessionInstance({ ...daSessao, presencas: [gil.id] }));
  await medir(um, gil, 150);
  await sincronizar(um);
  await sincronizar(dois);

  await um.fazer(() => um.api.apiMergeAtletas(um.token, gil.id, rita.id));
  await sincronizar(um);
  expect(await um.fazer(um.store.listAtletas)).toMatchObject([{ id: rita.id }]);
  await um.fazer(() => um.store.updateSessionInstance(sessao.id, { marcas: { outra: 'presente' } }));
  await medir(um, rita, 160);
  await sincronizar(um);
  await medir(dois, gil, 151);

  const { db } = um.servico;
  await db.transaction(async (tx) => {
    const [fusao] = await tx.all<Fusao>('SELECT * FROM fusoes_guardadas');
    await desfazerFusao({ db: tx, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas }, fusao as Fusao);
  });
  for (const telefone of [dois, um, dois]) await sincronizar(telefone);
  for (const { fazer, store } of [um, dois]) {
    const alturas = async ({ id }: Atleta) =>
      (await fazer(() => store.listMedicoes(id))).map(({ valor }) => valor).sort();
    expect((await fazer(store.listAtletas)).map(({ nome }) => nome)).toEqual(['Gil', 'Rita']);
    expect([await alturas(gil), await alturas(rita)]).toEqual([[150, 151], [160]]);
    const lida = await fazer(() => store.getSessionInstance(sessao.id));
    expect([lida?.targetRef, new Set(lida?.presencas)]).toEqual([gil.id, new Set([gil.id, 'outra'])]);
  }
});

test('a clip that waits goes along with a merged athlete, also on the phone that didn’t merge, and leaves with a deleted one', async () => {
  const um = await telefoneDeTreinador();
  const dois = await um.outroTelefone();
  const sincronizar = ({ fazer, sync, token }: typeof dois) => fazer(() => sync.runSync(token));
  const criar = (nome: string) => um.fazer(() => um.store.createAtleta({ ...atleta, nome }));
  const [rita, feita, outra] = [await criar('Rita'), await criar('Rita C.'), await criar('Lia')];
  const clipesDe = ({ fazer, store }: typeof dois) =>
    fazer(async () => Object.values(await store.getSettings('rascunho do clipe:')).map((texto) => JSON.parse(texto)));
  for (const telefone of [um, dois]) {
    await sincronizar(telefone);
    for (const { id } of [feita, outra]) {
      await telefone.fazer(() => telefone.store.guardarRascunho('clipe', `${id}:c1`, { id: 'c1', atletaId: id }));
    }
  }

  await um.fazer(() => um.api.apiMergeAtletas(um.token, feita.id, rita.id));
  await um.fazer(() => um.store.deleteAtleta(outra.id));
  for (const telefone of [um, dois]) {
    await sincronizar(telefone);
    expect(await clipesDe(telefone)).toEqual([{ id: 'c1', atletaId: rita.id }]);
    expect(await telefone.fazer(() => telefone.store.lerRascunho('clipe', `${rita.id}:c1`))).not.toBeNull();
  }
});

test('a run that is under way at the sign-out writes nothing more', async () => {
  const { store, sync, login, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  let sair: Promise<unknown> | undefined;
  emVezDoServidor((pedido) => {
    if (pedido === 'GET /sync/pull') sair = login.terminarLogin(async () => {});
    return null;
  });
  await expect(fazer(() => sync.runSync(token))).rejects.toThrow();
  await fazer(async () => sair);
  expect(await fazer(() => store.getSetting('lastPull'))).toBe('');
});

test('somebody else signs in at once, though a push of the former session hangs', async () => {
  const { store, sync, login, servico, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  await fazer(() => store.createAtleta(atleta));
  emVezDoServidor((pedido) => (pedido === 'POST /sync/push' ? new Promise(() => {}) : null));
  let parada: Promise<unknown> | undefined;
  await fazer(async () => {
    parada = sync.runSync(token).catch((erro) => erro);
  });
  const rui = await servico.entrar(await servico.registar('rui', 'treinador_gr'));

  const antes = Date.now();
  await fazer(() => login.comecarLogin(rui));
  expect(Date.now() - antes).toBeLessThan(5000);
  expect(await parada).toBeInstanceOf(Error);
  expect(await fazer(store.listAtletas)).toEqual([]);
});

test('a pull that left out a row edited meanwhile is asked for again', async () => {
  const { store, sync, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  const ver = () => fazer(async () => [(await store.listAtletas())[0]?.nome, await store.getSetting('lastPull')]);
  const { id } = await fazer(() => store.createAtleta(atleta));
  await fazer(() => sync.runSync(token));
  const [, antes] = await ver();

  const doServidor = {
    serverTime: '2030-01-01T00:00:00.000Z',
    atletas: [{ ...atleta, id, nome: 'De outro telefone' }],
  };
  emVezDoServidor(async (pedido) => {
    if (pedido !== 'GET /sync/pull') return null;
    await store.updateAtleta(id, { ...atleta, nome: 'Rita Reis' });
    return doServidor;
  });
  await fazer(() => sync.runSync(token));
  expect(await ver()).toEqual(['Rita Reis', antes]);

  emVezDoServidor((pedido) => (pedido === 'GET /sync/pull' ? doServidor : null));
  await fazer(() => sync.runSync(token));
  expect(await ver()).toEqual(['De outro telefone', doServidor.serverTime]);
});

test.each([
  ['coach', 'athlete'],
  ['athlete', 'coach'],
])('what the %s changes about an athlete takes back nothing that the %s has changed', async (quem) => {
  const dela = await telefoneDeTreinador();
  const { servico, conta, emVezDoServidor } = dela;
  const ines = await servico.registar('ines', 'atleta');
  const daInes = await dela.outroTelefone(ines);
  const perfil = { nome: 'Inês', dataNascimento: '2000-03-04', userId: ines };
  const { id } = await daInes.fazer(() => daInes.store.createSelfProfile(perfil));
  await servico.ligar(conta, ines);

  const sincronizar = ({ fazer, sync, token }: typeof daInes) => fazer(() => sync.runSync(token));
  const mudar = ({ fazer, store }: typeof daInes, dados: Parameters<typeof store.updateAtleta>[1]) =>
    fazer(() => store.updateAtleta(id, dados));
  await sincronizar(daInes);
  await sincronizar(dela);
  const [um, outro] = quem === 'coach' ? [dela, daInes] : [daInes, dela];
  const estado = async () => {
    for (const telefone of [um, outro, um]) await sincronizar(telefone);
    const [linha] = await servico.db.all<{ dados: string }>("SELECT dados FROM linhas WHERE tabela = 'atletas'");
    const noServidor = JSON.parse(linha?.dados ?? '');
    for (const { fazer, store } of [um, outro]) {
      const [{ syncedAt, ...atleta }] = (await fazer(store.listAtletas)) as [Atleta];
      expect(atleta).toEqual(noServidor);
    }
    return noServidor;
  };

  await mudar(um, { nome: 'Inês Reis' });
  await mudar(outro, { dataNascimento: '2009-03-04', posicao: 'def' });
  await sincronizar(outro);
  expect(await estado()).toMatchObject({ nome: 'Inês Reis', dataNascimento: '2009-03-04', posicao: 'def' });

  // The answer is lost. The name is corrected elsewhere before the row goes again, with a further change.
  const { responder } = servico;
  servico.responder = (pedido) =>
    responder(pedido).then((resposta) =>
      pedido.caminho === '/sync/push' ? { estado: 503, corpo: {}, conta: null } : resposta,
    );
  await mudar(um, { nome: 'Ines' });
  await expect(sincronizar(um)).rejects.toThrow();
  servico.responder = responder;
  await sincronizar(outro);
  await mudar(outro, { nome: 'Inês Carvalhal' });
  await sincronizar(outro);
  await mudar(um, { sexo: 'F' });
  expect(await estado()).toMatchObject({ nome: 'Inês Carvalhal', sexo: 'F' });

  // The row is changed again while it is on its way: the next push names that change alone, since the server has the
  // rest.
  await mudar(um, { nome: 'Inês R.' });
  emVezDoServidor(async (pedido) => {
    if (pedido === 'POST /sync/push') await um.store.updateAtleta(id, { posicao: 'ala' });
    return null;
  });
  await sincronizar(um);
  emVezDoServidor(() => null);
  await sincronizar(outro);
  await mudar(outro, { nome: 'Inês C.' });
  await sincronizar(outro);
  expect(await estado()).toMatchObject({ nome: 'Inês C.', posicao: 'ala', sexo: 'F' });
});

test('what two phones of a coach change in one session, plan or exercise stands side by side', async () => {
  const { correr, treino, ...um } = await comPlano();
  const dois = await um.outroTelefone();
  const sincronizar = ({ fazer, sync, token }: typeof dois) => fazer(() => sync.runSync(token));
  const planId = treino.sessionId;
  const escrito = { fase: 'formacao', escalaoMin: 'Sub-13', escalaoMax: 'Sénior', duracaoMin: 10, intensidade: 3 };
  const exercicio = { ...escrito, nome: 'Saída', categoria: 'tecnica', material: '', descricao: '' };
  const [sessao, { id: exercicioId }] = await um.fazer(async () => [
    await um.store.createSessionInstanceFromPlan(planId, { targetType: 'group', targetRef: null, date: '2026-01-05' }),
    await um.store.createExercicio(exercicio),
  ]);
  await correr();
  await sincronizar(dois);

  // The answer to the first phone's push is lost, and the second writes over what it brought.
  await um.fazer(() => um.store.updateExercicio(exercicioId, { descricao: 'Curta', material: 'Bolas' }));
  const { responder } = um.servico;
  um.servico.responder = (pedido) =>
    responder(pedido).then((feito) => (pedido.caminho === '/sync/push' ? { ...feito, estado: 503 } : feito));
  await expect(correr()).rejects.toThrow();
  um.servico.responder = responder;
  await sincronizar(dois);
  await dois.fazer(async () => {
    const [item] = await dois.store.listSessionInstanceItems(sessao.id);
    await dois.store.updateExercicio(exercicioId, { descricao: 'Comprida' });
    await dois.store.updateSessionInstance(sessao.id, { status: 'realizada' });
    await dois.store.updateSessionInstanceItemExec(item?.id ?? '', { done: 'sim', cargaKg: 7.5 });
    await dois.store.updateSessionPlan(planId, { nome: 'Força máxima' });
  });
  await sincronizar(dois);

  await um.fazer(async () => {
    const [item] = await um.store.listSessionInstanceItems(sessao.id);
    await um.store.updateExercicio(exercicioId, { duracaoMin: 12 });
    await um.store.updateSessionInstance(sessao.id, { marcas: { a: 'falta', b: 'falta' } });
    await um.store.updateSessionInstanceItemExec(item?.id ?? '', { notasExec: 'Bem' });
    await um.store.updateSessionPlan(planId, { fase: 'rendimento' });
  });
  for (const telefone of [um, dois, um]) await sincronizar(telefone);
  for (const { store, fazer } of [um, dois]) {
    const tidos = await fazer(async () => [
      await store.getExercicio(exercicioId),
      await store.getSessionInstance(sessao.id),
      (await store.listSessionInstanceItems(sessao.id))[0],
      await store.getSessionPlan(planId),
    ]);
    expect(tidos).toMatchObject([
      { descricao: 'Comprida', material: 'Bolas', duracaoMin: 12 },
      { status: 'realizada', ausencias: { a: 'falta', b: 'falta' } },
      { done: 'sim', cargaKg: 7.5, notasExec: 'Bem' },
      { nome: 'Força máxima', fase: 'rendimento' },
    ]);
  }
});

test('an athlete deleted on another phone leaves the screens and the drills', async () => {
  const { store, sync, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  const { id } = await fazer(() => store.createAtleta(atleta));
  await fazer(() => store.setSetting(store.CURRENT_ATLETA_KEY, id));
  await fazer(() => sync.runSync(token));
  const visto: string[][] = [];
  sync.aoReceber(() => void store.listAtletas().then((atletas) => visto.push(atletas.map((a) => a.nome))));
  const serverTime = '2030-01-01T00:00:00.000Z';
  const deletions = [{ collection: 'atletas', id }];
  emVezDoServidor((pedido) => (pedido === 'GET /sync/pull' ? { serverTime, deletions } : null));
  await fazer(() => sync.runSync(token));
  expect([visto, await fazer(() => store.getSetting(store.CURRENT_ATLETA_KEY))]).toEqual([[[]], '']);
});

test('a run asked for during another begins after it, and carries what was written meanwhile', async () => {
  const { store, sync, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  const pedidos: string[] = [];
  let segunda: Promise<unknown> | undefined;
  emVezDoServidor(async (pedido) => {
    pedidos.push(pedido);
    segunda ??= store.createAtleta(atleta).then(() => sync.runSync(token));
    return null;
  });
  expect(await fazer(() => sync.runSync(token))).toMatchObject({ pushed: 0 });
  expect(await fazer(async () => segunda)).toMatchObject({ pushed: 1 });
  const umaCorrida = ['POST /sync/push', 'GET /sync/pull', 'GET /catalogo/alteracoes'];
  expect(pedidos).toEqual([...umaCorrida, ...umaCorrida]);
});

test('an athlete taken back out of a team while the addition is under way doesn’t stay in it', async () => {
  const { store, sync, fazer, token, servico, emVezDoServidor } = await telefoneDeTreinador();
  const porFazer = () => fazer(async () => (await store.opsEquipaPorEnviar()).map((op) => op.op));
  const [equipa, id] = await fazer(async () => [
    await store.criarEquipaLocal('Sub-15'),
    (await store.createAtleta(atleta)).id,
  ]);
  const juntar = () => store.enfileirarOpEquipa({ op: 'addMember', teamRef: equipa, atletaId: id });
  const tirar = () => store.cancelarAddMembroPendente(equipa, id);
  expect([await fazer(juntar).then(() => fazer(tirar)), await porFazer()]).toEqual([true, []]);

  await fazer(juntar);
  const { responder } = servico;
  const adicoes: Parameters<typeof responder>[0][] = [];
  servico.responder = (pedido) => {
    if (pedido.caminho === '/teams/1/members') adicoes.push(pedido);
    return responder(pedido);
  };
  emVezDoServidor(async (pedido) => {
    if (pedido === 'POST /teams/1/members') await tirar();
    return null;
  });
  await fazer(() => sync.runSync(token));
  expect(await servico.db.all('SELECT atleta FROM membros')).toEqual([{ atleta: id }]);
  await fazer(() => sync.runSync(token));
  // The requests for the addition arrive once more, late: they add nobody.
  for (const adicao of adicoes) await responder(adicao);
  expect([await servico.db.all('SELECT atleta FROM membros'), await porFazer()]).toEqual([[], []]);
});

test('built-in plans that a second phone gets late don’t undo what the first made of them', async () => {
  const um = await telefoneDeTreinador();
  const dois = await um.outroTelefone();
  const sincronizar = ({ sync, fazer, token }: typeof dois) => fazer(() => sync.runSync(token));
  await sincronizar(um);
  await sincronizar(dois);
  await um.fazer(async () => {
    await um.store.seedSessionPlansIfNeeded();
    const [plano] = await um.store.listSessionPlans();
    if (plano) await um.store.updateSessionPlan(plano.id, { ...plano, nome: 'O meu' });
  });
  await sincronizar(um);
  expect(await um.servico.db.all("SELECT id FROM linhas WHERE tabela = 'session_plans'")).toHaveLength(2);

  await dois.fazer(dois.store.seedSessionPlansIfNeeded);
  for (const telefone of [dois, um, dois]) await sincronizar(telefone);
  for (const { fazer, store } of [um, dois]) {
    expect((await fazer(store.listSessionPlans)).map((plano) => plano.nome)).toEqual(['Base 2', 'O meu']);
  }
});

test('what a pull brought is told before the catalogue is asked for', async () => {
  const { sync, fazer, token, emVezDoServidor, outroTelefone } = await telefoneDeTreinador();
  await fazer(() => sync.runSync(token));
  const dois = await outroTelefone();
  await dois.fazer(() => dois.store.createAtleta(atleta).then(() => dois.sync.runSync(dois.token)));
  const passos: string[] = [];
  sync.aoReceber(() => passos.push('avisou'));
  emVezDoServidor((pedido) => passos.push(pedido) && null);
  await fazer(() => sync.runSync(token));
  expect(passos).toEqual(['POST /sync/push', 'GET /sync/pull', 'avisou', 'GET /catalogo/alteracoes']);
});

test.each(["estado = 'terminada'", 'so_leitura = 1'])(
  'a queued training outlives a failing server, but not a link with %s',
  async (fim) => {
    const { store, sync, fazer, token, conta, servico, emVezDoServidor, outroTelefone } = await telefoneDeTreinador();
    const rita = await servico.registar('rita', 'atleta');
    const dela = await outroTelefone(rita);
    const perfil = await dela.fazer(() =>
      dela.store.createSelfProfile({ nome: 'Rita', dataNascimento: '1999-03-04', userId: rita }),
    );
    await dela.fazer(() => dela.sync.runSync(dela.token));
    await servico.ligar(conta, rita);
    const correr = () => fazer(() => sync.runSync(token).then(() => store.atribuicoesPorEnviar()));
    await correr();
    await fazer(() => store.enfileirarAtribuicao({ atletaId: perfil.id, title: 'Força' }));
    emVezDoServidor((pedido) => (pedido === 'POST /assignments' ? AVARIA : null));
    expect(await correr()).toHaveLength(1);
    emVezDoServidor(() => null);
    await servico.db.run(`UPDATE ligacoes SET ${fim}`);
    const retirado = await fazer(() => store.enfileirarAtribuicao({ atletaId: perfil.id, title: 'Retirado' }));
    await fazer(async () => store.tentarAtribuicao(retirado, await store.getDb()));
    await fazer(() => store.retirarAtribuicao(retirado));
    expect([await correr(), await servico.db.all('SELECT id FROM atribuicoes')]).toEqual([[], []]);
    // By now Rita may be gone from the phone.
    expect(await fazer(store.atribuidasPeloTreinador)).toEqual([]);
    expect(await fazer(store.tirarRecusadas)).toEqual([{ title: 'Força', nome: 'Rita' }]);
    expect(await fazer(store.tirarRecusadas)).toEqual([]);
  },
);

test('an assignment waits until the server has its plan as it was last saved', async () => {
  const { store, sync, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  const campos = { nome: 'Força', escalao: 'Sub-15', fase: 'formacao', origin: 'manual' } as const;
  const item = { ordem: 1, exerciseId: 'base-for-1', autonomo: false, params: { paramsVersion: 1 } };
  const { id: sessionId } = await fazer(() =>
    store.createSessionPlan({ ...campos, targetType: 'group', targetRef: null }),
  );
  const guardar = () =>
    store.replaceSessionPlanItems(sessionId, [{ ...item, sets: 3, restSec: null, durationSec: null, notes: null }]);
  await fazer(guardar);
  const pedidos: string[] = [];
  const correr = async (emVez: (pedido: string) => unknown) => {
    emVezDoServidor((pedido) => (/assign/.test(pedido) ? { created: pedidos.push(pedido) } : emVez(pedido)));
    await fazer(() => sync.runSync(token));
  };

  // The plan is saved and assigned between the run's push and its queues.
  let enviado = false;
  await correr(async (pedido) => {
    enviado ||= pedido === 'POST /sync/push';
    if (!enviado || !pedido.startsWith('GET /sync/pull')) return null;
    await guardar();
    await store.enfileirarAtribuicao({ atletaId: 'rita', sessionId, title: 'Força' });
    await store.enfileirarAtribuicaoEquipa({ teamRef: '1', sessionId, title: 'Força' });
    return null;
  });
  expect(pedidos).toEqual([]);
  // The plan's new item was sent, and the deletion of the old one wasn't: the trainings go on waiting.
  await correr((pedido) => (pedido.startsWith('DELETE') ? AVARIA : null));
  expect(pedidos).toEqual([]);
  await correr(() => null);
  expect(pedidos).toEqual(['POST /assignments', 'POST /teams/1/assign']);
});

/** A coach's phone with Rita, and a plan of one item that the server has. */
async function comPlano() {
  const telefone = await telefoneDeTreinador();
  const { store, sync, servico, fazer, token } = telefone;
  const campos = { nome: 'Força', escalao: 'Sub-15', fase: 'formacao', origin: 'manual' } as const;
  const item = { ordem: 1, exerciseId: 'base-for-1', autonomo: true, params: { paramsVersion: 1 } };
  const criar = async () => (await store.createSessionPlan({ ...campos, targetType: 'group', targetRef: null })).id;
  const guardar = (plano: string, sets: number) =>
    store.replaceSessionPlanItems(plano, [{ ...item, sets, restSec: null, durationSec: null, notes: null }]);
  const [sessionId, { id: atletaId }] = await fazer(
    async () => [await criar(), await store.createAtleta(atleta)] as const,
  );
  await fazer(() => guardar(sessionId, 3));
  const correr = () => fazer(() => sync.runSync(token));
  await correr();
  const dados = async () =>
    (await servico.db.all<{ itens: string }>('SELECT itens FROM atribuicoes')).map(({ itens }) => JSON.parse(itens));
  return { ...telefone, criar, guardar, correr, dados, treino: { atletaId, sessionId, title: 'Força' } };
}

test.each(['this', 'another'])(
  'a queued training keeps its items as last saved when %s phone removes the plan',
  async (qual) => {
    const { store, api, fazer, token, guardar, correr, dados, treino } = await comPlano();
    await fazer(async () => {
      await store.enfileirarAtribuicao(treino);
      await guardar(treino.sessionId, 5);
      if (qual === 'this') await store.deleteSessionPlan(treino.sessionId);
      else await api.apiSyncDelete(token, 'session_plans', treino.sessionId);
    });
    await correr();
    expect(await dados()).toMatchObject([[{ exerciseId: 'base-for-1', sets: 5, autonomo: true }]]);
    expect(await fazer(store.listSessionPlans)).toEqual([]);
  },
);

test('a deletion that is stuck holds up no training of another plan', async () => {
  const { store, fazer, criar, guardar, correr, dados, treino, emVezDoServidor } = await comPlano();
  await fazer(async () => {
    const outro = await criar();
    for (const sets of [1, 2]) await guardar(outro, sets);
    await store.enfileirarAtribuicao(treino);
  });
  emVezDoServidor((pedido) => (pedido.startsWith('DELETE') ? AVARIA : null));
  await correr();
  expect(await dados()).toMatchObject([[{ sets: 3 }]]);
});

test('a service that deletes no plan items, only plans, holds up no training', async () => {
  const { store, servico, fazer, guardar, correr, dados, treino } = await comPlano();
  const { responder } = servico;
  servico.responder = async (pedido) =>
    pedido.metodo === 'DELETE' ? { estado: 422, corpo: { message: 'Não.' }, conta: null } : responder(pedido);
  await fazer(async () => {
    await guardar(treino.sessionId, 5);
    await store.enfileirarAtribuicao(treino);
  });
  await correr();
  expect(await dados()).toHaveLength(1);
  expect(await fazer(() => store.listDeletions())).toEqual([]);
});

test('a linked athlete is no longer followed, also by a service that lets no coach delete whom he didn’t create', async () => {
  const { store, sync, fazer, token, conta, servico, outroTelefone } = await telefoneDeTreinador();
  const ines = await servico.registar('ines', 'atleta');
  const dela = await outroTelefone(ines);
  const perfil = { nome: 'Inês', dataNascimento: '2000-03-04', userId: ines };
  const { id } = await dela.fazer(() => dela.store.createSelfProfile(perfil));
  await dela.fazer(() => dela.sync.runSync(dela.token));
  await servico.ligar(conta, ines);
  await fazer(() => sync.runSync(token));
  const { responder } = servico;
  let perder = true;
  servico.responder = async (pedido) => {
    if (pedido.metodo === 'DELETE') return { estado: 403, corpo: { message: 'Não.' }, conta: null };
    const resposta = await responder(pedido);
    return perder && pedido.caminho.endsWith('/revoke') ? { estado: 503, corpo: {}, conta: null } : resposta;
  };
  for (const _ of ['press', 'another']) await fazer(() => store.deleteAtleta(id));
  await fazer(() => sync.runSync(token));
  expect(await fazer(() => store.listDeletions())).toHaveLength(1);
  perder = false;
  await fazer(() => sync.runSync(token));
  expect([await fazer(store.listAtletas), await fazer(() => store.listDeletions())]).toEqual([[], []]);
  // Linked anew, she is back.
  await servico.db.run("UPDATE ligacoes SET estado = 'aceite'");
  await fazer(() => sync.runSync(token));
  expect((await fazer(store.listAtletas)).map(({ nome }) => nome)).toEqual(['Inês']);
});

test('what was deleted during a sign-out leaves the phone, also when the service tells no deletions with a full pull', async () => {
  const { store, sync, fazer, token, servico, outroTelefone } = await telefoneDeTreinador();
  const { responder } = servico;
  servico.responder = async (pedido) => {
    const resposta = await responder(pedido);
    if (pedido.caminho !== '/sync/pull') return resposta;
    const { deletions, ...corpo } = resposta.corpo as RespostaDoPull;
    // One who was gone for a while stands in both.
    const apagados = pedido.consulta.get('since')
      ? [...(deletions ?? []), { collection: 'atletas', id: voltou.id }]
      : [];
    return { ...resposta, corpo: { ...corpo, deletions: apagados } };
  };
  const voltou = await fazer(() => store.createAtleta({ ...atleta, nome: 'Gil' }));
  const { id } = await fazer(() => store.createAtleta(atleta));
  await fazer(() => sync.runSync(token));
  await fazer(() => sync.resetSyncState());
  const outro = await outroTelefone();
  await outro.fazer(() => outro.sync.runSync(outro.token));
  await outro.fazer(() => outro.store.deleteAtleta(id));
  await outro.fazer(() => outro.sync.runSync(outro.token));
  await fazer(() => sync.runSync(token));
  expect(await fazer(store.listAtletas)).toMatchObject([{ id: voltou.id }]);
});

test('rows of a coach that the service holds back hold up no new team, and its athlete waits for them', async () => {
  const { store, sync, fazer, token, servico, emVezDoServidor } = await telefoneDeTreinador();
  const { responder } = servico;
  servico.responder = async (pedido) =>
    pedido.caminho.endsWith('/members')
      ? { estado: 404, corpo: { message: 'Não existe.' }, conta: null }
      : responder(pedido);
  emVezDoServidor((pedido) => (pedido === 'POST /sync/push' ? { serverTime: '2026', pending: true } : null));
  const equipa = await fazer(() => store.criarEquipaLocal('Sub-15'));
  const { id } = await fazer(() => store.createAtleta(atleta));
  await fazer(() => store.enfileirarOpEquipa({ op: 'addMember', teamRef: equipa, atletaId: id }));
  await fazer(() => sync.runSync(token));
  expect(await fazer(() => store.equipasLocaisPorSincronizar())).toEqual([]);
  expect(await fazer(() => store.addMembrosPendentes(equipa))).toEqual([id]);
});

test('a team’s training waits for a member whose addition has to be tried again', async () => {
  const { store, fazer, correr, treino, emVezDoServidor } = await comPlano();
  await fazer(async () => {
    const teamRef = await store.criarEquipaLocal('Sub-15');
    await store.enfileirarOpEquipa({ op: 'addMember', teamRef, atletaId: treino.atletaId });
    await store.enfileirarAtribuicaoEquipa({ teamRef, ...treino });
  });
  const pedidos: string[] = [];
  emVezDoServidor((pedido) => {
    if (!pedido.startsWith('POST /teams/')) return null;
    return pedidos.push(pedido.replace(/.*\//, '')) === 1 ? AVARIA : null;
  });
  await correr();
  await correr();
  expect(pedidos).toEqual(['members', 'members', 'assign']);
});

test('a training waits in the list until the server has it, and taken back it leaves wherever it had arrived', async () => {
  const { store, servico, fazer, correr, treino } = await comPlano();
  const { responder } = servico;
  let perder = true;
  servico.responder = async (pedido) => {
    const resposta = await responder(pedido);
    return perder && pedido.caminho === '/assignments' ? { estado: 503, corpo: {}, conta: null } : resposta;
  };
  const emEspera = () => fazer(store.atribuidasPeloTreinador);
  const noServidor = () => servico.db.all('SELECT titulo, apagada FROM atribuicoes ORDER BY id');

  const [porTentar, chegou] = await fazer(async () => [
    await store.enfileirarAtribuicao({ ...treino, title: 'Por tentar' }),
    await store.enfileirarAtribuicao(treino),
  ]);
  expect((await emEspera()).map((a) => [a.title, a.atleta?.nome, a.id < 0])).toEqual([
    ['Por tentar', 'Rita', true],
    ['Força', 'Rita', true],
  ]);
  await fazer(() => store.retirarAtribuicao(porTentar));
  await correr();
  expect([await noServidor(), await emEspera()]).toMatchObject([[{ titulo: 'Força', apagada: 0 }], [{ id: -4 }]]);

  // A team's training names its athlete behind the operation, as each service likes.
  for (const atletaDaEquipa of ['', ':1', '-1']) {
    const listado = { client_op_id: `${chegou}${atletaDaEquipa}` } as Assignment;
    expect(await fazer(() => store.atribuicoesEmEspera([listado]))).toEqual([]);
  }

  await fazer(() => store.retirarAtribuicao(chegou));
  expect(await emEspera()).toEqual([]);
  perder = false;
  await correr();
  expect(await noServidor()).toEqual([{ titulo: 'Força', apagada: 1 }]);
});

test('a training for a team that is gone is told once, as soon as the phone can ask for its teams', async () => {
  const { store, servico, fazer, correr, emVezDoServidor } = await comPlano();
  const teamRef = await fazer(() => store.criarEquipaLocal('Sub-15'));
  await correr();
  const id = await fazer(() => store.enfileirarAtribuicaoEquipa({ teamRef, title: 'Força' }));
  await servico.db.run('UPDATE equipas SET apagada = 1');
  emVezDoServidor((pedido) => (pedido === 'GET /teams' ? AVARIA : null));
  expect([...((await correr()).falhas?.keys() ?? [])]).toEqual([id]);
  expect(await fazer(store.atribuidasPeloTreinador)).toMatchObject([{ title: 'Força', team: { name: 'Sub-15' } }]);

  emVezDoServidor(() => null);
  await correr();
  expect(await fazer(store.atribuidasPeloTreinador)).toEqual([]);
  expect(await fazer(store.tirarRecusadas)).toEqual([{ title: 'Força', nome: 'Sub-15' }]);
  expect(await correr()).toEqual({ pushed: 0, pulled: 0 });
});

test('whom a team’s training has left out is told by the screen that waits for it, or else later', async () => {
  const { store, sync, fazer, token, correr, treino } = await comPlano();
  let avisos = 0;
  sync.aoRecusarTreinos(() => avisos++);
  const teamRef = await fazer(() => store.criarEquipaLocal('Sub-15'));
  await fazer(() => store.enfileirarOpEquipa({ op: 'addMember', teamRef, atletaId: treino.atletaId }));
  const dar = () => fazer(() => store.enfileirarAtribuicaoEquipa({ teamRef, ...treino }));
  const entrega = { created: 0, total: 1, skipped: 1 };

  await dar();
  await correr();
  expect([avisos, await fazer(store.tirarIncompletas)]).toEqual([1, [{ title: 'Força', nome: 'Sub-15', ...entrega }]]);
  expect(await fazer(store.tirarIncompletas)).toEqual([]);

  const visto = await dar();
  const levar = async () => {
    await sync.runSync(token);
    expect(await store.tirarIncompletas()).toEqual([]);
  };
  expect(await fazer(() => store.verDesfecho(visto, levar))).toEqual(entrega);
  expect(await fazer(store.tirarIncompletas)).toEqual([]);
});

test('a drawing that was saved without network goes along, and never over what has changed elsewhere', async () => {
  const { store, sync, fazer, token, emVezDoServidor } = await telefoneDeTreinador();
  const desenho = (notes: string) => serializar(novoDiagrama({ steps: [[]], notes }));
  const [um, dois, tres, quatro] = [desenho('um'), desenho('dois'), desenho('três'), desenho('quatro')];
  const pedir = (diagrama: string, enviados: string[] = []) => {
    const porGravar = { diagrama, de: null, esperado: null, pedido: diagrama, enviados, nome: 'Queda' };
    return fazer(() => store.guardarRascunho('desenho', 'ex', porGravar));
  };
  const correr = () => fazer(() => sync.runSync(token));
  const noTelefone = () =>
    fazer(async () => [
      (await store.desenhoLembrado(await store.getDb(), 'ex'))?.dados?.diagrama,
      await store.lerRascunho('desenho', 'ex'),
    ]);

  await pedir(um);
  emVezDoServidor((pedido) => (pedido.startsWith('PUT /diagramas') ? AVARIA : null));
  await correr();
  expect(await noTelefone()).toMatchObject([undefined, { pedido: um }]);
  emVezDoServidor(() => null);
  await correr();
  expect(await noTelefone()).toEqual([um, null]);
  // The same once more, as after a lost answer.
  await pedir(um);
  await correr();
  expect(await noTelefone()).toEqual([um, null]);

  // The coach drew on after a save whose answer was lost, and saves once more while the drawing is being sent.
  await pedir(tres, [um]);
  emVezDoServidor(async (pedido) => {
    if (pedido.startsWith('PUT /diagramas')) await pedir(quatro, [um, tres]);
    return null;
  });
  await correr();
  emVezDoServidor(() => null);
  expect(await noTelefone()).toMatchObject([tres, { pedido: quatro }]);
  await correr();
  expect(await noTelefone()).toEqual([quatro, null]);

  await pedir(dois);
  await correr();
  expect(await noTelefone()).toMatchObject([quatro, { diagrama: dois, pedido: null }]);
  expect(await fazer(() => store.tirarDesenhosRecusados())).toEqual(['Queda']);
  expect(await fazer(() => store.tirarDesenhosRecusados())).toEqual([]);
});

test('an exercise removed while its drawing waits stays where she drew, and one that she removes herself is no more told of', async () => {
  const um = await telefoneDeTreinador();
  const dois = await um.outroTelefone();
  const sincronizar = ({ fazer, sync, token }: typeof dois) => fazer(() => sync.runSync(token));
  const escrito = { fase: 'formacao', escalaoMin: 'Sub-13', escalaoMax: 'Sénior', duracaoMin: 10, intensidade: 3 };
  const criado = { ...escrito, nome: 'Saída', categoria: 'tecnica', material: '', descricao: '' };
  const diagrama = serializar(novoDiagrama({}));
  const { id } = await um.fazer(() => um.store.createExercicio(criado));
  for (const telefone of [um, dois]) await sincronizar(telefone);
  for (const { fazer, store } of [um, dois]) {
    const porGravar = { diagrama, de: null, esperado: null, pedido: diagrama, nome: 'Saída' };
    await fazer(() => store.guardarRascunho('desenho', id, porGravar));
  }
  await um.fazer(() => um.store.deleteExercicio(id));
  for (const telefone of [um, dois]) await sincronizar(telefone);
  const sabem = [um, dois].map(({ fazer, store }) =>
    fazer(async () => [(await store.listExercicios()).length, await store.tirarDesenhosRecusados()]),
  );
  expect(await Promise.all(sabem)).toEqual([
    [0, []],
    [1, ['Saída']],
  ]);
});
