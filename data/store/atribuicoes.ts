import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Assignment } from '@/data/tipos';
import { getDb } from './base';
import { atletasSoLeitura } from './definicoes';
import { nowIso, uuid } from './ids';
import { EM_LISTA, eObjeto, inserir, inserirTodas, lerJson } from './linhas';
import { acertarTempos } from './respostas';
import { idNoServidor, ligarResultados } from './treinoArmado';

/** What waits to be sent about assignments. A sent entry keeps its row, with the time at which the reply came. */

export interface AtribuicaoPorEnviar {
  /** Also the operation id that the server applies once. */
  id: string;
  atletaId: string;
  sessionId: string | null;
  title: string;
  scheduledFor: string | null;
  /** Taken back here, after the server or the athlete may have got it. */
  retirada: boolean;
}
export type AtribuicaoEquipaPorEnviar = Omit<AtribuicaoPorEnviar, 'atletaId'> & { teamRef: string };
type OpDeAtribuicao = 'complete' | 'delete';
interface OpAtribuicaoPorEnviar {
  id: string;
  op: OpDeAtribuicao;
  assignmentId: number;
  createdAt: string;
}

interface Treino {
  sessionId?: string | null;
  title: string;
  scheduledFor?: string | null;
}

/**
 * What has become of a queued training besides being sent. `tentada`: somebody may have it, so it can't just leave the
 * queue. `retirada`: it has to be deleted there. `recusada`: the server won't have it, and the coach hasn't read so yet.
 */
type Estado = 'tentada' | 'retirada' | 'recusada';
const [TENTADA, RETIRADA, RECUSADA]: readonly [Estado, Estado, Estado] = ['tentada', 'retirada', 'recusada'];

/** Whom a queued training is for, as the phone names them now; null once they have left it. */
const NOME_AGORA = {
  assignment_outbox: '(SELECT nome FROM atletas WHERE id = atleta_id)',
  team_assignment_outbox: `coalesce(
    (SELECT name FROM teams_outbox WHERE team_ref IN (local_id, CAST(server_id AS TEXT)) AND deleted = 0),
    (SELECT data ->> 'name' FROM api_cache WHERE key = 'team:' || team_ref),
    (SELECT e.value ->> 'name' FROM api_cache, json_each(data) e
     WHERE api_cache.key = 'teams:list' AND CAST(e.value ->> 'id' AS TEXT) = team_ref))`,
};
type Fila = keyof typeof NOME_AGORA;
const FILAS = Object.keys(NOME_AGORA) as Fila[];

/**
 * Keeps the name of whom a training is for: it may be refused because they have left the phone, and the coach still has
 * to read who it was.
 */
const guardarNome = (db: Db, fila: Fila, id: string) =>
  db.run(`UPDATE ${fila} SET nome = ${NOME_AGORA[fila]} WHERE id = ?`, [id]);

/** `entregue`: the athlete gets it phone to phone as well. */
export async function enfileirarAtribuicao({
  atletaId,
  sessionId,
  title,
  scheduledFor,
  entregue,
}: Treino & { atletaId: string; entregue?: boolean }): Promise<string> {
  const id = uuid();
  const db = await getDb();
  await inserir(db, 'assignment_outbox', {
    id,
    atleta_id: atletaId,
    session_id: sessionId ?? null,
    title,
    scheduled_for: scheduledFor ?? null,
    createdAt: nowIso(),
    estado: entregue ? TENTADA : null,
  });
  await guardarNome(db, 'assignment_outbox', id);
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
  await guardarNome(db, 'team_assignment_outbox', id);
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

/** In the order in which they were queued, also when the phone's clock was set back in between. */
const POR_ENVIAR = 'WHERE syncedAt IS NULL ORDER BY rowid';

async function porEnviar<T>(tabela: Fila, aQuem: string, db?: Db): Promise<T[]> {
  const linhas = await (db ?? (await getDb())).all<{ estado: Estado | null }>(
    `SELECT id, session_id AS sessionId, title, scheduled_for AS scheduledFor, estado, ${aQuem} FROM ${tabela} ${POR_ENVIAR}`,
  );
  return linhas
    .filter(({ estado }) => estado !== RECUSADA)
    .map(({ estado, ...linha }) => ({ ...linha, retirada: estado === RETIRADA }) as T);
}

export const atribuicoesPorEnviar = (db?: Db) =>
  porEnviar<AtribuicaoPorEnviar>('assignment_outbox', 'atleta_id AS atletaId', db);
export const atribuicoesEquipaPorEnviar = (db?: Db) =>
  porEnviar<AtribuicaoEquipaPorEnviar>('team_assignment_outbox', 'team_ref AS teamRef', db);

/** To be called right before a training is sent. False when it was taken back meanwhile. */
export async function tentarAtribuicao(id: string, tx: Db): Promise<boolean> {
  let tentadas = 0;
  for (const fila of FILAS) {
    const { changes } = await tx.run(`UPDATE ${fila} SET estado = coalesce(estado, ?) WHERE id = ?`, [TENTADA, id]);
    tentadas += changes;
  }
  return tentadas > 0;
}

/** Marks a training as sent, unless it was taken back while it was on its way. */
export async function marcarAtribuicaoEnviada(
  { id, retirada }: Pick<AtribuicaoPorEnviar, 'id' | 'retirada'>,
  tx: Db,
): Promise<void> {
  for (const fila of FILAS) {
    await tx.run(`UPDATE ${fila} SET syncedAt = ? WHERE id = ? AND (coalesce(estado, '') = ?) = ?`, [
      nowIso(),
      id,
      RETIRADA,
      Number(retirada),
    ]);
  }
  await tx.run('UPDATE assignment_outbox SET nome = NULL WHERE id = ? AND syncedAt IS NOT NULL', [id]);
}

/** Takes back a training that the server's list doesn't have yet. One that may have arrived is deleted there, too. */
export async function retirarAtribuicao(id: string): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    for (const fila of FILAS) {
      await tx.run(`DELETE FROM ${fila} WHERE id = ? AND syncedAt IS NULL AND estado IS NULL`, [id]);
      await tx.run(`UPDATE ${fila} SET estado = ?, syncedAt = NULL WHERE id = ?`, [RETIRADA, id]);
    }
    await tx.run('UPDATE assignment_outbox SET nome = NULL WHERE id = ?', [id]);
  });
}

/**
 * Gives up a refused training whose athlete or team has left the phone, or whose athlete may only be read: asking again
 * would change nothing. It stays until the coach has been told. False while there is hope.
 */
export async function largarAtribuicaoRecusada(id: string, db: Db): Promise<boolean> {
  const marcar = (fila: Fila, ouAinda: string, ...valores: string[]) =>
    db.run(
      `UPDATE ${fila} SET estado = ? WHERE id = ? AND estado <> ? AND (${NOME_AGORA[fila]} IS NULL OR ${ouAinda})`,
      [RECUSADA, id, RETIRADA, ...valores],
    );
  const soLeitura = JSON.stringify([...(await atletasSoLeitura(db))]);
  const aAtleta = await marcar('assignment_outbox', `atleta_id ${EM_LISTA}`, soLeitura);
  const aEquipa = await marcar('team_assignment_outbox', 'FALSE');
  return aAtleta.changes + aEquipa.changes > 0;
}

/** How many members a team's training has reached; those without an account are left out. */
export interface Entrega {
  created: number;
  total: number;
  skipped: number;
}

/** Keeps what the server said of a team's training, until the coach has been told. */
export const guardarEntrega = (id: string, { created, total, skipped }: Entrega, tx: Db) =>
  tx.run('UPDATE team_assignment_outbox SET entrega = ? WHERE id = ?', [
    JSON.stringify({ created, total, skipped }),
    id,
  ]);

/** The trainings whose fate a screen is waiting for, which tells it itself. */
const aVista = new Set<string>();

async function tirarDesfecho(id: string): Promise<Entrega | 'recusada' | null> {
  return (await getDb()).transaction(async (tx) => {
    const linha = await tx.first<{ estado: Estado | null; entrega: string | null }>(
      'SELECT estado, entrega FROM team_assignment_outbox WHERE id = ?',
      [id],
    );
    if (linha?.estado === RECUSADA) await largarAtribuicaoDeEquipa(id, tx);
    else await tx.run('UPDATE team_assignment_outbox SET entrega = NULL WHERE id = ?', [id]);
    return linha?.estado === RECUSADA ? 'recusada' : linha?.entrega ? JSON.parse(linha.entrega) : null;
  });
}

/** What `levar` makes of a queued training for a team; null while it waits, and then the coach is told later. */
export async function verDesfecho(id: string, levar: () => Promise<void>): Promise<Entrega | 'recusada' | null> {
  aVista.add(id);
  try {
    await levar();
    const desfecho = await tirarDesfecho(id);
    if (desfecho) return desfecho;
  } finally {
    aVista.delete(id);
  }
  // The answer may have come after that first look, while the sync still left it to this screen to tell it.
  return tirarDesfecho(id);
}

export async function largarAtribuicaoDeEquipa(id: string, db?: Db): Promise<void> {
  await (db ?? (await getDb())).run('DELETE FROM team_assignment_outbox WHERE id = ?', [id]);
}

/** The trainings that went to a part of their team after the coach had left the screen. Each is given once. */
export async function tirarIncompletas(): Promise<(Entrega & { title: string; nome: string })[]> {
  return (await getDb()).transaction(async (tx) => {
    const quais = `entrega ->> 'skipped' > 0 AND id NOT ${EM_LISTA}`;
    const linhas = await tx.all<{ title: string; nome: string | null; entrega: string }>(
      `SELECT title, coalesce(${NOME_AGORA.team_assignment_outbox}, nome) AS nome, entrega
       FROM team_assignment_outbox WHERE ${quais} ORDER BY rowid`,
      [JSON.stringify([...aVista])],
    );
    if (!linhas.length) return [];
    await tx.run(`UPDATE team_assignment_outbox SET entrega = NULL WHERE ${quais}`, [JSON.stringify([...aVista])]);
    return linhas.map(({ title, nome, entrega }) => ({ title, nome: nome ?? '', ...JSON.parse(entrega) }));
  });
}

/** The refused trainings of which the coach has to be told. Each is given once. */
export async function tirarRecusadas(): Promise<{ title: string; nome: string }[]> {
  return (await getDb()).transaction(async (tx) => {
    const recusadas: { title: string; nome: string }[] = [];
    const quais = `estado = ? AND id NOT ${EM_LISTA}`;
    const valores = [RECUSADA, JSON.stringify([...aVista])];
    for (const fila of FILAS) {
      const linhas = await tx.all<{ title: string; nome: string | null }>(
        `SELECT title, coalesce(${NOME_AGORA[fila]}, nome) AS nome FROM ${fila} WHERE ${quais} ORDER BY rowid`,
        valores,
      );
      if (linhas.length) await tx.run(`DELETE FROM ${fila} WHERE ${quais}`, valores);
      // A training without a name was queued by an older version, maybe long ago: it is dropped without a word.
      for (const { title, nome } of linhas) if (nome) recusadas.push({ title, nome });
    }
    return recusadas;
  });
}

/** A team's training reaches each athlete under an id of its own, which begins with the operation's. */
export const eDaOperacao = (id: string, { client_op_id }: Pick<Assignment, 'client_op_id'>): boolean =>
  !!client_op_id?.startsWith(id);

/**
 * The trainings that a list of the coach's, asked for at `pedidaEm`, doesn't have yet, in the form of those that it has:
 * with a negative id, under their operation's id, and one for a whole team.
 */
export async function atribuicoesEmEspera(
  lista: readonly Assignment[],
  pedidaEm?: string | null,
  db?: Db,
): Promise<Assignment[]> {
  const emEspera = `(syncedAt IS NULL OR syncedAt >= ?1) AND coalesce(estado, '') NOT IN ('${RETIRADA}', '${RECUSADA}')`;
  const linhas = await (db ?? (await getDb())).all<{
    id: number;
    op: string;
    title: string;
    para: string | null;
    atleta: string | null;
    nome: string | null;
  }>(
    `SELECT -2 * rowid AS id, id AS op, title, scheduled_for AS para, atleta_id AS atleta,
       coalesce(${NOME_AGORA.assignment_outbox}, nome) AS nome
     FROM assignment_outbox WHERE ${emEspera}
     UNION ALL
     SELECT -2 * rowid - 1, id, title, scheduled_for, NULL, coalesce(${NOME_AGORA.team_assignment_outbox}, nome)
     FROM team_assignment_outbox WHERE ${emEspera}`,
    [pedidaEm ?? nowIso()],
  );
  return linhas
    .filter(({ op }) => !lista.some((treino) => eDaOperacao(op, treino)))
    .map(({ id, op, title, para, atleta, nome }) => ({
      id,
      team_id: null,
      atleta_id: atleta ?? '',
      session_id: null,
      title,
      notes: null,
      scheduled_for: para,
      status: 'pending',
      completed_at: null,
      concluida_por: null,
      client_op_id: op,
      atleta: atleta && nome ? { id: atleta, nome } : null,
      team: atleta === null ? { id, name: nome ?? '' } : null,
      items: [],
    }));
}

/** All that the coach has assigned, as far as the phone knows: what still waits to be sent comes first. */
export async function atribuidasPeloTreinador(): Promise<Assignment[]> {
  return (await getDb()).transaction(async (tx) => {
    const lista = await atribuicoesCache('coach', tx);
    const guardada = await tx.first<{ pedidaEm: string | null }>(
      "SELECT min(updatedAt) AS pedidaEm FROM assignments_cache WHERE role = 'coach'",
    );
    return [...(await atribuicoesEmEspera(lista, guardada?.pedidaEm, tx)), ...lista];
  });
}

/**
 * Who was given a plan for a day, as far as this phone knows: athletes, and teams by the references that they had then.
 * What this phone has sent counts until a newer list of the server's is here.
 */
export async function aQuemFoiDado(plano: string, dia: string): Promise<Record<'atletas' | 'equipas', string[]>> {
  const linhas = await (await getDb()).all<{ atleta: string | null; equipa: string | null }>(
    `WITH lista AS (SELECT data, updatedAt FROM assignments_cache WHERE role = 'coach'),
       dados AS (
         SELECT atleta_id AS atleta, NULL AS equipa, session_id, scheduled_for, estado, syncedAt FROM assignment_outbox
         UNION ALL SELECT NULL, team_ref, session_id, scheduled_for, estado, syncedAt FROM team_assignment_outbox)
     SELECT atleta, equipa FROM dados
     WHERE session_id = ?1 AND scheduled_for = ?2 AND coalesce(estado, '') NOT IN ('${RETIRADA}', '${RECUSADA}')
       AND (syncedAt IS NULL OR syncedAt >= coalesce((SELECT min(updatedAt) FROM lista), ''))
     UNION SELECT data ->> 'atleta_id', NULL FROM lista
     WHERE data ->> 'session_id' = ?1 AND substr(data ->> 'scheduled_for', 1, 10) = ?2`,
    [plano, dia],
  );
  return {
    atletas: linhas.flatMap(({ atleta }) => atleta ?? []),
    equipas: linhas.flatMap(({ equipa }) => equipa ?? []),
  };
}

export async function opsAtribuicaoPorEnviar(db?: Db): Promise<OpAtribuicaoPorEnviar[]> {
  return (db ?? (await getDb())).all(
    `SELECT id, op, assignment_id AS assignmentId, createdAt FROM assignment_ops_outbox ${POR_ENVIAR}`,
  );
}

const marcarEm =
  (tabela: string) =>
  async (id: string, db?: Db): Promise<void> => {
    await (db ?? (await getDb())).run(`UPDATE ${tabela} SET syncedAt = ? WHERE id = ?`, [nowIso(), id]);
  };

export const marcarOpAtribuicaoEnviada = marcarEm('assignment_ops_outbox');
export const marcarProactiveSincronizado = marcarEm('proactive_local');

/** Whose list an assignment stands in: the athlete's own trainings, or those that the coach assigned. */
export type PapelNaCache = 'athlete' | 'coach';

const QUEM_CONCLUI = { athlete: 'atleta', coach: 'treinador' } as const;
const DEPOIS_DO_SERVIDOR = 1_000_000;

/**
 * Lays the phone's own operations over a server list: those still to be sent, and those whose reply came after the
 * list was asked for, so that a completed training doesn't turn back to open.
 */
export async function comOperacoes<T extends Pick<Assignment, 'id' | 'status'>>(
  role: PapelNaCache,
  lista: readonly T[],
  pedidaEm: string,
  db?: Db,
): Promise<T[]> {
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

/**
 * Replaces a role's cached server entries by a fresh list, asked for at `pedidaEm`, without those of athletes who left the
 * phone while it was under way (`sairam`).
 */
export async function guardarAtribuicoesCache(
  role: PapelNaCache,
  assignments: readonly Assignment[],
  pedidaEm: string = nowIso(),
  db?: Db,
  sairam: readonly string[] = [],
): Promise<void> {
  const ligados = await (db ?? (await getDb())).transaction(async (tx) => {
    await acertarTempos(tx, pedidaEm);
    const ficam = assignments.filter(({ atleta_id }) => !sairam.includes(atleta_id));
    const lista = await comOperacoes(role, ficam, pedidaEm, tx);
    await tx.run("DELETE FROM assignments_cache WHERE role = ? AND source = 'server'", [role]);
    await inserirTodas(
      tx,
      'assignments_cache',
      lista.map((a, ord) => ({
        key: `srv:${a.id}`,
        role,
        source: 'server',
        ord,
        updatedAt: pedidaEm,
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

export async function atribuicoesCache(role: PapelNaCache, db?: Db): Promise<Assignment[]> {
  const linhas = await (db ?? (await getDb())).all<{ data: string }>(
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
