import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { PlanoBase } from '@/data/tipos';
import { anotar, SEM_MUDANCAS } from './alterar';
import { contaAberta, getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { conteudo } from './conteudo';
import { nowIso } from './ids';
import { EM_LISTA, inserirTodas, type Linha } from './linhas';

const SEMEADOS = 'seedSessionPlansV2';

/**
 * The built-in plans have the same ids on every phone of a coach, and another phone may have edited them since the last
 * pull. They therefore wait for the next one before they are sent: they carry this mark in `syncedAt`, which any edit
 * clears.
 */
const A_ESPERA = '';

/** The ids of the plans that the coach has edited, or of which an item was edited. */
export const TOCADOS = `SELECT id FROM session_plans WHERE syncedAt IS NULL
  UNION SELECT planId FROM session_plan_items WHERE syncedAt IS NULL`;

export const ePlanoBase = (id: unknown): boolean => String(id).startsWith('sp-');

/**
 * For built-in plans of which the server has told: drops the items that were seeded here, since it alone knows the
 * right ones, and notes that this account has had its seeding.
 */
export async function cederPlanosBase(tx: Db, ids: readonly string[]): Promise<void> {
  await tx.run(
    `DELETE FROM session_plan_items WHERE syncedAt = ? AND planId ${EM_LISTA} AND planId NOT IN (${TOCADOS})`,
    [A_ESPERA, JSON.stringify(ids)],
  );
  await gravarDefinicao(tx, SEMEADOS, '1');
}

/** An edited plan is the coach's own: it goes to the server with the items that weren't touched. */
export async function soltarPlanosTocados(tx: Db): Promise<void> {
  const soltar = `SET ${SEM_MUDANCAS} WHERE syncedAt = ?`;
  await tx.run(`UPDATE session_plan_items ${soltar} AND planId IN (${TOCADOS})`, [A_ESPERA]);
  await tx.run(`UPDATE session_plans ${soltar} AND id IN (${TOCADOS})`, [A_ESPERA]);
}

/** After a pull, what still waits is unknown to the server and goes with the next push. Tells whether there was any. */
export async function soltarPlanosBase(tx: Db): Promise<boolean> {
  let soltos = 0;
  for (const tabela of ['session_plans', 'session_plan_items']) {
    soltos += (await tx.run(`UPDATE ${tabela} SET ${SEM_MUDANCAS} WHERE syncedAt = ?`, [A_ESPERA])).changes;
  }
  return soltos > 0;
}

const linhaDoPlano = ({ id, nome, escalao, fase }: PlanoBase, createdAt: string): Linha => ({
  id,
  nome,
  escalao,
  fase,
  createdBy: 'seed',
  createdAt,
  syncedAt: A_ESPERA,
});

const linhasDosItens = ({ id: planId, itens }: PlanoBase, createdAt: string): Linha[] =>
  itens.map(({ id, ordem, exerciseId, sets, restSec, durationSec, params }) => ({
    id,
    planId,
    ordem,
    exerciseId,
    sets: sets ?? null,
    restSec: restSec ?? null,
    durationSec: durationSec ?? null,
    params: JSON.stringify(params),
    createdAt,
    syncedAt: A_ESPERA,
  }));

/**
 * Inserts the built-in plans, once. An account that is signed in gets them after its first pull, so that neither
 * edits nor removals made on another phone are undone; items are added only to plans inserted here.
 */
export async function seedSessionPlansIfNeeded(): Promise<void> {
  const db = await getDb();
  if ((await lerDefinicao(db, SEMEADOS)) === '1') return;
  if ((await contaAberta()) !== null && !(await lerDefinicao(db, 'lastPull'))) return;
  const planos = await conteudo().planosBase();
  await db.transaction(async (tx) => {
    if ((await lerDefinicao(tx, SEMEADOS)) === '1') return;
    const agora = nowIso();
    const tidos = new Set(
      (await tx.all<{ id: string }>("SELECT id FROM session_plans WHERE id LIKE 'sp-%'")).map((p) => p.id),
    );
    const novos = planos.filter((plano) => !tidos.has(plano.id));
    await inserirTodas(
      tx,
      'session_plans',
      novos.map((plano) => linhaDoPlano(plano, agora)),
      '',
    );
    await inserirTodas(
      tx,
      'session_plan_items',
      novos.flatMap((plano) => linhasDosItens(plano, agora)),
      'ON CONFLICT DO NOTHING',
    );
    await gravarDefinicao(tx, SEMEADOS, '1');
  });
}

/** Once per file: plans saved by older versions without an author count as built-in. */
export async function repairSessionPlanCreatedByIfNeeded(): Promise<void> {
  const reparado = await (await getDb()).transaction(async (tx) => {
    if ((await lerDefinicao(tx, 'repairSessionPlanCreatedByV1')) === '1') return false;
    await tx.run(
      `UPDATE session_plans SET createdBy = 'seed', ${anotar('createdBy')} WHERE coalesce(createdBy, '') = ''`,
    );
    await gravarDefinicao(tx, 'repairSessionPlanCreatedByV1', '1');
    return true;
  });
  if (reparado) markDirty();
}

/** Whether a plan waits to be sent, and with it all its items. */
export const haPlanosPorEnviar = async (db: Db): Promise<boolean> => !!(await db.first(`${TOCADOS} LIMIT 1`));
