import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import { marcaDe, PLANTEL, trocarAtleta } from '@/data/presencas';
import { PRODUTO } from '@/data/produto';
import type { Atleta } from '@/data/tipos';
import { alterar, anotar } from './alterar';
import { enterrar } from './apagados';
import { CURRENT_ATLETA_KEY, escolherAtletaAtual, getMyAtleta } from './atletaAtual';
import { type Identidade, identidade } from './atletas';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { getSetting } from './definicoes';
import { type Anotada, type LinhaDeInstancia, lerAtleta, lerInstancia } from './formas';
import { nowIso } from './ids';
import { eLista, inserir, lerJson } from './linhas';
import { levarClipes } from './rascunhos';

export type EscolhaDePerfil = { createNew: true } | { adopt: string };

export const selfProfileId = (userId: number): string => `self-${userId}`;

/** An existing own profile is used again, whatever was chosen. */
export function planSelfProfile({
  existingByUserId,
  choice,
  newId,
}: {
  existingByUserId: { id: string } | null;
  choice: EscolhaDePerfil;
  newId: string;
}): { kind: 'reuse' | 'adopt' | 'create'; atletaId: string } {
  if (existingByUserId) return { kind: 'reuse', atletaId: existingByUserId.id };
  return 'adopt' in choice ? { kind: 'adopt', atletaId: choice.adopt } : { kind: 'create', atletaId: newId };
}

type DadosDoPerfil = Identidade & { userId: number };

/**
 * Makes the user's own profile, or claims one that was used on this phone before there was an account. One that is there
 * takes what was typed (`escritos`), and keeps the rest: it may have been put right elsewhere while the form was open.
 */
export async function createSelfProfile(
  { userId, ...dados }: DadosDoPerfil,
  choice: EscolhaDePerfil = { createNew: true },
  escritos: Partial<Identidade> = dados,
): Promise<Atleta> {
  const novo: Atleta = {
    id: selfProfileId(userId),
    posicao: PRODUTO.posicaoDoAtleta,
    ...identidade(dados),
    sexo: dados.sexo ?? null,
    user_id: userId,
    createdAt: nowIso(),
    syncedAt: null,
  };
  const perfil = await (await getDb()).transaction(async (tx) => {
    const existingByUserId = await getMyAtleta(userId, tx);
    const { kind, atletaId } = planSelfProfile({ existingByUserId, choice, newId: novo.id });
    if (kind === 'create') await inserir(tx, 'atletas', { ...novo });
    else {
      const antes = await tx.first<Atleta>('SELECT * FROM atletas WHERE id = ?', [atletaId]);
      if (!antes) return { ...novo, id: atletaId };
      const agora = { ...dados };
      for (const coluna of Object.keys(dados) as (keyof Identidade)[]) {
        Object.assign(agora, { [coluna]: escritos[coluna] ?? (antes[coluna] || dados[coluna]) });
      }
      await alterar(tx, 'atletas', atletaId, { ...identidade(agora), user_id: userId });
    }
    await escolherAtletaAtual(atletaId, tx);
    return getMyAtleta(userId, tx);
  });
  markDirty();
  return perfil ?? novo;
}

/** Profiles that exist only on this phone and belong to nobody yet. */
export const unclaimedCandidates = <T extends Pick<Atleta, 'user_id' | 'syncedAt'>>(atletas: readonly T[]): T[] =>
  atletas.filter((atleta) => atleta.user_id === null && atleta.syncedAt === null);

type AtletaComTreinos = Atleta & { treinos: number };

async function atletasComTreinos(db: Db): Promise<AtletaComTreinos[]> {
  const linhas = await db.all<Anotada<AtletaComTreinos>>(
    `SELECT a.*, coalesce(r.treinos, 0) AS treinos FROM atletas a
     LEFT JOIN (SELECT atletaId, count(*) AS treinos FROM resultados GROUP BY atletaId) r ON r.atletaId = a.id
     ORDER BY a.rowid`,
  );
  return linhas.map(lerAtleta);
}

export async function listUnclaimedProfiles(): Promise<
  Pick<AtletaComTreinos, 'id' | 'nome' | 'dataNascimento' | 'createdAt' | 'treinos'>[]
> {
  return unclaimedCandidates(await atletasComTreinos(await getDb()))
    .map(({ id, nome, dataNascimento, createdAt, treinos }) => ({ id, nome, dataNascimento, createdAt, treinos }))
    .sort((a, b) => b.treinos - a.treinos);
}

const REJEITADOS = 'rejectedOrphans';
const FUSAO_PEDIDA = 'fusao_pedida:';

/** To be called when the server has refused a merge that was noted. */
export async function esquecerFusao(orphanId: string, db?: Db): Promise<void> {
  await (db ?? (await getDb())).run('DELETE FROM settings WHERE key = ?', [FUSAO_PEDIDA + orphanId]);
}

const lerRejeitados = async (db: Db): Promise<unknown[]> => lerJson(await lerDefinicao(db, REJEITADOS), eLista, []);

/** An athlete without account who may be the user's own earlier profile: born the same day, and not refused before. */
export async function findOrphanCandidate(
  userId: number,
): Promise<{ orphan: Atleta; self: Atleta; treinos: number } | null> {
  const db = await getDb();
  const self = await getMyAtleta(userId, db);
  if (!self?.dataNascimento) return null;
  const rejeitados = await lerRejeitados(db);
  const candidato = (await atletasComTreinos(db)).find(
    (a) =>
      a.user_id === null && a.dataNascimento === self.dataNascimento && a.id !== self.id && !rejeitados.includes(a.id),
  );
  if (!candidato) return null;
  const { treinos, ...orphan } = candidato;
  return { orphan, self, treinos };
}

export async function rejectOrphan(atletaId: string): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    await esquecerFusao(atletaId, tx);
    const rejeitados = await lerRejeitados(tx);
    if (!rejeitados.includes(atletaId)) {
      await gravarDefinicao(tx, REJEITADOS, JSON.stringify([...rejeitados, atletaId]));
    }
  });
}

/** Every column that names an athlete; those of synced tables are sent again. */
const REFERENCIAS: readonly [tabela: string, coluna: string, sincronizada: boolean][] = [
  ['resultados', 'atletaId', true],
  ['athlete_measurements', 'atleta_id', true],
  ['pose_analyses', 'atletaId', true],
  ['session_plans', 'targetRef', true],
  ['session_instances', 'targetRef', true],
  ['pose_obs_decisoes', 'atletaId', false],
  ['proactive_local', 'atleta_id', false],
  ['assignment_outbox', 'atleta_id', false],
  ['team_ops_outbox', 'atleta_id', false],
  ['offline_runs', 'atletaId', false],
];

/** Which rows of the synced tables, as a condition. */
const QUAIS = { todas: 'TRUE', porEnviar: 'syncedAt IS NULL' } as const;
type Quais = keyof typeof QUAIS;

async function trocarNasPresencas(tx: Db, de: string, para: string, quais: Quais): Promise<void> {
  const instancias = await tx.all<LinhaDeInstancia>(
    `SELECT * FROM session_instances WHERE instr(presencas || coalesce(ausencias, ''), ?) > 0 AND ${QUAIS[quais]}`,
    [JSON.stringify(de)],
  );
  for (const instancia of instancias) {
    const { id, syncedAt, mudadas } = instancia;
    // The server has moved the attendance that it knew when it merged: from here it needs only what was marked since.
    const marcou = quais === 'todas' || mudadas?.includes(JSON.stringify(marcaDe(de)));
    const marcas = marcou ? [PLANTEL, marcaDe(de), marcaDe(para)] : [PLANTEL];
    const eNova = syncedAt === null && mudadas === null;
    await alterar(tx, 'sessionInstances', id, trocarAtleta(lerInstancia(instancia), de, para), eNova ? [] : marcas);
  }
}

async function mudarReferencias(tx: Db, de: string, para: string, quais: Quais): Promise<void> {
  for (const [tabela, coluna, sincronizada] of REFERENCIAS) {
    await tx.run(
      sincronizada
        ? `UPDATE ${tabela} SET ${coluna} = ?, ${anotar(coluna)} WHERE ${coluna} = ? AND ${QUAIS[quais]}`
        : `UPDATE ${tabela} SET ${coluna} = ? WHERE ${coluna} = ?`,
      [para, de],
    );
  }
  await trocarNasPresencas(tx, de, para, quais);
  await levarClipes(tx, { [de]: para });
  await tx.run('UPDATE settings SET value = ? WHERE key = ? AND value = ?', [para, CURRENT_ATLETA_KEY, de]);
}

/**
 * After the server has merged an orphan: moves what only this phone holds. The rows that the server has moved come
 * with the next pull, which also takes the orphan away; sent again from here they would overwrite newer versions.
 */
export async function seguirFusao(orphanId: string, selfId: string): Promise<void> {
  await (await getDb()).transaction((tx) => mudarReferencias(tx, orphanId, selfId, 'porEnviar'));
}

/**
 * To be called before the server is asked to merge: should its reply be lost, the pull that takes the orphan away does
 * the rest.
 */
export async function anotarFusao(orphanId: string, selfId: string): Promise<void> {
  await gravarDefinicao(await getDb(), FUSAO_PEDIDA + orphanId, selfId);
}

/** Follows the merges that were asked for, of athletes whom a pull takes away. */
export async function seguirFusoesPedidas(tx: Db, apagados: readonly string[]): Promise<void> {
  for (const id of apagados) {
    const selfId = await lerDefinicao(tx, FUSAO_PEDIDA + id);
    if (!selfId) continue;
    await mudarReferencias(tx, id, selfId, 'porEnviar');
    await esquecerFusao(id, tx);
  }
}

/**
 * Folds an orphan into the own profile. A push under way may have carried the orphan to the server, so it leaves a
 * tombstone like any other deletion.
 */
export async function repairOrphanLocal(orphanId: string, selfId: string): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    await mudarReferencias(tx, orphanId, selfId, 'todas');
    await tx.run('DELETE FROM atletas WHERE id = ?', [orphanId]);
    await enterrar(tx, 'atletas', orphanId);
  });
  markDirty();
}

/** Why the athlete trains: a dream and the reasons. */
export async function getPorque(): Promise<{ sonho: string; razoes: string }> {
  return { sonho: (await getSetting('porque_sonho')) ?? '', razoes: (await getSetting('porque_razoes')) ?? '' };
}

export async function setPorque({ sonho, razoes }: { sonho: string; razoes: string }): Promise<void> {
  await (await getDb()).transaction(async (tx) => {
    await gravarDefinicao(tx, 'porque_sonho', sonho.trim());
    await gravarDefinicao(tx, 'porque_razoes', razoes.trim());
  });
}
