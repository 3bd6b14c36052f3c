/**
 * The server's teams as the phone keeps them. Each reply is stored as it came, with the time at which it was asked
 * for; whoever reads it gets the phone's own operations that it may not hold yet.
 */
import type { Clube, EquipaComMembros, EquipaDaLista, TreinoDaEquipa } from '@/data/api/equipas';
import type { Db } from '@/data/db';
import { tirarNomesDaEquipa } from './bancos';
import { cacheGet, cacheSet } from './definicoes';
import { type EquipaLocal, type OpEquipaPorEnviar, opsDeEquipas, refsDaEquipa } from './equipas';
import { tirarDosPlanteis } from './esquecerAtletas';
import { nowIso } from './ids';
import { EM_LISTA } from './linhas';
import { rascunhosDaEquipa } from './rascunhos';
import { acertarTempos, guardarResposta, respostaGuardada } from './respostas';

const LISTA = 'teams:list';
const daEquipa = (id: number) => `team:${id}`;
const dosTreinos = (id: number) => `team:${id}:assignments`;

export const listaGuardada = (db: Db) => respostaGuardada<EquipaDaLista[]>(db, LISTA);
export const equipaGuardada = (db: Db, id: number) => respostaGuardada<EquipaComMembros>(db, daEquipa(id));
export const treinosGuardados = (db: Db, id: number) => respostaGuardada<TreinoDaEquipa[]>(db, dosTreinos(id));

/** The teams that this phone can open without network, whether or not it ever had the list. */
export const equipasAbertas = (db: Db) =>
  db.all<{ id: number; name: string }>(
    `SELECT data ->> 'id' AS id, data ->> 'name' AS name FROM api_cache
     WHERE key GLOB 'team:*' AND key NOT GLOB 'team:*:*' ORDER BY name`,
  );

/** Keeps a fresh list, and drops all that the phone knew of the teams that are no longer in it. */
export function guardarLista(db: Db, equipas: readonly EquipaDaLista[], pedidaEm: string): Promise<void> {
  return db.transaction(async (tx) => {
    await acertarTempos(tx, pedidaEm);
    const antes = (await listaGuardada(tx))?.dados ?? [];
    if (!(await guardarResposta(tx, LISTA, equipas, pedidaEm))) return;
    // The server may list a team whose creation got no answer: without this it would stand in the list twice.
    for (const { id, client_op_id } of equipas) {
      await tx.run('UPDATE teams_outbox SET server_id = ?, syncedAt = ? WHERE local_id = ? AND server_id IS NULL', [
        id,
        nowIso(),
        client_op_id ?? null,
      ]);
    }
    const conhecidas = await tx.all<{ id: number }>(
      `SELECT CAST(substr(key, 6) AS INTEGER) AS id FROM api_cache WHERE key GLOB 'team:*' AND updatedAt < ?1
       UNION SELECT server_id FROM teams_outbox WHERE server_id IS NOT NULL AND deleted = 0 AND syncedAt < ?1`,
      [pedidaEm],
    );
    for (const { id } of [...antes, ...conhecidas]) {
      if (!equipas.some((equipa) => equipa.id === id)) await esquecerEquipa(tx, id);
    }
  });
}

/**
 * Keeps a fresh team with its trainings. It leaves out the athletes whose removal the server hasn't heard of yet, and
 * those who left the phone while the reply was under way (`sairam`).
 */
export function guardarEquipa(
  db: Db,
  equipa: EquipaComMembros,
  treinos: readonly TreinoDaEquipa[],
  pedidaEm: string,
  sairam: readonly string[],
): Promise<void> {
  return db.transaction(async (tx) => {
    await acertarTempos(tx, pedidaEm);
    const apagados = await tx.all<{ id: string }>("SELECT id FROM deletions WHERE collection = 'atletas'");
    const fica = ({ atleta_id }: { atleta_id: string }) =>
      !sairam.includes(atleta_id) && !apagados.some(({ id }) => id === atleta_id);
    const members = (equipa.members ?? []).filter(fica);
    if (!(await guardarResposta(tx, daEquipa(equipa.id), { ...equipa, members }, pedidaEm))) return;
    await guardarResposta(tx, dosTreinos(equipa.id), treinos.filter(fica), pedidaEm);

    // An assistant's other copies of the team would go on naming whoever is no longer in it.
    const membros = members.map(({ atleta_id }) => atleta_id);
    for (const ref of await refsDaEquipa(String(equipa.id), tx)) {
      await tirarDosPlanteis(tx, (id) => !membros.includes(id), ref);
    }
    await tirarNomesDaEquipa(tx, equipa.id, membros);
    await largarTreinos(tx, equipa.id, [...membros, ...treinos.map(({ atleta_id }) => atleta_id)]);
  });
}

/** Drops a team's trainings from the coach's list, except those of the phone's own athletes and of `ficam`. */
const largarTreinos = (tx: Db, equipa: number, ficam: readonly string[] = []) =>
  tx.run(
    `DELETE FROM assignments_cache WHERE role = 'coach' AND data ->> 'team_id' = ?
     AND data ->> 'atleta_id' NOT IN (SELECT id FROM atletas) AND data ->> 'atleta_id' NOT ${EM_LISTA}`,
    [equipa, JSON.stringify(ficam)],
  );

/** For a team that is gone, or no longer this account's to see. The trainings of the coach's own athletes stay. */
export function esquecerEquipa(db: Db, id: number): Promise<void> {
  return db.transaction(async (tx) => {
    const refs = await refsDaEquipa(String(id), tx);
    const chaves = [...refs.map((ref) => `plantel:${ref}`), ...rascunhosDaEquipa(refs)];
    await tx.run(`DELETE FROM settings WHERE key ${EM_LISTA}`, [JSON.stringify(chaves)]);
    await tx.run('DELETE FROM api_cache WHERE key IN (?, ?)', [daEquipa(id), dosTreinos(id)]);
    await tx.run('UPDATE teams_outbox SET deleted = 1 WHERE server_id = ?', [id]);
    await tirarNomesDaEquipa(tx, id, []);
    await largarTreinos(tx, id);
    const lista = await listaGuardada(tx);
    const outras = lista?.dados.filter((equipa) => equipa.id !== id);
    if (lista) await tx.run('UPDATE api_cache SET data = ? WHERE key = ?', [JSON.stringify(outras), LISTA]);
  });
}

/** The teams made here that a list asked for at `pedidaEm` may lack, oldest first. */
export const equipasFeitasAqui = (db: Db, pedidaEm: string) =>
  db.all<EquipaLocal>(
    `SELECT local_id AS localId, server_id AS serverId, name, description, clube_id AS clubeId FROM teams_outbox
     WHERE deleted = 0 AND (server_id IS NULL OR syncedAt >= ?) ORDER BY createdAt, rowid`,
    [pedidaEm],
  );

export type OpSobreEquipa = OpEquipaPorEnviar & { porEnviar: boolean };

/**
 * The operations on a team, under either of its references, that data asked for at `pedidaEm` may lack: the unsent
 * ones, and those whose reply came later. In the order in which they were queued.
 */
export async function opsSobreEquipa(db: Db, teamRef: string, pedidaEm: string): Promise<OpSobreEquipa[]> {
  const linhas = await opsDeEquipas(db, `team_ref ${EM_LISTA} AND (syncedAt IS NULL OR syncedAt >= ?)`, [
    JSON.stringify(await refsDaEquipa(teamRef, db)),
    pedidaEm,
  ]);
  return linhas.map(({ syncedAt, ...op }) => ({ ...op, porEnviar: syncedAt === null }));
}

/** An operation names a club only by its id; this keeps the name for as long as the server hasn't told it. */
export const lembrarClube = ({ id, nome, tipo }: Clube) => cacheSet(`clube:${id}`, { id, nome, tipo });
export const clubeLembrado = (db: Db, id: number) => cacheGet<Clube>(`clube:${id}`, db);
