import { markDirty } from '@/data/agenda';
import { EXERCICIO_REMOVIDO, foiRemovido } from '@/data/exercicioRemovido';
import { type Marcas, marcaDe, marcar, PLANTEL } from '@/data/presencas';
import type { SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { alterar, type DaLinha } from './alterar';
import { apagarLinha } from './apagados';
import { getDb } from './base';
import { type LinhaDeInstancia, type LinhaDeItemDaInstancia, lerInstancia, lerItemDaInstancia } from './formas';
import { nowIso, uuid } from './ids';
import { contarPor, eObjeto, inserir, inserirTodas, type Linha } from './linhas';
import { getSessionPlan, listSessionPlanItems } from './planos';

type Ausencias = SessionInstance['ausencias'];
type CamposDaInstancia = Omit<SessionInstance, DaLinha | 'ausencias'> & {
  ausencias?: Ausencias;
};

/** An empty list stands for "nobody absent", as older screens wrote it. */
export function gravarAusencias(ausencias: Ausencias | unknown[] | undefined): string | null {
  if (ausencias == null) return null;
  return JSON.stringify(eObjeto(ausencias) ? ausencias : {});
}

const colunas = ({ planId, targetType, targetRef, presencas, date, status }: CamposDaInstancia): Linha => ({
  planId,
  targetType,
  targetRef,
  presencas: JSON.stringify(presencas),
  date,
  status,
});

const nova = (campos: CamposDaInstancia): SessionInstance => ({
  id: uuid(),
  ...campos,
  ausencias: campos.ausencias ?? {},
  createdAt: nowIso(),
  syncedAt: null,
});

const linhaDe = (instancia: SessionInstance): Linha => ({
  id: instancia.id,
  ...colunas(instancia),
  ausencias: gravarAusencias(instancia.ausencias),
  createdAt: instancia.createdAt,
});

export async function createSessionInstance(campos: CamposDaInstancia): Promise<SessionInstance> {
  const instancia = nova(campos);
  await inserir(await getDb(), 'session_instances', linhaDe(instancia));
  markDirty();
  return instancia;
}

/** Makes a dated session of a plan: a copy, which later edits of the plan and its exercises don't reach. */
export async function createSessionInstanceFromPlan(
  planId: string,
  {
    targetType,
    targetRef,
    presencas = [],
    date,
  }: Pick<SessionInstance, 'targetType' | 'targetRef' | 'date'> & { presencas?: string[] },
): Promise<SessionInstance> {
  const instancia = nova({ planId, targetType, targetRef, presencas, date, status: 'planeada' });
  await (await getDb()).transaction(async (tx) => {
    if (!(await getSessionPlan(planId, tx))) throw new Error('Plano de sessão não encontrado.');
    const exercicios = await tx.all<{ id: string; nome: string; categoria: string }>(
      `SELECT id, nome, categoria FROM exercicios
       WHERE id IN (SELECT exerciseId FROM session_plan_items WHERE planId = ?)`,
      [planId],
    );
    const porId = new Map(exercicios.map((exercicio) => [exercicio.id, exercicio]));
    await inserir(tx, 'session_instances', linhaDe(instancia));
    const itens = (await listSessionPlanItems(planId, tx)).map((item) => ({
      id: uuid(),
      instanceId: instancia.id,
      ordem: item.ordem,
      exerciseId: item.exerciseId,
      exerciseNome: porId.get(item.exerciseId)?.nome ?? EXERCICIO_REMOVIDO,
      exerciseCategoria: porId.get(item.exerciseId)?.categoria ?? 'tecnica',
      sets: item.sets,
      restSec: item.restSec,
      durationSec: item.durationSec,
      notes: item.notes,
      params: JSON.stringify(item.params),
      createdAt: instancia.createdAt,
    }));
    await inserirTodas(tx, 'session_instance_items', itens, '');
  });
  markDirty();
  return instancia;
}

/** What a session's edit changes; of its attendance, the athletes whom somebody has marked. */
export type MudancaDaSessao = Partial<Pick<SessionInstance, 'date' | 'status'>> & Marcas;

export async function updateSessionInstance(
  id: string,
  { date, status, marcas = {}, plantel = [] }: MudancaDaSessao,
): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    const linha = await tx.first<LinhaDeInstancia>('SELECT * FROM session_instances WHERE id = ?', [id]);
    const marcados = Object.keys(marcas);
    const presencas = linha && marcados.length + plantel.length ? marcar(lerInstancia(linha), { marcas, plantel }) : {};
    const nomes = [...(plantel.length ? [PLANTEL] : []), ...marcados.map(marcaDe)];
    await alterar(tx, 'sessionInstances', id, { date, status, ...presencas }, nomes);
  });
  markDirty();
}

/** An absent field keeps its value. Null clears it, except for `done`, which always has one. */
export async function updateSessionInstanceItemExec(
  id: string,
  {
    done,
    cargaKg,
    notasExec,
    resultRef,
  }: Partial<Pick<SessionInstanceItem, 'cargaKg' | 'notasExec' | 'resultRef'>> & {
    done?: SessionInstanceItem['done'] | null;
  },
): Promise<void> {
  const mudancas = { done: done ?? undefined, cargaKg, notasExec, resultRef };
  const existe = await alterar(await getDb(), 'sessionInstanceItems', id, mudancas);
  if (existe) markDirty();
}

export const deleteSessionInstance = (id: string): Promise<void> =>
  apagarLinha('session_instances', id, { tabela: 'session_instance_items', coluna: 'instanceId' });

export async function getSessionInstance(id: string): Promise<SessionInstance | null> {
  const linha = await (await getDb()).first<LinhaDeInstancia>('SELECT * FROM session_instances WHERE id = ?', [id]);
  return linha && lerInstancia(linha);
}

/** Newest first. */
export async function listSessionInstances(): Promise<SessionInstance[]> {
  const linhas = await (await getDb()).all<LinhaDeInstancia>(
    'SELECT * FROM session_instances ORDER BY date DESC, createdAt DESC',
  );
  return linhas.map(lerInstancia);
}

/** The sessions from one day to another, both included, oldest first. */
export async function listSessionInstancesByRange(from: string, to: string): Promise<SessionInstance[]> {
  const linhas = await (await getDb()).all<LinhaDeInstancia>(
    'SELECT * FROM session_instances WHERE date BETWEEN ? AND ? ORDER BY date, createdAt',
    [from, to],
  );
  return linhas.map(lerInstancia);
}

export async function listSessionInstanceItems(instanceId: string): Promise<SessionInstanceItem[]> {
  const linhas = await (await getDb()).all<LinhaDeItemDaInstancia & { nome: string | null; categoria: string | null }>(
    `SELECT i.*, e.nome, e.categoria FROM session_instance_items i LEFT JOIN exercicios e ON e.id = i.exerciseId
     WHERE i.instanceId = ? ORDER BY i.ordem, i.createdAt, i.id`,
    [instanceId],
  );
  return linhas.map(({ nome, categoria, ...linha }) => {
    // A phone that lacks an exercise schedules it as removed.
    const conhecido = nome && categoria && foiRemovido(linha);
    return lerItemDaInstancia(conhecido ? { ...linha, exerciseNome: nome, exerciseCategoria: categoria } : linha);
  });
}

/** The number of items of each session that has any. */
export const contarItensDasSessoes = async (): Promise<Map<string, number>> =>
  contarPor(await getDb(), 'session_instance_items', 'instanceId');
