/**
 * What the store must do, as plain functions that throw: they run under Node and, against the browser's database, in a
 * page of the app.
 */
import { escalaoFor } from '@/data/escaloes';
import type { AlteracaoDoCatalogo, Assignment, ExercicioBase, PlanoBase, Resultado } from '@/data/tipos';
import { abrirBase, apagarBase } from '@/platform/sqlite';
import {
  addMembrosPendentes,
  agregarDecisoesPorFalta,
  apagarEquipaLocal,
  aplicarAlteracoesDoCatalogo,
  aplicarResultadoAnalise,
  applyGlobalLibrary,
  applyServerAtletas,
  applyServerDeletion,
  applyServerExercicios,
  applyServerPoseAnalises,
  applyServerResultados,
  applyServerSessionInstanceItems,
  applyServerSessionInstances,
  applyServerSessionPlanItems,
  applyServerSessionPlans,
  armActiveAssignment,
  atribuicoesCache,
  atualizarEquipaLocal,
  type Conteudo,
  cacheGet,
  cacheSet,
  comSaidas,
  createAtleta,
  createExercicio,
  createMedicao,
  createMesociclo,
  createPoseAnalise,
  createSelfProfile,
  createSessionInstance,
  createSessionInstanceFromPlan,
  createSessionPlan,
  criarEquipaLocal,
  decidirObs,
  deleteAtleta,
  deleteSessionPlan,
  duplicarExercicio,
  enfileirarOpAtribuicao,
  enfileirarOpEquipa,
  equipasLocaisPorMostrar,
  equipasLocaisPorSincronizar,
  estadosClinicos,
  getDb,
  getDecisoesObs,
  getExercicio,
  getMyAtleta,
  getSessionInstance,
  getSetting,
  getUnsynced,
  guardarAtribuicaoBle,
  guardarAtribuicoesCache,
  guardarDoPull,
  guardarEstadoClinico,
  guardarEstadosClinicos,
  guardarRascunho,
  iniciarRotina,
  lerRascunho,
  ligarConteudo,
  limparRanking,
  listAtletas,
  listDeletions,
  listExercicios,
  listMedicoes,
  listMesociclos,
  listPoseAnalises,
  listResultadosByAtleta,
  listSessionInstanceItems,
  listSessionInstances,
  listSessionPlanItems,
  listSessionPlans,
  marcarEquipaSincronizada,
  marcarOpAtribuicaoEnviada,
  markAllUnsynced,
  markSynced,
  medicoesPorAtleta,
  NOTA_DA_EQUIPA,
  opsEquipaPorEnviar,
  rankFor,
  receberDecisoes,
  referenciaDoTreino,
  repairOrphanLocal,
  replaceSessionPlanItems,
  saveResultado,
  seedExerciciosIfNeeded,
  seedSessionPlansIfNeeded,
  setAtletaPosicao,
  setAtletaSexo,
  setSetting,
  tentarEquipa,
  tirarPorEnviar,
  topByDrill,
  updateAtleta,
  updateExercicio,
  updateMesociclo,
  updateSessionInstance,
  updateSessionInstanceItemExec,
  updateSessionPlan,
} from '.';
import { entrarNaConta, fechar, sairPeloBloqueio } from './base';
import { prepararEsquema } from './esquema';
import type { NovoResultado } from './resultados';

const FICHEIROS = ['orvelquane.db', 'orvelquane-2.db', 'orvelquane-3.db'];

export async function telefoneNovo(): Promise<void> {
  await fechar();
  for (const ficheiro of FICHEIROS) await apagarBase(ficheiro);
}

function igual(tido: unknown, esperado: unknown): void {
  const [a, b] = [tido, esperado].map((v) => JSON.stringify(v, null, 1));
  if (a !== b) throw new Error(`Tido: ${a}\nEsperado: ${b}`);
}

const T1 = '2026-01-01T00:00:00.000Z';
const T2 = '2026-02-01T00:00:00.000Z';

const run: NovoResultado = {
  atletaId: 'a1',
  atletaNome: 'Ana',
  drill: 'reacao',
  levelId: '1',
  speed: 0,
  modo: 'cronometrada',
  targetMode: 'temporizado',
  duracaoMs: 300,
  pontos: 350,
  acertos: 10,
  erros: 0,
  falsosPositivos: 0,
};

const exercicio: ExercicioBase = {
  id: 'base-1',
  nome: 'Pega alta',
  categoria: 'tecnica',
  fase: 'formacao',
  escalaoMin: 'Sub-13',
  escalaoMax: 'Sénior',
  duracaoMin: 10,
  intensidade: 3,
  material: 'Bolas',
  descricao: 'Pegar a bola no ponto mais alto.',
  publico: 'gr',
};

const plano = (id: string, itens: number): PlanoBase => ({
  id: `sp-${id}`,
  nome: id,
  escalao: 'Sub-13',
  fase: 'formacao',
  itens: Array.from({ length: itens }, (_, i) => ({
    id: `spi-${id}-${i + 1}`,
    exerciseId: 'base-1',
    ordem: i + 1,
    params: { paramsVersion: 1 },
  })),
});

let catalogosCarregados = 0;
const CONTEUDO: Conteudo = {
  versaoDoCatalogo: 1,
  catalogo: async () => {
    catalogosCarregados += 1;
    return [exercicio, { ...exercicio, id: 'base-2', publico: 'campo' }];
  },
  planosBase: async () => [plano('a', 2), plano('b', 2), plano('c', 1)],
  rotina: async () => null,
};
ligarConteudo(CONTEUDO);

const novoPlano = {
  nome: 'P',
  escalao: 'Sub-13',
  fase: 'formacao',
  origin: 'manual',
  targetType: 'group',
  targetRef: null,
} as const;
const item = (ordem: number, exerciseId = 'base-1') => ({
  ordem,
  exerciseId,
  autonomo: false,
  sets: null,
  restSec: null,
  durationSec: null,
  notes: null,
  params: { paramsVersion: 1 },
});

const idsDosPlanos = async () => (await listSessionPlans()).map((p) => p.id).sort();
const porEnviarDe = async (lista: 'atletas' | 'resultados' | 'sessionPlans' | 'sessionPlanItems') =>
  (await getUnsynced()).listas[lista].map((linha) => linha.id).sort();

export const CASOS: Record<string, () => Promise<void>> = {
  'an older file opens, keeps its rows and its queue': async () => {
    const antiga = await abrirBase('orvelquane.db');
    await antiga.exec(`
      CREATE TABLE settings (key TEXT PRIMARY KEY, value TEXT);
      INSERT INTO settings VALUES ('lastPull', '${T1}');
      CREATE TABLE atletas (id TEXT PRIMARY KEY, nome TEXT NOT NULL, dataNascimento TEXT NOT NULL,
        escalao TEXT NOT NULL, posicao TEXT NOT NULL, sexo TEXT, createdAt TEXT NOT NULL, syncedAt TEXT);
      INSERT INTO atletas VALUES ('a1', 'Ana', '2012-01-01', 'Sub-13', 'GR', NULL, '${T1}', NULL),
        ('a2', 'Bia', '2012-01-01', 'Sub-13', 'GR', NULL, '${T1}', '${T2}');
      CREATE TABLE resultados (id TEXT PRIMARY KEY, atletaId TEXT NOT NULL, atletaNome TEXT NOT NULL,
        levelId TEXT NOT NULL, speed INTEGER NOT NULL, modo TEXT NOT NULL, sequencial INTEGER NOT NULL DEFAULT 0,
        duracaoMs INTEGER NOT NULL, pontos INTEGER NOT NULL, acertos INTEGER NOT NULL, erros INTEGER NOT NULL,
        falsosPositivos INTEGER NOT NULL, createdAt TEXT NOT NULL, syncedAt TEXT);
      INSERT INTO resultados VALUES ('r1', 'a1', 'Ana', '1', 2, 'cronometrada', 1, 1, 5, 5, 0, 0, '${T2}', NULL),
        ('r2', 'a1', 'Ana', '1', 2, 'cronometrada', 0, 1, 7, 7, 0, 0, '${T1}', NULL);
      CREATE TABLE session_instances (id TEXT PRIMARY KEY, planId TEXT, targetType TEXT NOT NULL DEFAULT 'group',
        targetRef TEXT, presencas TEXT NOT NULL DEFAULT '[]', date TEXT NOT NULL,
        status TEXT NOT NULL DEFAULT 'planeada', createdAt TEXT NOT NULL, syncedAt TEXT);
      CREATE TABLE team_assignment_outbox (id TEXT PRIMARY KEY, team_id INTEGER NOT NULL, session_id TEXT,
        title TEXT NOT NULL, scheduled_for TEXT, createdAt TEXT NOT NULL, syncedAt TEXT);
      INSERT INTO team_assignment_outbox VALUES ('o1', 42, NULL, 'Treino', '2026-03-01', '${T1}', '${T2}');
      CREATE TABLE team_assignment_outbox_new (id TEXT PRIMARY KEY, team_ref TEXT NOT NULL, session_id TEXT,
        title TEXT NOT NULL, scheduled_for TEXT, createdAt TEXT NOT NULL, syncedAt TEXT);
      INSERT INTO team_assignment_outbox_new VALUES ('o1', '42', NULL, 'Treino', '2026-03-01', '${T1}', '${T2}'),
        ('o2', '43', NULL, 'Só aqui', NULL, '${T1}', NULL);
    `);
    await antiga.close();
    igual(
      (await listResultadosByAtleta('a1')).map((r) => [r.id, r.targetMode, r.drill, r.assignment_id]),
      [
        ['r1', 'sequencial', 'pose', null],
        ['r2', 'temporizado', 'pose', null],
      ],
    );
    igual([await getSetting('lastPull'), await getSetting('pullAnterior')], [null, T1]);
    // Nobody knows what was changed in a row that was unsent before the migration: all of it counts.
    for (const id of ['a1', 'a2']) await updateAtleta(id, { nome: 'Outra' });
    igual([await porEnviarDe('atletas'), (await getUnsynced()).mudancas], [['a1', 'a2'], { a2: ['nome'] }]);
    const db = await getDb();
    const nova = await abrirBase('nova.db');
    await prepararEsquema(nova);
    const colunas = `SELECT m.name AS tabela, c.name AS coluna FROM sqlite_master m, pragma_table_info(m.name) c
      WHERE m.type = 'table' AND m.name NOT LIKE 'sqlite%' ORDER BY 1, 2`;
    igual(await db.all(colunas), await nova.all(colunas));
    await nova.close();
    await apagarBase('nova.db');
    igual(await db.all('SELECT id, team_ref, scheduled_for, syncedAt FROM team_assignment_outbox ORDER BY id'), [
      { id: 'o1', team_ref: '42', scheduled_for: '2026-03-01', syncedAt: T2 },
      { id: 'o2', team_ref: '43', scheduled_for: null, syncedAt: null },
    ]);
    igual(await db.first("SELECT name FROM sqlite_master WHERE name LIKE '%_new' OR name LIKE '%antiga'"), null);
    await setSetting('lastPull', T2);
    await fechar();
    igual(await getSetting('lastPull'), T2);
  },

  'a row edited while it is being sent stays unsent; one that is saved as it was does not': async () => {
    const [a, b] = [
      await createAtleta({ nome: 'A', dataNascimento: '2012-01-01' }),
      await createAtleta({ nome: 'B', dataNascimento: '2012-01-01' }),
    ];
    const enviadas = await getUnsynced();
    for (const nome of ['Outro', 'A']) await updateAtleta(a.id, { nome });
    await updateAtleta(b.id, b);
    await markSynced(enviadas, T1);
    igual(
      (await listAtletas()).map((x) => x.syncedAt),
      [null, T1],
    );
    await markSynced(await getUnsynced(), T2);
    igual(await porEnviarDe('atletas'), []);
  },

  'the columns changed in an athlete that the server has are noted, until it has them too': async () => {
    const { id } = await createAtleta({ nome: 'Ana', dataNascimento: '2012-01-01' });
    const notadas = async () => (await getUnsynced()).mudancas;
    await updateAtleta(id, { nome: 'Ana Reis' });
    igual(await notadas(), {});
    await markSynced(await getUnsynced(), T1);
    await updateAtleta(id, { nome: 'Ana Reis' });
    igual(await porEnviarDe('atletas'), []);

    await updateAtleta(id, { nome: 'Ana', posicao: 'def' });
    const enviadas = await getUnsynced();
    await setAtletaSexo(id, 'F');
    igual([enviadas.mudancas, await notadas()], [{ [id]: ['nome', 'posicao'] }, { [id]: ['nome', 'posicao', 'sexo'] }]);
    await markSynced(enviadas, T1);
    igual(await notadas(), { [id]: ['sexo'] });
    await applyServerAtletas([{ id, nome: 'Ana' }], T2);
    await markAllUnsynced();
    igual([await porEnviarDe('atletas'), await notadas()], [[id], { [id]: [] }]);
  },

  'of each record an edit notes what it changed, and one that changes nothing sends nothing': async () => {
    const { id: exercicioId } = await createExercicio(exercicio);
    const { id: planoId } = await createSessionPlan(novoPlano);
    await replaceSessionPlanItems(planoId, [item(1), item(2)]);
    const { id: sessaoId } = await createSessionInstanceFromPlan(planoId, { ...novoPlano, date: '2026-01-01' });
    const { id: blocoId } = await createMesociclo({ nome: 'B', inicio: '2026-01-01', fim: '2026-01-31', foco: '' });
    await markSynced(await getUnsynced(), T1);

    const itens = await listSessionPlanItems(planoId);
    const [feito] = await listSessionInstanceItems(sessaoId);
    const sessao = await getSessionInstance(sessaoId);
    const bloco = (await listMesociclos()).find(({ id }) => id === blocoId);
    if (!sessao || !feito || !bloco) throw new Error('Falta uma linha.');
    await updateExercicio(exercicioId, exercicio);
    await updateSessionPlan(planoId, novoPlano);
    await replaceSessionPlanItems(planoId, itens);
    await updateSessionInstance(sessaoId, sessao);
    await updateSessionInstanceItemExec(feito.id, feito);
    await updateMesociclo(blocoId, bloco);
    igual((await getUnsynced()).mudancas, {});
    igual(Object.values((await getUnsynced()).listas).flat(), []);

    await updateExercicio(exercicioId, { descricao: 'Outra' });
    await updateSessionPlan(planoId, { nome: 'Outro' });
    await replaceSessionPlanItems(
      planoId,
      itens.map((um, i) => (i ? { ...um, params: { paramsVersion: 1, reps: 8 } } : um)),
    );
    await updateSessionInstance(sessaoId, { marcas: { a1: 'falta' } });
    await updateSessionInstanceItemExec(feito.id, { done: 'sim', cargaKg: null });
    await updateMesociclo(blocoId, { foco: 'Força' });
    const { listas, mudancas } = await getUnsynced();
    // The plan's other exercise goes along: the service may take those of one push as the whole plan.
    igual(Object.values(listas).flat().length, 7);
    igual(
      [exercicioId, planoId, itens[1]?.id, sessaoId, feito.id, blocoId].map((id) => mudancas[String(id)]),
      [['descricao'], ['nome'], ['params'], ['ausencias', 'presencas.a1'], ['done'], ['foco']],
    );
  },

  'attendance that an earlier version has left unsent goes whole, with what is marked since': async () => {
    const { id } = await createSessionInstance({
      ...novoPlano,
      planId: null,
      presencas: [],
      date: T1,
      status: 'planeada',
    });
    await markSynced(await getUnsynced(), T1);
    await (await getDb()).run(
      `UPDATE session_instances SET presencas = '["a","b"]', mudadas = '["presencas"]', syncedAt = NULL`,
    );
    await updateSessionInstance(id, { marcas: { b: 'falta' } });
    const { listas, mudancas } = await getUnsynced();
    igual(mudancas, { [id]: ['presencas', 'ausencias'] });
    igual([listas.sessionInstances[0]?.presencas, listas.sessionInstances[0]?.ausencias], [['a'], { b: 'falta' }]);
  },

  "an athlete's age group is today's, whatever is stored; without a birth date that can be read the stored one counts":
    async () => {
      const deHoje = escalaoFor('2013-05-20');
      await applyServerAtletas(
        [
          { id: 'a', nome: 'Ana', dataNascimento: '2013-05-20', escalao: 'Sub-5', user_id: 7 },
          { id: 'b', nome: 'Bia', dataNascimento: '?', escalao: 'Sub-5' },
        ],
        T1,
      );
      igual(
        (await listAtletas()).map((a) => a.escalao),
        [deHoje, 'Sub-5'],
      );
      igual((await getMyAtleta(7))?.escalao, deHoje);
      await setAtletaPosicao('a', 'def');
      const { listas, mudancas } = await getUnsynced();
      igual([listas.atletas.map((a) => a.escalao), mudancas], [[deHoje], { a: ['posicao'] }]);
    },

  'what a pull must not write is taken from it': async () => {
    const editado = await createAtleta({ nome: 'Meu', dataNascimento: '2012-01-01' });
    const p = await createSessionPlan(novoPlano);
    await deleteSessionPlan(p.id);
    const { pull, largou } = await tirarPorEnviar({
      serverTime: T1,
      atletas: [{ id: editado.id, nome: 'Do servidor' }, { id: 'outro' }],
      sessionPlans: [{ id: p.id }],
      sessionPlanItems: [
        { id: 'i1', planId: p.id },
        { id: 'i2', planId: 'vivo' },
      ],
      sessionInstances: [{ id: 's1', planId: p.id }],
    });
    igual(
      [pull.atletas, pull.sessionPlans, pull.sessionPlanItems, pull.sessionInstances, largou],
      [[{ id: 'outro' }], [], [{ id: 'i2', planId: 'vivo' }], [{ id: 's1', planId: p.id }], true],
    );
    igual((await tirarPorEnviar({ serverTime: T1, atletas: [{ id: 'outro' }] })).largou, false);
  },

  'a pulled row keeps what is the phone’s': async () => {
    const meu = await saveResultado(run);
    await applyServerResultados([{ id: meu.id, atletaId: 'a2', pontos: '400', drill: 'simon', createdAt: T1 }], T2);
    const [r] = await listResultadosByAtleta('a2');
    igual(
      [r?.pontos, r?.acertos, r?.drill, r?.duracaoMs, r?.createdAt, r?.syncedAt],
      [400, 0, 'reacao', 300, meu.createdAt, T2],
    );

    const analise = await createPoseAnalise({
      atletaId: 'a1',
      atletaNome: 'Ana',
      vista: 'lateral',
      status: 'pendente',
      jobId: 'j',
      readToken: 't',
    });
    await applyServerPoseAnalises([{ id: analise.id, metricas: { x: 1 }, status: 'pronta' }], T1);
    const db = await getDb();
    igual(await db.first('SELECT jobId, readToken, metricas, vista FROM pose_analyses'), {
      jobId: 'j',
      readToken: 't',
      metricas: '{"x":1}',
      vista: 'frontal',
    });

    await applyServerExercicios(
      [{ id: 'e', nome: 'E', categoria: 'forca', intensidade: 5, proposal_status: 'approved', copia_de: 'x' }],
      T1,
    );
    await applyServerExercicios(
      [
        { id: 'e', nome: 'E2' },
        { id: 'e', nome: 'E3', oculto: true },
      ],
      T2,
    );
    const e = await getExercicio('e');
    igual(
      [e?.nome, e?.categoria, e?.intensidade, e?.proposalStatus, e?.copiaDe, e?.oculto, e?.createdAt],
      ['E3', 'tecnica', 3, 'none', null, 1, T1],
    );

    await applyServerSessionInstances([{ id: 's', ausencias: [], presencas: null }], T1);
    const s = await getSessionInstance('s');
    igual([s?.ausencias, s?.presencas, s?.status], [{}, [], 'planeada']);
  },

  'of a pull only the rows that differ are written': async () => {
    const [igualzinho, mudado, regressado] = [
      { id: 'a', nome: 'Zé "\n" Ção' },
      { id: 'b', nome: 'Antes' },
      { id: 'c', nome: 'Assim' },
    ];
    await applyServerAtletas([igualzinho, mudado, regressado], T1);
    const de = async () => (await listAtletas()).map(({ id, nome, syncedAt }) => [id, nome, syncedAt]).sort();
    await applyServerAtletas(
      [igualzinho, { ...mudado, nome: 'Depois' }, { ...regressado, nome: 'De passagem' }, regressado],
      T2,
    );
    igual(await de(), [
      ['a', igualzinho.nome, T1],
      ['b', 'Depois', T2],
      ['c', 'Assim', T2],
    ]);
    await markAllUnsynced();
    await applyServerAtletas([igualzinho], T2);
    igual(await porEnviarDe('atletas'), ['b', 'c']);
  },

  'unreadable stored JSON reads as the default': async () => {
    const db = await getDb();
    const s = await createSessionInstance({
      planId: null,
      targetType: 'group',
      targetRef: null,
      presencas: ['a'],
      date: '2026-01-01',
      status: 'planeada',
    });
    const casos: [string, string | null, unknown, unknown][] = [
      ['{', '{', [], null],
      ['{}', '[]', [], {}],
      ['', null, [], null],
      ['["b"]', '{"a":"falta"}', ['b'], { a: 'falta' }],
    ];
    for (const [presencas, ausencias, presentes, faltas] of casos) {
      await db.run('UPDATE session_instances SET presencas = ?, ausencias = ?', [presencas, ausencias]);
      const lida = await getSessionInstance(s.id);
      igual([lida?.presencas, lida?.ausencias], [presentes, faltas]);
    }
    const p = await createSessionPlan(novoPlano);
    await replaceSessionPlanItems(p.id, [item(1)]);
    for (const [texto, params] of [
      ['nada', { paramsVersion: 1 }],
      ['[1]', { paramsVersion: 1 }],
      ['{"reps":8}', { reps: 8, paramsVersion: 1 }],
    ] as const) {
      await db.run('UPDATE session_plan_items SET params = ?', [texto]);
      igual((await listSessionPlanItems(p.id))[0]?.params, params);
    }
  },

  'an armed assignment goes to exactly one result, and only once that is saved': async () => {
    await armActiveAssignment('17');
    const falha = await saveResultado({ ...run, atletaNome: null as unknown as string }).catch(() => null);
    const salvos = await Promise.all([saveResultado(run), saveResultado(run)]);
    igual(
      [falha, salvos.map((r: Resultado) => r.assignment_id).sort(), await getSetting('activeAssignmentId')],
      [null, ['17', null].sort(), ''],
    );
  },

  "a result of a Bluetooth copy gets the id of the server's training, whenever that comes": async () => {
    const treino = (id: number, client_op_id: string) => ({ id, client_op_id }) as Assignment;
    const correr = async (op: string) => {
      await armActiveAssignment(referenciaDoTreino(treino(-5, op)));
      return (await saveResultado(run)).assignment_id;
    };
    const porEnviar = async () => (await getUnsynced()).listas.resultados.map((r) => r.assignment_id);
    igual([await correr('a'), await correr('b')], [null, null]);
    await markSynced(await getUnsynced(), T1);
    await guardarAtribuicoesCache('athlete', [treino(7, 'a'), treino(8, 'c')]);
    igual(await porEnviar(), ['7']);
    await markSynced(await getUnsynced(), T1);
    await guardarAtribuicoesCache('athlete', [treino(7, 'a'), treino(8, 'c')]);
    igual(await porEnviar(), []);

    await guardarAtribuicaoBle(treino(-5, 'c'));
    igual([await correr('c'), (await atribuicoesCache('athlete')).map((a) => a.id)], ['8', [7, 8]]);
  },

  'names with accents and capitals stand where a reader looks for them': async () => {
    for (const nome of ['zona', 'Área', 'Bola']) {
      await createAtleta({ nome, dataNascimento: '2012-05-01' });
      await createExercicio({ ...exercicio, nome });
      await createSessionPlan({ ...novoPlano, nome, fase: nome === 'Bola' ? 'iniciacao' : 'formacao' });
    }
    const nomes = (linhas: { nome: string }[]) => linhas.map(({ nome }) => nome);
    igual(nomes(await listAtletas()), ['Área', 'Bola', 'zona']);
    igual(nomes(await listExercicios()), ['Área', 'Bola', 'zona']);
    igual(nomes(await listSessionPlans()), ['Área', 'zona', 'Bola']);
  },

  'rankings: equal points share the better place, the earlier run stands first': async () => {
    const pose = { ...run, drill: 'pose', speed: 2 };
    for (const pontos of [10, 30, 20]) await saveResultado({ ...pose, pontos });
    igual(
      [
        await rankFor('1', 2, 'temporizado', 30),
        await rankFor('1', 2, 'temporizado', 20),
        await rankFor('9', 2, 'temporizado', 1),
      ],
      [
        { rank: 1, total: 3 },
        { rank: 2, total: 3 },
        { rank: 1, total: 0 },
      ],
    );
    igual((await topByDrill({ drill: 'pose', levelId: '1', order: 'DESC' })).length, 0);
    igual(
      (await topByDrill({ drill: 'pose', levelId: '1', speed: 2, order: 'DESC', limit: 2 })).map((r) => r.pontos),
      [30, 20],
    );
    for (const acertos of [1, 2]) await saveResultado({ ...run, acertos, speed: acertos });
    igual(
      (await topByDrill({ drill: 'reacao', levelId: '1', order: 'ASC' })).map((r) => r.acertos),
      [1, 2],
    );
  },

  'a cleared ranking begins anew, and every result stays in the athlete’s file and on its way': async () => {
    const pose = { ...run, drill: 'pose', speed: 2, atletaId: 'a' };
    const noRanking = async () =>
      (await topByDrill({ drill: 'pose', levelId: '1', speed: 2, order: 'DESC' })).map((r) => r.pontos);
    for (const pontos of [10, 30]) await saveResultado({ ...pose, pontos });
    await saveResultado({ ...pose, levelId: '2', pontos: 5 });
    await limparRanking('pose', '1');
    await new Promise<void>((passou) => setTimeout(passou, 2));
    igual([await noRanking(), (await listResultadosByAtleta('a')).length], [[], 3]);
    igual((await getUnsynced()).listas.resultados.length, 3);
    await saveResultado({ ...pose, pontos: 20 });
    igual([await noRanking(), await rankFor('1', 2, 'temporizado', 20)], [[20], { rank: 1, total: 1 }]);
    igual((await topByDrill({ drill: 'pose', levelId: '2', speed: 2, order: 'DESC' })).length, 1);
  },

  'an earlier profile is folded into the own one with all that names it': async () => {
    const velho = await createAtleta({ nome: 'Ana', dataNascimento: '2012-01-01' });
    await setSetting('currentAtletaId', velho.id);
    await saveResultado({ ...run, atletaId: velho.id });
    await createMedicao({ atletaId: velho.id, tipo: 'altura', valor: 150.5, medidoEm: '2026-01-01' });
    await iniciarRotina(velho.id, 'r', 3);
    const eu = await createSelfProfile({ nome: 'Ana', dataNascimento: '2012-01-01', userId: 7 });
    const s = await createSessionInstance({
      planId: null,
      targetType: 'athlete',
      targetRef: velho.id,
      presencas: [velho.id, eu.id],
      ausencias: { [velho.id]: 'falta' },
      date: '2026-01-01',
      status: 'planeada',
    });
    await setSetting('currentAtletaId', velho.id);
    await repairOrphanLocal(velho.id, eu.id);
    const db = await getDb();
    const sobra = [];
    for (const { name } of await db.all<{ name: string }>(
      "SELECT name FROM sqlite_master WHERE type = 'table' AND name <> 'deletions'",
    )) {
      if (JSON.stringify(await db.all(`SELECT * FROM ${name}`)).includes(velho.id)) sobra.push(name);
    }
    const sessao = await getSessionInstance(s.id);
    igual(sobra, []);
    igual([(await listMedicoes(eu.id)).length, sessao?.presencas, sessao?.ausencias], [1, [eu.id], {}]);
    igual(await listDeletions(), [{ collection: 'atletas', id: velho.id }]);
  },

  "a squad's measurements come by athlete, with their decimals, the one recorded last first": async () => {
    igual((await medicoesPorAtleta()).size, 0);
    const [ana, rui] = [
      await createAtleta({ nome: 'Ana', dataNascimento: '2012-01-01' }),
      await createAtleta({ nome: 'Rui', dataNascimento: '2012-01-01' }),
    ];
    for (const [{ id }, valor, medidoEm] of [
      [ana, 152.3, '2025-03-01'],
      [rui, 160, '2025-02-01'],
      [ana, 150.1, '2025-01-01'],
      [ana, 152.7, '2025-03-01'],
    ] as const) {
      await createMedicao({ atletaId: id, tipo: 'altura', valor, medidoEm });
    }
    const medicoes = await medicoesPorAtleta();
    igual(
      [ana, rui].map(({ id }) => medicoes.get(id)?.map(({ valor }) => valor)),
      [[152.7, 152.3, 150.1], [160]],
    );
  },

  'adopting a profile keeps its id, its sex and its results': async () => {
    const velho = await createAtleta({ nome: 'Ana', dataNascimento: '2012-01-01', sexo: 'F' });
    const eu = await createSelfProfile(
      { nome: ' Ana Reis ', dataNascimento: '2010-01-01', userId: 7 },
      { adopt: velho.id },
    );
    igual(
      [eu.id, eu.nome, eu.sexo, eu.user_id, eu.escalao === velho.escalao, await getSetting('currentAtletaId')],
      [velho.id, 'Ana Reis', 'F', 7, false, velho.id],
    );
    const outra = await createSelfProfile({ nome: 'Ana', dataNascimento: '2010-01-01', userId: 7 }, { adopt: 'x' });
    igual(outra.id, velho.id);
    const dados = { nome: 'Da conta', dataNascimento: '2011-01-01', userId: 7 };
    const corrigida = await createSelfProfile(dados, undefined, { dataNascimento: dados.dataNascimento });
    igual([corrigida.nome, corrigida.dataNascimento], ['Ana', '2011-01-01']);
  },

  'a copy is proposed only when name and content differ': async () => {
    const { id: _, oculto: __, ...campos } = { ...exercicio, subcategoria: null, publico: null };
    const origem = await createExercicio(campos);
    const copia = await duplicarExercicio(origem.id);
    const estado = async (mudancas: object) =>
      (await createExercicio({ ...campos, copiaDe: origem.id, ...mudancas })).proposalStatus;
    igual([origem.proposalStatus, copia?.nome, copia?.proposalStatus], ['pending', 'Pega alta (cópia)', 'none']);
    igual(
      [
        await estado({ nome: 'Outro' }),
        await estado({ duracaoMin: 12 }),
        await estado({ nome: 'Outro', duracaoMin: 12 }),
      ],
      ['none', 'none', 'pending'],
    );
    igual(await estado({ nome: '  pega   ALTA (copia) ', duracaoMin: 12 }), 'none');
    igual(await updateExercicio(copia?.id ?? '', { ...campos, nome: 'Pega baixa', descricao: 'x' }), true);
    igual((await getExercicio(copia?.id ?? ''))?.proposalStatus, 'pending');
    igual(await updateExercicio('removido noutro telefone', campos), false);
    // Once it is approved, the shared library may hold it too.
    await applyGlobalLibrary([{ ...origem, proposal_status: 'approved' }], T1);
    igual((await getExercicio(origem.id))?.origem, 'custom');
  },

  'items taken from a plan leave a tombstone; a session is a copy': async () => {
    const p = await createSessionPlan(novoPlano);
    await replaceSessionPlanItems(p.id, [item(1), item(2, 'perdido')]);
    const s = await createSessionInstanceFromPlan(p.id, { targetType: 'group', targetRef: null, date: '2026-01-01' });
    const [primeiro, segundo] = await listSessionPlanItems(p.id);
    await replaceSessionPlanItems(p.id, [{ ...item(1), id: segundo?.id, notes: 'fica' }, item(2)]);
    igual(
      (await listSessionPlanItems(p.id)).map((i) => [i.id === segundo?.id, i.notes]),
      [
        [true, 'fica'],
        [false, null],
      ],
    );
    igual(await listDeletions(), [{ collection: 'session_plan_items', id: primeiro?.id }]);

    const [, copia] = await listSessionInstanceItems(s.id);
    igual([copia?.exerciseNome, copia?.exerciseCategoria, copia?.done], ['Exercício removido', 'tecnica', 'nao']);
    await updateSessionInstanceItemExec(copia?.id ?? '', { done: 'parcial', cargaKg: 20, notasExec: 'boa' });
    await updateSessionInstanceItemExec(copia?.id ?? '', { done: null, cargaKg: null });
    const [, depois] = await listSessionInstanceItems(s.id);
    igual([depois?.done, depois?.cargaKg, depois?.notasExec], ['parcial', null, 'boa']);
  },

  'catalogue changes that came before the catalogue still apply': async () => {
    const mudanca: AlteracaoDoCatalogo = {
      exercicio_id: 'base-1',
      campos: { nome: 'Novo nome', origem: 'x' } as object,
      publico: null,
      oculto: true,
    };
    const carregados = catalogosCarregados;
    igual([await aplicarAlteracoesDoCatalogo([mudanca]), await aplicarAlteracoesDoCatalogo([mudanca])], [true, false]);
    igual(catalogosCarregados, carregados);
    await seedExerciciosIfNeeded();
    const e = await getExercicio('base-1');
    igual(
      [e?.nome, e?.oculto, e?.origem, e?.publico, await getExercicio('base-2')],
      ['Novo nome', 1, 'base', 'gr', null],
    );
    await aplicarAlteracoesDoCatalogo([]);
    igual([(await getExercicio('base-1'))?.nome, (await getExercicio('base-1'))?.oculto], ['Pega alta', 0]);
  },

  'a later catalogue brings its new exercises, changed as the server says, and leaves the others': async () => {
    await seedExerciciosIfNeeded();
    const { id: meu } = await createExercicio({ ...exercicio, nome: 'Meu' });
    const oculto = { exercicio_id: 'base-3', campos: {}, publico: null, oculto: true };
    await aplicarAlteracoesDoCatalogo([oculto]);
    const novos = ['base-3', 'base-4'].map((id) => ({ ...exercicio, id }));
    ligarConteudo({ ...CONTEUDO, versaoDoCatalogo: 2, catalogo: async () => [exercicio, ...novos] });
    await seedExerciciosIfNeeded();
    ligarConteudo(CONTEUDO);
    const linhas = await listExercicios();
    igual(
      linhas.map((e) => [e.id, e.nome, e.oculto]).sort(),
      [
        ['base-1', 'Pega alta', 0],
        ['base-3', 'Pega alta', 1],
        ['base-4', 'Pega alta', 0],
        [meu, 'Meu', 0],
      ].sort(),
    );
  },

  'built-in plans seeded without account give way to what the account has': async () => {
    await seedSessionPlansIfNeeded();
    igual([await idsDosPlanos(), await porEnviarDe('sessionPlans')], [['sp-a', 'sp-b', 'sp-c'], []]);
    await updateSessionPlan('sp-b', { ...novoPlano, nome: 'Meu' });
    await entrarNaConta(1);
    const enviadas = await getUnsynced();
    igual([enviadas.listas.sessionPlans.length, enviadas.listas.sessionPlanItems.length], [1, 2]);
    await markSynced(enviadas, T1);
    await applyServerSessionPlans([{ id: 'sp-a', nome: 'Editado noutro telefone' }], T1);
    await applyServerSessionPlanItems([{ id: 'spi-a-2', planId: 'sp-a', ordem: 1 }], T1);
    await applyServerDeletion('session_plans', 'sp-c');
    await guardarDoPull({ serverTime: T1 });
    igual(await idsDosPlanos(), ['sp-a', 'sp-b']);
    igual(
      [(await listSessionPlanItems('sp-a')).map((i) => i.id), await porEnviarDe('sessionPlans')],
      [['spi-a-2'], []],
    );
    igual(
      (await listSessionPlanItems('sp-b')).map((i) => i.id),
      ['spi-b-1', 'spi-b-2'],
    );
  },

  'exercises that two phones added in one place stand in the same order on both': async () => {
    const itens = [
      { id: 'b', planId: 'p', instanceId: 's', ordem: 4, createdAt: '2026-01-02T00:00:00.000Z' },
      { id: 'c', planId: 'p', instanceId: 's', ordem: 4, createdAt: '2026-01-01T00:00:00.000Z' },
      { id: 'a', planId: 'p', instanceId: 's', ordem: 4, createdAt: '2026-01-02T00:00:00.000Z' },
    ];
    await applyServerSessionPlanItems(itens, T1);
    await applyServerSessionInstanceItems(itens, T1);
    for (const lidos of [await listSessionPlanItems('p'), await listSessionInstanceItems('s')]) {
      igual(
        lidos.map(({ id }) => id),
        ['c', 'a', 'b'],
      );
    }
  },

  'a built-in plan edited without account comes into an existing account as a plan of its own': async () => {
    await entrarNaConta(1);
    await sairPeloBloqueio();
    await seedSessionPlansIfNeeded();
    await updateSessionPlan('sp-b', { ...novoPlano, nome: 'Meu' });
    await createSessionInstanceFromPlan('sp-b', { targetType: 'group', targetRef: null, date: '2026-01-01' });
    await entrarNaConta(1);
    const [meu, ...outros] = await listSessionPlans();
    const [sessao] = await listSessionInstances();
    igual([meu?.nome, meu?.id.length, outros.length, sessao?.planId === meu?.id], ['Meu', 36, 0, true]);
    igual((await porEnviarDe('sessionPlanItems')).length, 2);
  },

  'a signed-in coach gets the built-in plans after the first pull, unless the server knows them': async () => {
    await entrarNaConta(1);
    await seedSessionPlansIfNeeded();
    igual(await idsDosPlanos(), []);
    await setSetting('lastPull', T1);
    await seedSessionPlansIfNeeded();
    igual([await idsDosPlanos(), await porEnviarDe('sessionPlans')], [['sp-a', 'sp-b', 'sp-c'], []]);
    await guardarDoPull({ serverTime: T2 });
    igual(
      [await porEnviarDe('sessionPlans'), (await porEnviarDe('sessionPlanItems')).length],
      [['sp-a', 'sp-b', 'sp-c'], 5],
    );
    await deleteSessionPlan('sp-a');
    await seedSessionPlansIfNeeded();
    igual(await idsDosPlanos(), ['sp-b', 'sp-c']);
    await entrarNaConta(2);
    await applyServerDeletion('session_plans', 'sp-a');
    await setSetting('lastPull', T1);
    await seedSessionPlansIfNeeded();
    igual(await idsDosPlanos(), []);
  },

  'a team renamed or removed while its creation is on its way': async () => {
    const [muda, sai, nunca] = [await criarEquipaLocal('A'), await criarEquipaLocal('B'), await criarEquipaLocal('C')];
    await atualizarEquipaLocal(muda, { name: 'A0' });
    igual((await tentarEquipa(muda))?.name, 'A0');
    await tentarEquipa(sai);
    await enfileirarOpEquipa({ op: 'addMember', teamRef: sai, atletaId: 'a1' });
    igual(await addMembrosPendentes(sai), ['a1']);
    await atualizarEquipaLocal(muda, { name: 'A1' });
    await apagarEquipaLocal(sai);
    await apagarEquipaLocal(nunca);
    igual(
      (await equipasLocaisPorSincronizar()).map((e) => e.localId),
      [muda, sai],
    );
    await marcarEquipaSincronizada(muda, 5);
    await marcarEquipaSincronizada(sai, 6);
    igual(
      [(await equipasLocaisPorSincronizar()).length, (await opsEquipaPorEnviar()).map((o) => [o.op, o.teamRef])],
      [
        0,
        [
          ['updateTeam', muda],
          ['deleteTeam', sai],
        ],
      ],
    );
  },

  'an edit of a team names what was changed; one that an older version queued names all': async () => {
    const id = await criarEquipaLocal('A', 'Antes', 7);
    await tentarEquipa(id);
    await atualizarEquipaLocal(id, { description: null });
    await (await getDb()).run(
      `INSERT INTO team_ops_outbox (id, op, team_ref, name, clube_id, createdAt) VALUES ('v', 'updateTeam', '5', 'B', 3, ?)`,
      [T1],
    );
    igual(
      (await opsEquipaPorEnviar()).map(({ mudancas }) => mudancas),
      [{ description: null }, { name: 'B', description: null, clubeId: 3 }],
    );
    igual(
      (await equipasLocaisPorMostrar()).map(({ name, description, clubeId }) => [name, description, clubeId]),
      [['A', null, 7]],
    );
  },

  'a completed training stays completed in a list asked for earlier': async () => {
    const treino = (id: number, client_op_id: string | null = null) =>
      ({ id, status: 'pending', client_op_id }) as Assignment;
    const estados = async () => (await atribuicoesCache('athlete')).map((a) => [a.id, a.status]);
    await enfileirarOpAtribuicao('complete', 1);
    const op = await enfileirarOpAtribuicao('complete', 2);
    await enfileirarOpAtribuicao('delete', 1);
    await marcarOpAtribuicaoEnviada(op);
    await guardarAtribuicoesCache('athlete', [treino(3), treino(1), treino(2)], T1);
    igual(await estados(), [
      [3, 'pending'],
      [2, 'completed'],
    ]);
    await guardarAtribuicoesCache('athlete', [treino(2)], '9999');
    igual(await estados(), [[2, 'pending']]);
    // The operation was answered while the phone's clock was ahead: what others do until that time would never show.
    await (await getDb()).run("UPDATE assignment_ops_outbox SET syncedAt = '9998' WHERE id = ?", [op]);
    await guardarAtribuicoesCache('athlete', [treino(2)], T1);
    igual(await estados(), [[2, 'pending']]);
  },

  'the decision stored last counts': async () => {
    for (const decisao of ['aceite', 'descartada', 'reposta'] as const) await decidirObs('x', 'f', null, decisao);
    await decidirObs('y', 'f', null, 'descartada');
    const db = await getDb();
    await db.run('UPDATE pose_obs_decisoes SET porEnviar = 0');
    // So it does where the server lists all that was ever decided.
    const dela = (decisao: 'aceite' | 'reposta') => ({ analiseId: 'x', faltaId: 'f', decisao });
    await receberDecisoes([dela('aceite'), dela('reposta')], db);
    igual(
      [await getDecisoesObs(), await agregarDecisoesPorFalta()],
      [{ 'x:f': 'reposta', 'y:f': 'descartada' }, { f: { aceites: 0, descartes: 1 } }],
    );
  },

  'an athlete who leaves, by hand or by a pull, leaves the cached teams, squads and given trainings': async () => {
    const { id: aMao } = await createAtleta({ nome: 'Gil', dataNascimento: '2012-01-01' });
    const guardados = (ids: string[]) => ({
      equipa: { id: 7, members: ids.map((atleta_id) => ({ atleta_id })) },
      treinos: ids.map((atleta_id) => ({ id: atleta_id.length, atleta_id }) as Assignment),
      lista: [
        { id: 7, members_count: ids.length },
        { id: 8, members_count: 5 },
      ],
      plantel: JSON.stringify(ids.map((id) => ({ id }))),
    });
    const antes = guardados([aMao, 'self-9', 'fica']);
    await cacheSet('team:7', antes.equipa);
    await cacheSet('team:7:assignments', antes.treinos);
    await cacheSet('teams:list', antes.lista);
    await setSetting('plantel:7', antes.plantel);
    await guardarAtribuicoesCache('coach', antes.treinos);

    await deleteAtleta(aMao);
    await applyServerDeletion('atletas', 'self-9');

    const depois = guardados(['fica']);
    igual(
      {
        equipa: await cacheGet('team:7'),
        treinos: await cacheGet('team:7:assignments'),
        lista: await cacheGet('teams:list'),
        plantel: await getSetting('plantel:7'),
      },
      depois,
    );
    igual(await atribuicoesCache('coach'), depois.treinos);
  },

  'a reply or a draft on its way when an athlete leaves brings no name back': async () => {
    const deUm = [{ id: 1, atleta_id: 'self-9' } as Assignment];
    await comSaidas(async (sairam) => {
      void guardarRascunho('atleta', 'self-9', { nome: 'Inês' });
      void guardarRascunho('atleta', 'self-9', { nome: 'Inês C.' });
      const saida = applyServerDeletion('atletas', 'self-9');
      await guardarAtribuicoesCache('coach', deUm, T1, undefined, sairam);
      await saida;
    });
    igual(await atribuicoesCache('coach'), []);
    igual(await lerRascunho('atleta', 'self-9'), null);
  },

  'a clinical state stays with its day until the server no longer tells it, or the athlete is gone': async () => {
    const parado = { estado: 'parado', label: 'Sem treinar', orfao: false, fisio_nome: null };
    const deUm = [{ atleta_id: 'um', ...parado }];
    await applyServerAtletas([{ id: 'um', user_id: 7 }, { id: 'dois', user_id: 8 }, { id: 'sem conta' }], T1);
    const db = await getDb();
    const ver = async () =>
      [...(await estadosClinicos(db))]
        .map(([id, { dados, pedidaEm }]) => `${id}: ${dados?.label ?? '-'} ${pedidaEm}`)
        .sort();

    await guardarEstadosClinicos(db, [...deUm, { atleta_id: 'de outra', ...parado }], '1.1');
    igual(await ver(), ['dois: - 1.1', 'um: Sem treinar 1.1']);
    await guardarEstadoClinico(db, 'dois', parado, '1.3');
    await guardarEstadosClinicos(db, deUm, '1.2');
    igual(await ver(), ['dois: Sem treinar 1.3', 'um: Sem treinar 1.2']);
    // Of a squad a service may tell only the labels: a note that the athlete's own file has brought stays.
    await guardarEstadoClinico(db, 'um', { ...parado, nota: 'Sem saltos' }, '1.2');
    await guardarEstadosClinicos(db, [...deUm, { atleta_id: 'dois', ...parado }], '1.3');
    igual((await estadosClinicos(db)).get('um')?.dados?.nota, 'Sem saltos');
    await guardarEstadoClinico(db, 'um', parado, '1.3');

    // An athlete whose state is no longer told may still have restrictions: the phone forgets the state, and doesn't
    // show "none".
    for (const quando of ['1.4', '1.5']) await guardarEstadosClinicos(db, deUm, quando);
    igual(await ver(), ['um: Sem treinar 1.5']);
    await guardarEstadoClinico(db, 'dois', null, '1.6');
    await guardarEstadoClinico(db, 'um', false, '1.6');
    igual(await ver(), ['dois: - 1.6']);

    await setSetting('pull_so_leitura', '["dois"]');
    igual(await ver(), []);
    await setSetting('pull_so_leitura', '[]');
    await applyServerDeletion('atletas', 'dois');
    igual(await cacheGet('clinico:dois'), null);
  },

  'a draft stays until it is dropped, or until its athlete leaves the phone': async () => {
    const sai = await createAtleta({ nome: 'Inês', dataNascimento: '2012-03-01', posicao: 'GR', sexo: null });
    const [doAtleta, com] = [`${sai.id}:joelho`, { nota: { de: '', para: 'Gelo' } }];
    for (const [que, qual] of [
      ['plano', 'p'] as const,
      ['clipe', doAtleta] as const,
      ['clipe', `${sai.id}2`] as const,
    ]) {
      void guardarRascunho(que, qual, {});
      void guardarRascunho(que, qual, com);
    }
    void guardarRascunho('plano', '', com);
    void guardarRascunho('plano', '', null);
    // A note to the whole team may name any of its athletes.
    void guardarRascunho(NOTA_DA_EQUIPA, '7', com);
    const lidos = async () => [
      await lerRascunho(NOTA_DA_EQUIPA, '7'),
      await lerRascunho('plano', 'p'),
      await lerRascunho('plano', ''),
      await lerRascunho('clipe', doAtleta),
      await lerRascunho('clipe', `${sai.id}2`),
    ];
    igual(await lidos(), [com, com, null, com, com]);
    await deleteAtleta(sai.id);
    igual(await lidos(), [null, com, null, null, com]);
  },

  'a linked athlete who leaves takes along the analyses that no sync knows': async () => {
    const atletas = [
      { id: 'pelo-pull', user_id: 7 },
      { id: 'retirada', user_id: 8 },
      { id: 'fica', user_id: 9 },
      { id: 'fundida' },
    ];
    await applyServerAtletas(atletas, T1);
    for (const { id } of atletas) {
      for (const status of ['a_processar', 'falhou'] as const) {
        await createPoseAnalise({ atletaId: id, atletaNome: id, vista: 'frontal', status });
      }
    }
    await deleteAtleta('retirada');
    for (const id of ['pelo-pull', 'fundida']) await applyServerDeletion('atletas', id);
    // Of the unfinished analyses, only one that may still get a result follows a merge.
    igual(
      (await listPoseAnalises()).map((a) => a.atletaId),
      ['fundida', 'fica', 'fica'],
    );
  },

  'an analysis under way keeps its job; a finished one becomes a record to send, and no late answer undoes it':
    async () => {
      const { id } = await createPoseAnalise({
        atletaId: null,
        atletaNome: '',
        vista: 'frontal',
        status: 'pendente',
        jobId: 'j',
        pollUrl: 'u',
        readToken: 't',
      });
      const db = await getDb();
      const trabalho = () => db.first('SELECT status, jobId, pollUrl, readToken FROM pose_analyses');
      const metricas = { x: { valor: 1, std: null, classe: null } };
      await aplicarResultadoAnalise(id, 'a_processar', metricas);
      igual(
        [await trabalho(), (await listPoseAnalises())[0]?.metricas],
        [{ status: 'a_processar', jobId: 'j', pollUrl: 'u', readToken: 't' }, {}],
      );
      await aplicarResultadoAnalise(id, 'pronta', metricas);
      igual(await aplicarResultadoAnalise(id, 'a_processar'), false);
      igual(
        [await trabalho(), (await getUnsynced()).listas.poseAnalises[0]?.metricas],
        [{ status: 'pronta', jobId: 'j', pollUrl: null, readToken: null }, metricas],
      );
    },
};
