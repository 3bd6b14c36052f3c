import type { Db, Valor } from '@/data/db';
import { type Apagado, type ColunaDoSync, type ListaDoSync, type RespostaDoPull, TABELA_DA_LISTA } from '@/data/tipos';
import { CURRENT_ATLETA_KEY } from './atletaAtual';
import { getDb } from './base';
import { gravarDefinicao } from './chaveValor';
import { exerciciosPorGravar } from './desenhos';
import { porEnviar } from './enviar';
import { esquecerAtletas, largarAnalisesPorAcabar, largarFalhadasSemAtleta } from './esquecerAtletas';
import { EM_LISTA, eLista, eObjeto, inserirTodas, type Linha } from './linhas';
import { PARAMS_VERSION } from './params';
import { seguirFusoesPedidas } from './perfil';
import { cederPlanosBase, ePlanoBase, soltarPlanosBase } from './planosBase';
import { deixarItensAosTreinos } from './treinosSemPlano';

type Recebida = Record<string, unknown>;

const texto = (valor: unknown, senao = '') => (valor ?? senao) as string;
const ouNulo = (valor: unknown) => (valor ?? null) as string | number | null;
const numero = (valor: unknown, senao = 0) => Number(valor ?? senao) || 0;
const sim = (valor: unknown) => (valor === true || valor === 1 ? 1 : 0);
const jsonDe = (valor: unknown, serve: (v: unknown) => boolean, senao: unknown) =>
  JSON.stringify(serve(valor) ? valor : senao);
const params = (valor: unknown) => jsonDe(valor, eObjeto, { paramsVersion: PARAMS_VERSION });

/** What `COLUNAS` leaves out: the first two are added for all lists; the last is of older apps, and isn't pulled. */
type ForaDaqui = 'id' | 'createdAt' | 'sequencial';
type Colunas = { [L in ListaDoSync]: (r: Recebida) => Record<Exclude<ColunaDoSync<L>, ForaDaqui>, Valor> };

/** For each list, what a pulled row writes; what it lacks takes a default, also over an existing row. */
const COLUNAS: Colunas = {
  atletas: (r) => ({
    user_id: ouNulo(r.user_id),
    nome: texto(r.nome),
    dataNascimento: texto(r.dataNascimento),
    escalao: texto(r.escalao),
    posicao: texto(r.posicao, 'GR'),
    sexo: ouNulo(r.sexo),
  }),
  resultados: (r) => ({
    atletaId: texto(r.atletaId),
    assignment_id: ouNulo(r.assignment_id),
    atletaNome: texto(r.atletaNome),
    drill: texto(r.drill, 'pose'),
    levelId: texto(r.levelId),
    speed: numero(r.speed),
    modo: texto(r.modo),
    targetMode: texto(r.targetMode, 'temporizado'),
    duracaoMs: numero(r.duracaoMs),
    pontos: numero(r.pontos),
    acertos: numero(r.acertos),
    erros: numero(r.erros),
    falsosPositivos: numero(r.falsosPositivos),
  }),
  exercicios: (r) => ({
    origem: texto(r.origem, 'custom'),
    nome: texto(r.nome),
    categoria: texto(r.categoria, 'tecnica'),
    subcategoria: ouNulo(r.subcategoria),
    proposalStatus: texto(r.proposal_status, 'none'),
    copiaDe: ouNulo(r.copia_de),
    publico: ouNulo(r.publico),
    oculto: sim(r.oculto),
    fase: texto(r.fase, 'formacao'),
    escalaoMin: texto(r.escalaoMin, 'Sub-13'),
    escalaoMax: texto(r.escalaoMax, 'Sénior'),
    // An exercise that an administrator writes comes without a duration.
    duracaoMin: numero(r.duracaoMin) || 15,
    intensidade: numero(r.intensidade, 3),
    material: texto(r.material),
    descricao: texto(r.descricao),
  }),
  mesociclos: (r) => ({ nome: texto(r.nome), inicio: texto(r.inicio), fim: texto(r.fim), foco: texto(r.foco) }),
  sessionPlans: (r) => ({
    nome: texto(r.nome),
    escalao: texto(r.escalao),
    fase: texto(r.fase),
    origin: texto(r.origin, 'manual'),
    targetType: texto(r.targetType, 'group'),
    targetRef: ouNulo(r.targetRef),
    createdBy: texto(r.createdBy),
  }),
  sessionPlanItems: (r) => ({
    planId: texto(r.planId),
    ordem: numero(r.ordem),
    exerciseId: texto(r.exerciseId),
    autonomo: sim(r.autonomo),
    sets: ouNulo(r.sets),
    restSec: ouNulo(r.restSec),
    durationSec: ouNulo(r.durationSec),
    notes: ouNulo(r.notes),
    params: params(r.params),
  }),
  sessionInstances: (r) => ({
    planId: ouNulo(r.planId),
    targetType: texto(r.targetType, 'group'),
    targetRef: ouNulo(r.targetRef),
    presencas: jsonDe(r.presencas, eLista, []),
    ausencias: jsonDe(r.ausencias, eObjeto, {}),
    date: texto(r.date),
    status: texto(r.status, 'planeada'),
  }),
  sessionInstanceItems: (r) => ({
    instanceId: texto(r.instanceId),
    ordem: numero(r.ordem),
    exerciseId: texto(r.exerciseId),
    exerciseNome: texto(r.exerciseNome),
    exerciseCategoria: texto(r.exerciseCategoria, 'tecnica'),
    sets: ouNulo(r.sets),
    restSec: ouNulo(r.restSec),
    durationSec: ouNulo(r.durationSec),
    notes: ouNulo(r.notes),
    params: params(r.params),
    done: texto(r.done, 'nao'),
    cargaKg: ouNulo(r.cargaKg),
    notasExec: ouNulo(r.notasExec),
    resultRef: ouNulo(r.resultRef),
  }),
  poseAnalises: (r) => ({
    atletaId: ouNulo(r.atletaId),
    atletaNome: texto(r.atletaNome),
    instanceItemId: ouNulo(r.instanceItemId),
    vista: texto(r.vista, 'frontal'),
    avaliacao: ouNulo(r.avaliacao),
    faltas: texto(r.faltas),
    metricas: jsonDe(r.metricas, eObjeto, {}),
    status: texto(r.status, 'feita'),
  }),
  measurements: (r) => ({
    atleta_id: texto(r.atleta_id),
    tipo: texto(r.tipo, 'peso'),
    valor: numero(r.valor),
    medido_em: texto(r.medido_em),
  }),
};

/** A result is a fact of this phone: over an existing one the server changes only whose it is and its score. */
const SOBRE_UM_RESULTADO = ['atletaId', 'assignment_id', 'pontos', 'acertos', 'erros'];

/**
 * The rows that don't stand here already just as they came: after a sign-in the server sends all that the phone has. Those
 * keep the time of the pull before, which nobody reads.
 */
async function soAsQueMudam(db: Db, tabela: string, linhas: Linha[], reescritas: string[]): Promise<Linha[]> {
  if (!(await db.first(`SELECT 1 FROM ${tabela} WHERE syncedAt <> '' LIMIT 1`))) return linhas;
  const comparadas = ['id', ...reescritas];
  const tidas = await db.first<{ linhas: string | null }>(
    `SELECT group_concat(json_array(${comparadas.join(', ')}), char(10)) AS linhas FROM ${tabela}
     WHERE syncedAt <> '' AND id ${EM_LISTA}`,
    [JSON.stringify(linhas.map(({ id }) => id))],
  );
  const iguais = new Set(tidas?.linhas?.split('\n'));
  const mudam = linhas.filter((linha) => !iguais.has(JSON.stringify(comparadas.map((coluna) => linha[coluna]))));
  // All versions of a row that changes are kept: the last one has to hold, also when it is what stands here.
  const ids = new Set(mudam.map(({ id }) => id));
  return linhas.filter(({ id }) => ids.has(id));
}

async function aplicar(lista: ListaDoSync, linhas: readonly Recebida[], serverTime: string, db?: Db): Promise<void> {
  const base = db ?? (await getDb());
  const prontas = linhas
    .filter((r) => r.id != null)
    .map((r) => ({
      id: texto(r.id),
      ...COLUNAS[lista](r),
      createdAt: texto(r.createdAt, serverTime),
      syncedAt: serverTime,
    }));
  const [primeira] = prontas;
  if (!primeira) return;
  const tabela = TABELA_DA_LISTA[lista];
  const reescritas =
    lista === 'resultados'
      ? SOBRE_UM_RESULTADO
      : Object.keys(primeira).filter((coluna) => !['id', 'createdAt', 'syncedAt'].includes(coluna));
  await inserirTodas(
    base,
    tabela,
    await soAsQueMudam(base, tabela, prontas, reescritas),
    `ON CONFLICT (id) DO UPDATE SET mudadas = NULL,
       ${[...reescritas, 'syncedAt'].map((c) => `${c} = excluded.${c}`).join(', ')}`,
  );
}

type AplicarLista = (linhas: readonly Recebida[], serverTime: string, db?: Db) => Promise<void>;
const aplicarA =
  (lista: ListaDoSync): AplicarLista =>
  (linhas, serverTime, db) =>
    aplicar(lista, linhas, serverTime, db);

export const applyServerAtletas = aplicarA('atletas');
export const applyServerResultados = aplicarA('resultados');
export const applyServerExercicios = aplicarA('exercicios');
export const applyServerMesociclos = aplicarA('mesociclos');
export const applyServerSessionPlanItems = aplicarA('sessionPlanItems');
export const applyServerSessionInstances = aplicarA('sessionInstances');
export const applyServerSessionInstanceItems = aplicarA('sessionInstanceItems');
export const applyServerPoseAnalises = aplicarA('poseAnalises');
export const applyServerMeasurements = aplicarA('measurements');

export async function applyServerSessionPlans(linhas: readonly Recebida[], serverTime: string, db?: Db): Promise<void> {
  await (db ?? (await getDb())).transaction(async (tx) => {
    await aplicar('sessionPlans', linhas, serverTime, tx);
    const deBase = linhas.map((r) => String(r.id)).filter(ePlanoBase);
    if (deBase.length) await cederPlanosBase(tx, deBase);
  });
}

/** What goes with a deleted plan or session. */
const ITENS: Record<string, [tabela: string, coluna: string]> = {
  session_plans: ['session_plan_items', 'planId'],
  session_instances: ['session_instance_items', 'instanceId'],
};

/** Removes what the server says is deleted, a table at a time; a name that isn't a synced table changes nothing. */
export async function applyServerDeletions(apagados: readonly Apagado[], db?: Db): Promise<void> {
  await (db ?? (await getDb())).transaction(async (tx) => {
    // These exercises stay in the library: nothing else leads to what the coach has drawn, and a save begins them anew.
    const desenhados = new Set(await exerciciosPorGravar(tx));
    for (const tabela of Object.values(TABELA_DA_LISTA)) {
      const ids = apagados.filter((a) => a.collection === tabela && !desenhados.has(a.id)).map((a) => a.id);
      if (!ids.length) continue;
      const lista = JSON.stringify(ids);
      const itens = ITENS[tabela];
      if (tabela === 'session_plans') await deixarItensAosTreinos(tx, ids);
      if (tabela === 'atletas') await largarAnalisesPorAcabar(tx, ids);
      if (itens) await tx.run(`DELETE FROM ${itens[0]} WHERE ${itens[1]} ${EM_LISTA}`, [lista]);
      await tx.run(`DELETE FROM ${tabela} WHERE id ${EM_LISTA}`, [lista]);
      if (tabela === 'session_plans' && ids.some(ePlanoBase)) await cederPlanosBase(tx, ids);
      if (tabela === 'atletas') {
        await seguirFusoesPedidas(tx, ids);
        // Nobody is chosen once the chosen athlete is gone: otherwise the drills would record for somebody who isn't
        // there.
        await tx.run(`UPDATE settings SET value = '' WHERE key = ? AND value ${EM_LISTA}`, [CURRENT_ATLETA_KEY, lista]);
        await esquecerAtletas(tx, ids);
      }
    }
    // This runs at every pull, whatever was deleted: an analysis may fail after its athlete has left.
    await largarFalhadasSemAtleta(tx);
  });
}

export const applyServerDeletion = (collection: string, id: string, db?: Db): Promise<void> =>
  applyServerDeletions([{ collection, id }], db);

/**
 * Takes from a pull the rows that must not be written now: those whose own copy holds an unsent change, those deleted
 * here whose deletion the server doesn't know yet, and the items of a plan or session deleted here. Call it in the
 * transaction that writes the rest. When `largou` is true the watermark keeps its value, so that nothing is missed.
 */
export async function tirarPorEnviar(
  pull: RespostaDoPull,
  db?: Db,
): Promise<{ pull: RespostaDoPull; largou: boolean }> {
  const base = db ?? (await getDb());
  const apagados = new Set(
    (await base.all<Apagado>('SELECT collection, id FROM deletions')).map((a) => `${a.collection}/${a.id}`),
  );
  const resto = { ...pull };
  let largou = false;
  for (const lista of Object.keys(TABELA_DA_LISTA) as ListaDoSync[]) {
    const linhas = pull[lista];
    if (!linhas?.length) continue;
    const tabela = TABELA_DA_LISTA[lista];
    const editadas = await base.all<{ id: string }>(`SELECT id FROM ${tabela} WHERE ${porEnviar(tabela)}`);
    const daqui = new Set(editadas.map((linha) => linha.id));
    if (!daqui.size && !apagados.size) continue;
    const dono = Object.entries(ITENS).find(([, [itens]]) => itens === tabela);
    resto[lista] = linhas.filter(
      (r) =>
        !daqui.has(String(r.id)) &&
        !apagados.has(`${tabela}/${r.id}`) &&
        !(dono && apagados.has(`${dono[0]}/${r[dono[1][1]]}`)),
    );
    largou ||= resto[lista]?.length !== linhas.length;
  }
  return { pull: resto, largou };
}

/** Keeps what comes beside the lists, whole at each pull. Tells whether built-in plans waited for it to be sent. */
export async function guardarDoPull({ soLeitura, niveis }: RespostaDoPull, db?: Db): Promise<boolean> {
  return (db ?? (await getDb())).transaction(async (tx) => {
    await gravarDefinicao(tx, 'pull_so_leitura', JSON.stringify(soLeitura ?? []));
    await gravarDefinicao(tx, 'pull_niveis', JSON.stringify(niveis ?? {}));
    return soltarPlanosBase(tx);
  });
}
