import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Resultado, TargetMode } from '@/data/tipos';
import { getDb } from './base';
import { gravarDefinicao } from './chaveValor';
import { type Anotada, comoEsta } from './formas';
import { nowIso, uuid } from './ids';
import { inserir } from './linhas';
import { gastarTreinoArmado } from './treinoArmado';

export type NovoResultado = Omit<Resultado, 'id' | 'createdAt' | 'syncedAt' | 'assignment_id' | 'sequencial'>;

/** Writes a new result. One that had to wait brings its id and the time of its run. */
export async function gravarResultado(
  tx: Db,
  run: NovoResultado,
  armado?: string,
  { id = uuid(), createdAt = nowIso() }: Partial<Pick<Resultado, 'id' | 'createdAt'>> = {},
): Promise<Resultado> {
  const novo: Resultado = {
    id,
    atletaId: run.atletaId,
    atletaNome: run.atletaNome,
    drill: run.drill,
    levelId: run.levelId,
    speed: run.speed,
    modo: run.modo,
    targetMode: run.targetMode,
    duracaoMs: run.duracaoMs,
    pontos: run.pontos,
    acertos: run.acertos,
    erros: run.erros,
    falsosPositivos: run.falsosPositivos,
    createdAt,
    syncedAt: null,
    assignment_id: await gastarTreinoArmado(tx, id, armado),
  };
  await inserir(tx, 'resultados', { ...novo });
  return novo;
}

/**
 * Saves a finished run. An armed assignment goes to exactly one result, and stays armed if saving fails. A caller that
 * has to wait before it saves passes what was armed when the run ended.
 */
export async function saveResultado(run: NovoResultado, armado?: string): Promise<Resultado> {
  const resultado = await (await getDb()).transaction((tx) => gravarResultado(tx, run, armado));
  markDirty();
  return resultado;
}

/** The phone's ranking of a level begins when it was last cleared, which stands in a setting of its own. */
const DESDE_QUE_FOI_LIMPO = `createdAt > coalesce(
  (SELECT value FROM settings WHERE key = 'ranking:' || drill || ':' || levelId), '')`;

/** The place of a pose result among those of the same level, speed and target mode; equal points share the better. */
export async function rankFor(
  levelId: string,
  speed: number,
  targetMode: TargetMode,
  pontos: number,
): Promise<{ rank: number; total: number }> {
  const linha = await (await getDb()).first<{ melhores: number; total: number }>(
    `SELECT count(*) AS total, coalesce(sum(pontos > ?), 0) AS melhores FROM resultados
     WHERE drill = 'pose' AND levelId = ? AND speed = ? AND targetMode = ? AND ${DESDE_QUE_FOI_LIMPO}`,
    [pontos, levelId, speed, targetMode],
  );
  return { rank: 1 + (linha?.melhores ?? 0), total: linha?.total ?? 0 };
}

/** The phone's ranking of a level. Speed and target mode tell runs apart only for the pose drill. */
export async function topByDrill({
  drill,
  levelId,
  speed = 0,
  targetMode = 'temporizado',
  order,
  limit = 100,
}: {
  drill: string;
  levelId: string;
  speed?: number;
  targetMode?: TargetMode;
  order: 'ASC' | 'DESC';
  limit?: number;
}): Promise<Resultado[]> {
  const linhas = await (await getDb()).all<Anotada<Resultado>>(
    `SELECT * FROM resultados
     WHERE drill = ?1 AND levelId = ?2 AND (?1 <> 'pose' OR (speed = ?3 AND targetMode = ?4)) AND ${DESDE_QUE_FOI_LIMPO}
     ORDER BY pontos ${order === 'ASC' ? 'ASC' : 'DESC'}, createdAt, rowid LIMIT ?5`,
    [drill, levelId, speed, targetMode, limit],
  );
  return linhas.map(comoEsta);
}

/** Newest first. */
export async function listResultadosByAtleta(atletaId: string): Promise<Resultado[]> {
  const linhas = await (await getDb()).all<Anotada<Resultado>>(
    'SELECT * FROM resultados WHERE atletaId = ? ORDER BY createdAt DESC, rowid DESC',
    [atletaId],
  );
  return linhas.map(comoEsta);
}

type Pontuacao = Pick<Resultado, 'drill' | 'levelId' | 'speed' | 'pontos' | 'createdAt'>;

/**
 * What statistics need of an athlete's results, of every drill or of one. They cross from the database as a single
 * text: years of them, cell by cell, would keep a screen waiting.
 */
export async function listPontuacoes(atletaId: string, drill?: string): Promise<Pontuacao[]> {
  const linha = await (await getDb()).first<{ lista: string }>(
    `SELECT json_group_array(json_array(drill, levelId, speed, pontos, createdAt) ORDER BY createdAt DESC, rowid DESC)
     AS lista FROM resultados WHERE atletaId = ?1 AND (?2 IS NULL OR drill = ?2)`,
    [atletaId, drill ?? null],
  );
  const lista: [string, string, number, number, string][] = JSON.parse(linha?.lista ?? '[]');
  return lista.map(([drill, levelId, speed, pontos, createdAt]) => ({ drill, levelId, speed, pontos, createdAt }));
}

export async function ultimoTreinoEm(atletaId: string): Promise<string | null> {
  const linha = await (await getDb()).first<{ em: string | null }>(
    'SELECT max(createdAt) AS em FROM resultados WHERE atletaId = ?',
    [atletaId],
  );
  return linha?.em ?? null;
}

/**
 * Clears a ranking on this phone. No result goes: it would be missing from the athlete's file and, if it hadn't been sent,
 * be lost.
 */
export async function limparRanking(drill: string, levelId: string): Promise<void> {
  await gravarDefinicao(await getDb(), `ranking:${drill}:${levelId}`, nowIso());
}
