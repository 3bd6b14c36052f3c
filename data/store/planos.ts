import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { SessionPlan, SessionPlanItem } from '@/data/tipos';
import { alterar, type DaLinha, SEM_MUDANCAS } from './alterar';
import { apagarLinha, enterrar } from './apagados';
import { getDb } from './base';
import { type Anotada, type LinhaDeItemDoPlano, lerItemDoPlano, lerPlano } from './formas';
import { nowIso, uuid } from './ids';
import { contarPor, inserir, porNome } from './linhas';

export type CamposDoPlano = Omit<SessionPlan, DaLinha | 'createdBy'> & { createdBy?: string };
type CamposDoItem = Omit<SessionPlanItem, DaLinha>;

const colunasDoPlano = ({ nome, escalao, fase, origin, targetType, targetRef, createdBy = '' }: CamposDoPlano) => ({
  nome,
  escalao,
  fase,
  origin,
  targetType,
  targetRef,
  createdBy,
});

const colunasDoItem = (item: CamposDoItem) => ({
  planId: item.planId,
  ordem: item.ordem,
  exerciseId: item.exerciseId,
  autonomo: item.autonomo ? 1 : 0,
  sets: item.sets ?? null,
  restSec: item.restSec ?? null,
  durationSec: item.durationSec ?? null,
  notes: item.notes ?? null,
  params: JSON.stringify(item.params),
});

export async function createSessionPlan(campos: CamposDoPlano, db?: Db): Promise<SessionPlan> {
  const plano: SessionPlan = { id: uuid(), ...colunasDoPlano(campos), createdAt: nowIso(), syncedAt: null };
  await inserir(db ?? (await getDb()), 'session_plans', { ...plano });
  markDirty();
  return plano;
}

/** Writes what it is given, and nothing else. False when the plan isn't there. */
export async function updateSessionPlan(id: string, campos: Partial<CamposDoPlano>, db?: Db): Promise<boolean> {
  const existe = await alterar(db ?? (await getDb()), 'sessionPlans', id, campos);
  markDirty();
  return existe;
}

export const deleteSessionPlan = (id: string): Promise<void> =>
  apagarLinha('session_plans', id, { tabela: 'session_plan_items', coluna: 'planId' });

export async function getSessionPlan(id: string, db?: Db): Promise<SessionPlan | null> {
  const linha = await (db ?? (await getDb())).first<Anotada<SessionPlan>>('SELECT * FROM session_plans WHERE id = ?', [
    id,
  ]);
  return linha && lerPlano(linha);
}

/** By phase, then by name. */
export async function listSessionPlans(): Promise<SessionPlan[]> {
  const linhas = await (await getDb()).all<Anotada<SessionPlan>>(
    'SELECT * FROM session_plans ORDER BY fase, nome COLLATE NOCASE',
  );
  return porNome(linhas.map(lerPlano), ({ fase }) => fase);
}

async function criarItem(db: Db, campos: CamposDoItem): Promise<SessionPlanItem> {
  const daLinha = { id: uuid(), createdAt: nowIso(), syncedAt: null };
  await inserir(db, 'session_plan_items', { ...colunasDoItem(campos), ...daLinha });
  return { ...campos, ...daLinha };
}

export async function createSessionPlanItem(campos: CamposDoItem): Promise<SessionPlanItem> {
  const item = await criarItem(await getDb(), campos);
  markDirty();
  return item;
}

export async function updateSessionPlanItem(id: string, campos: Partial<CamposDoItem>): Promise<void> {
  await alterar(await getDb(), 'sessionPlanItems', id, campos);
  markDirty();
}

export const deleteSessionPlanItem = (id: string): Promise<void> => apagarLinha('session_plan_items', id);

/** Makes the plan's items equal to the given list: those with an id take what is given, the others are created. */
export async function replaceSessionPlanItems(
  planId: string,
  itens: readonly (Omit<CamposDoItem, 'planId'> & { id?: string })[],
  db?: Db,
): Promise<void> {
  await (db ?? (await getDb())).transaction(async (tx) => {
    const antes = await tx.all<{ id: string }>('SELECT id FROM session_plan_items WHERE planId = ?', [planId]);
    const ficam = new Set<string>();
    for (const { id, ...campos } of itens) {
      const item = { ...campos, planId };
      // An item that another phone removed while the editor was open is made anew.
      const existe = id !== undefined && (await alterar(tx, 'sessionPlanItems', id, item));
      ficam.add(existe ? id : (await criarItem(tx, item)).id);
    }
    for (const { id } of antes) {
      if (ficam.has(id)) continue;
      await tx.run('DELETE FROM session_plan_items WHERE id = ?', [id]);
      await enterrar(tx, 'session_plan_items', id, planId);
      // A service may hear of it only when the plan comes without the item.
      await tx.run(`UPDATE session_plans SET ${SEM_MUDANCAS} WHERE id = ?`, [planId]);
    }
  });
  markDirty();
}

export async function listSessionPlanItems(planId: string, db?: Db): Promise<SessionPlanItem[]> {
  const linhas = await (db ?? (await getDb())).all<LinhaDeItemDoPlano>(
    'SELECT * FROM session_plan_items WHERE planId = ? ORDER BY ordem, createdAt, id',
    [planId],
  );
  return linhas.map(lerItemDoPlano);
}

/** The number of items of each plan that has any. */
export const contarItensDosPlanos = async (): Promise<Map<string, number>> =>
  contarPor(await getDb(), 'session_plan_items', 'planId');

/** Whether the plan has changes that the server may not know yet. */
export async function planoPorEnviar(id: string, db?: Db): Promise<boolean> {
  return !!(await (db ?? (await getDb())).first(
    `SELECT 1 FROM session_plans WHERE id = ?1 AND syncedAt IS NULL
     UNION ALL SELECT 1 FROM session_plan_items WHERE planId = ?1 AND syncedAt IS NULL
     UNION ALL SELECT 1 FROM deletions WHERE collection = 'session_plan_items' AND coalesce(pai, ?1) = ?1`,
    [id],
  ));
}
