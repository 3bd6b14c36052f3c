import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Assignment } from '@/data/tipos';
import { getDb } from './base';
import { atletasSoLeitura } from './definicoes';
import { nowIso, uuid } from './ids';
import { EM_LISTA, eObjeto, inserir, inserirTodas, lerJson } from './linhas';
import { idNoServidor, ligarResultados } from './treinoArmado';

/** What waits to be sent about assignments. A sent entry keeps its row, with the time at which the reply came. */

export interface AtribuicaoPorEnviar {
  /** Also the operation id that the server applies once. */
  id: string;
  atletaId: string;
  sessionId: string | null;
  title: string;
  scheduledFor: string | null;
}
export type AtribuicaoEquipaPorEnviar = Omit<AtribuicaoPorEnviar, 'atletaId'> & { teamRef: string };
type OpDeAtribuicao = 'complete' | 'delete';
interface OpAtribuicaoPorEnviar {
  id: string;
  op: OpDeAtribuicao;
  assignmentId: number;
}

interface Treino {
  sessionId?: string | null;
  title: string;
  scheduledFor?: string | null;
}

export async function enfileirarAtribuicao({
  atletaId,
  sessionId,
  title,
  scheduledFor,
}: Treino & { atletaId: string }): Promise<string> {
  const id = uuid();
  await inserir(await getDb(), 'assignment_outbox', {
    id,
    atleta_id: atletaId,
    session_id: sessionId ?? null,
    title,
    scheduled_for: scheduledFor ?? null,
    createdAt: nowIso(),
  });
  return id;
}

/** An id that is queued already keeps its first entry. */
export async function enfileirarAtribuicaoEquipa({
  id = uuid(),
  teamRef,
  sessionId,
  title,
  scheduledFor,
}: Treino & { id?: string; teamRef: string }): Promise<string> {
  const db = await getDb();
  await db.run(
    `INSERT INTO team_assignment_outbox (id, team_ref, session_id, title, scheduled_for, createdAt)
     VALUES (?, ?, ?, ?, ?, ?) ON CONFLICT (id) DO NOTHING`,
    [id, teamRef, sessionId ?? null, title, scheduledFor ?? null, nowIso()],
  );
  return id;
}

/** The last operation on an assignment wins over those not sent yet. */
export async function enfileirarOpAtribuicao(op: OpDeAtribuicao, assignmentId: number): Promise<string> {
  const id = uuid();
  await (await getDb()).transaction(async (tx) => {
    await tx.run('DELETE FROM assignment_ops_outbox WHERE assignment_id = ? AND syncedAt IS NULL', [assignmentId]);
    await inserir(tx, 'assignment_ops_outbox', { id, op, assignment_id: assignmentId, createdAt: nowIso() });
  });
  return id;
}

const TREINO = 'id, session_id AS sessionId, title, scheduled_for AS scheduledFor';
/** In the order in which they were queued, also when the phone's clock was set back in between. */
const POR_ENVIAR = 'WHERE syncedAt IS NULL ORDER BY rowid';

export async function atribuicoesPorEnviar(db?: Db): Promise<AtribuicaoPorEnviar[]> {
  return (db ?? (await getDb())).all(`SELECT ${TREINO}, atleta_id AS atletaId FROM assignment_outbox ${POR_ENVIAR}`);
}

/** Drops a refused training whose athlete has left the phone or may only be read: asking again would change nothing. */
export async function largarAtribuicaoRecusada(id: string, db: Db): Promise<void> {
  await db.run(
    `DELETE FROM assignment_outbox WHERE id = ? AND (atleta_id NOT IN (SELECT id FROM atletas) OR atleta_id ${EM_LISTA})`,
    [id, JSON.stringify([...(await atletasSoLeitura(db))])],
  );
}

export async function atribuicoesEquipaPorEnviar(db?: Db): Promise<AtribuicaoEquipaPorEnviar[]> {
  return (db ?? (await getDb())).all(`SELECT ${TREINO}, team_ref AS teamRef FROM team_assignment_outbox ${POR_ENVIAR}`);
}

export async function opsAtribuicaoPorEnviar(db?: Db): Promise<OpAtribuicaoPorEnviar[]> {
  return (db ?? (await getDb())).all(
    `SELECT id, op, assignment_id AS assignmentId FROM assignment_ops_outbox ${POR_ENVIAR}`,
  );
}

const marcarEm =
  (tabela: string) =>
  async (id: string, db?: Db): Promise<void> => {
    await (db ?? (await getDb())).run(`UPDATE ${tabela} SET syncedAt = ? WHERE id = ?`, [nowIso(), id]);
  };

export const marcarAtribuicaoEnviada = marcarEm('assignment_outbox');
export const marcarOpAtribuicaoEnviada = marcarEm('assignment_ops_outbox');
export const marcarAtribuicaoEquipaEnviada = marcarEm('team_assignment_outbox');
export const marcarOpEquipaEnviada = marcarEm('team_ops_outbox');
export const marcarProactiveSincronizado = marcarEm('proactive_local');

/** Whose list an assignment stands in: the athlete's own trainings, or those that the coach assigned. */
export type PapelNaCache = 'athlete' | 'coach';

const QUEM_CONCLUI = { athlete: 'atleta', coach: 'treinador' } as const;
const DEPOIS_DO_SERVIDOR = 1_000_000;

/**
 * Lays the phone's own operations over a server list: those still to be sent, and those whose reply came after the
 * list was asked for, so that a completed training doesn't turn back to open.
 */
export async function comOperacoes(
  role: PapelNaCache,
  lista: readonly Assignment[],
  pedidaEm: string,
  db?: Db,
): Promise<Assignment[]> {
  const ops = await (db ?? (await getDb())).all<{ op: string; id: number; createdAt: string }>(
    `SELECT op, assignment_id AS id, createdAt FROM assignment_ops_outbox
     WHERE syncedAt IS NULL OR syncedAt >= ? ORDER BY rowid`,
    [pedidaEm],
  );
  const porId = new Map(ops.map((op) => [op.id, op]));
  return lista.flatMap((assignment) => {
    const op = porId.get(assignment.id);
    if (op?.op === 'delete') return [];
    if (op?.op !== 'complete' || assignment.status === 'completed') return [assignment];
    return [{ ...assignment, status: 'completed', concluida_por: QUEM_CONCLUI[role], completed_at: op.createdAt }];
  });
}

/** Replaces a role's cached server entries by a fresh list, asked for at `pedidaEm`. */
export async function guardarAtribuicoesCache(
  role: PapelNaCache,
  assignments: readonly Assignment[],
  pedidaEm: string = nowIso(),
  db?: Db,
): Promise<void> {
  const ligados = await (db ?? (await getDb())).transaction(async (tx) => {
    const lista = await comOperacoes(role, assignments, pedidaEm, tx);
    await tx.run("DELETE FROM assignments_cache WHERE role = ? AND source = 'server'", [role]);
    const updatedAt = nowIso();
    await inserirTodas(
      tx,
      'assignments_cache',
      lista.map((a, ord) => ({
        key: `srv:${a.id}`,
        role,
        source: 'server',
        ord,
        updatedAt,
        data: JSON.stringify(a),
      })),
      `ON CONFLICT (key) DO UPDATE SET role = excluded.role, source = excluded.source, ord = excluded.ord,
         updatedAt = excluded.updatedAt, data = excluded.data`,
    );
    const copias = await tx.all<{ key: string }>(
      "SELECT key FROM assignments_cache WHERE role = ? AND source = 'ble'",
      [role],
    );
    const vieram = bleOpsSuperseded(
      copias.map(({ key }) => key.slice('ble:'.length)),
      assignments.map((a) => a.client_op_id),
    );
    await removerAtribuicoesBlePorOpIds(vieram, tx);
    return ligarResultados(tx);
  });
  if (ligados) markDirty();
}

export async function atribuicoesCache(role: PapelNaCache): Promise<Assignment[]> {
  const linhas = await (await getDb()).all<{ data: string }>(
    'SELECT data FROM assignments_cache WHERE role = ? ORDER BY ord, updatedAt',
    [role],
  );
  return linhas.flatMap((linha) => (lerJson(linha.data, eObjeto, null) as Assignment | null) ?? []);
}

export async function aplicarConclusaoCache(serverId: number, concluidaPor: 'atleta' | 'treinador'): Promise<void> {
  const agora = nowIso();
  await (await getDb()).run(
    `UPDATE assignments_cache SET updatedAt = ?1,
       data = json_set(data, '$.status', 'completed', '$.concluida_por', ?2, '$.completed_at', ?1)
     WHERE key = ?3`,
    [agora, concluidaPor, `srv:${serverId}`],
  );
}

export async function removerAtribuicaoCache(serverId: number): Promise<void> {
  await (await getDb()).run('DELETE FROM assignments_cache WHERE key = ?', [`srv:${serverId}`]);
}

/** Keeps a copy received phone to phone, unless the server's came first; it sorts after all that the server lists. */
export async function guardarAtribuicaoBle(assignment: Assignment): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    if (await idNoServidor(tx, assignment.client_op_id)) return;
    await tx.run(
      `INSERT OR REPLACE INTO assignments_cache (key, role, source, ord, updatedAt, data)
       VALUES (?, 'athlete', 'ble', ?, ?, ?)`,
      [`ble:${assignment.client_op_id}`, DEPOIS_DO_SERVIDOR, nowIso(), JSON.stringify(assignment)],
    );
  });
}

export async function removerAtribuicoesBlePorOpIds(opIds: readonly string[], db?: Db): Promise<void> {
  if (!opIds.length) return;
  await (db ?? (await getDb())).run(`DELETE FROM assignments_cache WHERE source = 'ble' AND key ${EM_LISTA}`, [
    JSON.stringify(opIds.map((id) => `ble:${id}`)),
  ]);
}

/** Which copies received phone to phone the server now reports itself. */
export function bleOpsSuperseded(
  bleOpIds: readonly string[],
  serverClientOpIds: readonly (string | null | undefined)[],
): string[] {
  const doServidor = new Set(serverClientOpIds.filter(Boolean));
  return bleOpIds.filter((id) => doServidor.has(id));
}
