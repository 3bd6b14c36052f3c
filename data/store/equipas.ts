import type { DadosDaEquipa } from '@/data/api/equipas';
import type { Db, Valor } from '@/data/db';
import { getDb } from './base';
import { nowIso, uuid } from './ids';
import { EM_LISTA, inserir } from './linhas';

/** A team made on the phone. Its row also maps the local id to the server's, for operations that still name it. */
export interface EquipaLocal extends DadosDaEquipa {
  localId: string;
  serverId: number | null;
}

/** `undoAddMember` takes back an addition that the server may have heard of. */
type OpDeEquipa = 'addMember' | 'undoAddMember' | 'removeMember' | 'updateTeam' | 'deleteTeam';
export interface OpEquipaPorEnviar {
  id: string;
  op: OpDeEquipa;
  teamRef: string;
  atletaId: string | null;
  memberId: number | null;
  /** For `updateTeam`: what the coach has changed, and nothing else. */
  mudancas: Partial<DadosDaEquipa>;
}

/**
 * Mark, in `syncedAt`, of a team whose creation was tried: the server may have it. From then on edits and the removal
 * are queued as operations, which wait for the server's id, and the creation is repeated until the id is known.
 */
const TENTADA = '';

const EQUIPA = 'local_id AS localId, server_id AS serverId, name, description, clube_id AS clubeId';

export async function criarEquipaLocal(
  name: string,
  description: string | null = null,
  clubeId: number | null = null,
): Promise<string> {
  const localId = uuid();
  await inserir(await getDb(), 'teams_outbox', {
    local_id: localId,
    name,
    description,
    clube_id: clubeId,
    createdAt: nowIso(),
  });
  return localId;
}

export async function equipaLocal(localId: string, db?: Db): Promise<EquipaLocal | null> {
  return (db ?? (await getDb())).first(`SELECT ${EQUIPA} FROM teams_outbox WHERE local_id = ? AND deleted = 0`, [
    localId,
  ]);
}

export async function equipasLocaisPorMostrar(): Promise<EquipaLocal[]> {
  return (await getDb()).all(
    `SELECT ${EQUIPA} FROM teams_outbox WHERE server_id IS NULL AND deleted = 0 ORDER BY createdAt, rowid`,
  );
}

/** The teams to create on the server; a removed one only if its creation was tried. */
export async function equipasLocaisPorSincronizar(db?: Db): Promise<EquipaLocal[]> {
  return (db ?? (await getDb())).all(
    `SELECT ${EQUIPA} FROM teams_outbox WHERE (syncedAt IS NULL AND deleted = 0) OR syncedAt = ?
     ORDER BY createdAt, rowid`,
    [TENTADA],
  );
}

/** To be called right before a creation is sent. Gives the team as it is now; null when it was removed meanwhile. */
export async function tentarEquipa(localId: string, db?: Db): Promise<EquipaLocal | null> {
  return (db ?? (await getDb())).transaction(async (tx) => {
    await tx.run('UPDATE teams_outbox SET syncedAt = ? WHERE local_id = ? AND syncedAt IS NULL AND deleted = 0', [
      TENTADA,
      localId,
    ]);
    return tx.first(`SELECT ${EQUIPA} FROM teams_outbox WHERE local_id = ? AND syncedAt = ?`, [localId, TENTADA]);
  });
}

export async function marcarEquipaSincronizada(localId: string, serverId: number, db?: Db): Promise<void> {
  await (db ?? (await getDb())).run('UPDATE teams_outbox SET server_id = ?, syncedAt = ? WHERE local_id = ?', [
    serverId,
    nowIso(),
    localId,
  ]);
}

/** True when the server has, or may have, the team. */
async function podeEstarNoServidor(tx: Db, localId: string): Promise<boolean> {
  const linha = await tx.first('SELECT 1 FROM teams_outbox WHERE local_id = ? AND syncedAt IS NOT NULL', [localId]);
  return linha !== null;
}

export async function atualizarEquipaLocal(localId: string, mudancas: Partial<DadosDaEquipa>): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    const antes = await equipaLocal(localId, tx);
    if (!antes) return;
    const { name, description, clubeId } = { ...antes, ...mudancas };
    await tx.run('UPDATE teams_outbox SET name = ?, description = ?, clube_id = ? WHERE local_id = ?', [
      name,
      description,
      clubeId,
      localId,
    ]);
    if (await podeEstarNoServidor(tx, localId)) await enfileirar(tx, { op: 'updateTeam', teamRef: localId, mudancas });
  });
}

export async function apagarEquipaLocal(localId: string): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    await tx.run('UPDATE teams_outbox SET deleted = 1 WHERE local_id = ?', [localId]);
    await tx.run('DELETE FROM team_ops_outbox WHERE team_ref = ? AND syncedAt IS NULL', [localId]);
    if (await podeEstarNoServidor(tx, localId)) await enfileirar(tx, { op: 'deleteTeam', teamRef: localId });
  });
}

type NovaOp = Pick<OpEquipaPorEnviar, 'op' | 'teamRef'> & Partial<OpEquipaPorEnviar>;

async function enfileirar(db: Db, { op, teamRef, atletaId, memberId, mudancas }: NovaOp): Promise<string> {
  const id = uuid();
  await inserir(db, 'team_ops_outbox', {
    id,
    op,
    team_ref: teamRef,
    atleta_id: atletaId ?? null,
    member_id: memberId ?? null,
    mudancas: mudancas ? JSON.stringify(mudancas) : null,
    createdAt: nowIso(),
  });
  return id;
}

export const enfileirarOpEquipa = async (op: NovaOp): Promise<string> => enfileirar(await getDb(), op);

/** Mark, in `member_id`, of an addition that was tried: the server may have it, or get it yet. */
const ADICAO_TENTADA = 0;

/**
 * To be called right before an addition is sent. False when it was withdrawn meanwhile, or has to wait: the server may
 * say of an athlete whom it doesn't have yet that there is none, which ends an operation.
 */
export async function tentarAddMembro(id: string, db?: Db): Promise<boolean> {
  const { changes } = await (db ?? (await getDb())).run(
    `UPDATE team_ops_outbox SET member_id = ? WHERE id = ?
     AND atleta_id NOT IN (SELECT id FROM atletas WHERE syncedAt IS NULL AND mudadas IS NULL)`,
    [ADICAO_TENTADA, id],
  );
  return changes > 0;
}

/** Withdraws an addition that the server hasn't confirmed; false when there was none. */
export async function cancelarAddMembroPendente(teamRef: string, atletaId: string): Promise<boolean> {
  return (await getDb()).transaction(async (tx) => {
    const refs = JSON.stringify(await refsDaEquipa(teamRef, tx));
    const pendentes = `op = 'addMember' AND team_ref ${EM_LISTA} AND atleta_id = ? AND syncedAt IS NULL`;
    const { changes: tentadas } = await tx.run(
      `UPDATE team_ops_outbox SET op = 'undoAddMember' WHERE ${pendentes} AND member_id = ?`,
      [refs, atletaId, ADICAO_TENTADA],
    );
    const { changes } = await tx.run(`DELETE FROM team_ops_outbox WHERE ${pendentes}`, [refs, atletaId]);
    return tentadas + changes > 0;
  });
}

export async function addMembrosPendentes(teamRef: string): Promise<string[]> {
  const linhas = await (await getDb()).all<{ id: string }>(
    `SELECT atleta_id AS id FROM team_ops_outbox
     WHERE op = 'addMember' AND team_ref ${EM_LISTA} AND syncedAt IS NULL AND coalesce(atleta_id, '') <> ''
     ORDER BY rowid`,
    [JSON.stringify(await refsDaEquipa(teamRef))],
  );
  return linhas.map((linha) => linha.id);
}

export async function removeMembrosPendentes(teamRef: string): Promise<number[]> {
  const linhas = await (await getDb()).all<{ id: number }>(
    `SELECT member_id AS id FROM team_ops_outbox
     WHERE op = 'removeMember' AND team_ref ${EM_LISTA} AND syncedAt IS NULL AND member_id IS NOT NULL`,
    [JSON.stringify(await refsDaEquipa(teamRef))],
  );
  return linhas.map((linha) => linha.id);
}

/** The server's id behind a reference; null while a team made here has none. A reference of digits is that id. */
export async function resolverServerTeamId(teamRef: string, db?: Db): Promise<number | null> {
  if (/^\d+$/.test(teamRef)) return Number(teamRef);
  const linha = await (db ?? (await getDb())).first<{ id: number | null }>(
    'SELECT server_id AS id FROM teams_outbox WHERE local_id = ?',
    [teamRef],
  );
  return linha?.id ?? null;
}

/** A team made here is one team under two references, once the server has given it an id. */
export async function refsDaEquipa(teamRef: string, db?: Db): Promise<string[]> {
  const linha = await (db ?? (await getDb())).first<{ local: string; id: number }>(
    'SELECT local_id AS local, server_id AS id FROM teams_outbox WHERE server_id IS NOT NULL AND ? IN (local_id, CAST(server_id AS TEXT))',
    [teamRef],
  );
  return linha ? [String(linha.id), linha.local] : [teamRef];
}

/** Marks an operation as sent, unless it has become another while it was on its way. */
export async function marcarOpEquipaEnviada({ id, op }: Pick<OpEquipaPorEnviar, 'id' | 'op'>, db: Db): Promise<void> {
  await db.run('UPDATE team_ops_outbox SET syncedAt = ? WHERE id = ? AND op = ?', [nowIso(), id, op]);
}

/** Drops a refused addition whose athlete has left the phone: no later run could make the server take it. */
export async function largarAdicaoSemAtleta(id: string, db: Db): Promise<void> {
  await db.run(
    "DELETE FROM team_ops_outbox WHERE id = ? AND op = 'addMember' AND atleta_id NOT IN (SELECT id FROM atletas)",
    [id],
  );
}

/** The operations that meet an SQL condition, in the order in which they were queued. */
export async function opsDeEquipas(db: Db, condicao: string, valores: Valor[] = []) {
  const ops = await db.all<Omit<OpEquipaPorEnviar, 'mudancas'> & { syncedAt: string | null; mudancas: string }>(
    // An edit that an older version queued holds all fields.
    `SELECT id, op, team_ref AS teamRef, atleta_id AS atletaId, member_id AS memberId, syncedAt,
       coalesce(mudancas, json_object('name', name, 'description', description, 'clubeId', clube_id)) AS mudancas
     FROM team_ops_outbox WHERE ${condicao} ORDER BY rowid`,
    valores,
  );
  return ops.map((op): OpEquipaPorEnviar & { syncedAt: string | null } => ({
    ...op,
    mudancas: JSON.parse(op.mudancas),
  }));
}

export const opsEquipaPorEnviar = async (db?: Db): Promise<OpEquipaPorEnviar[]> =>
  opsDeEquipas(db ?? (await getDb()), 'syncedAt IS NULL');
