import type { Db } from '@/data/db';
import { getDb } from './base';
import { nowIso, uuid } from './ids';
import { eLista, inserir, lerJson } from './linhas';

export type Rpe = 'facil' | 'medio' | 'duro';

/** Routines for the mind are the athlete's own business: they never leave the phone. */
export const eCategoriaPrivada = (categoria: string): boolean => categoria === 'mente';

/** A free routine that an athlete runs on their own initiative. */
export interface RotinaProativa {
  id: string;
  atleta_id: string;
  routine_key: string;
  status: 'pendente' | 'concluido';
  /** Which of the routine's exercises are done, by index. */
  done_idx: number[];
  rpe: Rpe | null;
  note: string | null;
  exercises_total: number;
  started_at: string;
  done_at: string | null;
  syncedAt: string | null;
}

type LinhaDeRotina = Omit<RotinaProativa, 'done_idx' | 'status'> & { done_idx: string; status: string };

const lerFeitos = (texto: string | undefined) => lerJson(texto, eLista, []) as number[];

const ler = (linha: LinhaDeRotina): RotinaProativa => ({
  ...linha,
  status: linha.status === 'concluido' ? 'concluido' : 'pendente',
  done_idx: lerFeitos(linha.done_idx),
});

const PENDENTE = "status <> 'concluido'";

export async function getRotinaPendente(atletaId: string, routineKey: string, db?: Db): Promise<RotinaProativa | null> {
  const linha = await (db ?? (await getDb())).first<LinhaDeRotina>(
    `SELECT * FROM proactive_local WHERE atleta_id = ? AND routine_key = ? AND ${PENDENTE}
     ORDER BY started_at DESC, rowid DESC LIMIT 1`,
    [atletaId, routineKey],
  );
  return linha && ler(linha);
}

/** Goes on with the pending run of that routine, or starts one. */
export async function iniciarRotina(
  atletaId: string,
  routineKey: string,
  exercisesTotal: number,
): Promise<RotinaProativa> {
  return (await getDb()).transaction(async (tx) => {
    const pendente = await getRotinaPendente(atletaId, routineKey, tx);
    if (pendente) return pendente;
    const nova: RotinaProativa = {
      id: uuid(),
      atleta_id: atletaId,
      routine_key: routineKey,
      status: 'pendente',
      done_idx: [],
      rpe: null,
      note: null,
      exercises_total: exercisesTotal,
      started_at: nowIso(),
      done_at: null,
      syncedAt: null,
    };
    await inserir(tx, 'proactive_local', { ...nova, done_idx: '[]' });
    return nova;
  });
}

export async function toggleExercicioRotina(id: string, indice: number): Promise<number[]> {
  return (await getDb()).transaction(async (tx) => {
    const linha = await tx.first<LinhaDeRotina>('SELECT * FROM proactive_local WHERE id = ?', [id]);
    const feitos = lerFeitos(linha?.done_idx);
    const novos = feitos.includes(indice) ? feitos.filter((i) => i !== indice) : [...feitos, indice];
    await tx.run('UPDATE proactive_local SET done_idx = ? WHERE id = ?', [JSON.stringify(novos), id]);
    return novos;
  });
}

export async function setRotinaFeedback(id: string, rpe: Rpe | null, note: string | null): Promise<void> {
  await (await getDb()).run('UPDATE proactive_local SET rpe = ?, note = ? WHERE id = ?', [rpe, note, id]);
}

export async function concluirRotina(id: string): Promise<RotinaProativa | null> {
  return (await getDb()).transaction(async (tx) => {
    await tx.run("UPDATE proactive_local SET status = 'concluido', done_at = ?, syncedAt = NULL WHERE id = ?", [
      nowIso(),
      id,
    ]);
    const linha = await tx.first<LinhaDeRotina>('SELECT * FROM proactive_local WHERE id = ?', [id]);
    return linha && ler(linha);
  });
}

export async function rotinasPendentesKeys(atletaId: string): Promise<string[]> {
  const linhas = await (await getDb()).all<{ chave: string }>(
    `SELECT DISTINCT routine_key AS chave FROM proactive_local WHERE atleta_id = ? AND ${PENDENTE}`,
    [atletaId],
  );
  return linhas.map((linha) => linha.chave);
}

/** Newest first. */
export async function listRotinasConcluidas(atletaId: string): Promise<RotinaProativa[]> {
  const linhas = await (await getDb()).all<LinhaDeRotina>(
    "SELECT * FROM proactive_local WHERE atleta_id = ? AND status = 'concluido' ORDER BY done_at DESC, rowid DESC",
    [atletaId],
  );
  return linhas.map(ler);
}

/** The concluded runs that the server doesn't have, oldest first. */
export async function proactivePorSincronizar(db?: Db): Promise<RotinaProativa[]> {
  const linhas = await (db ?? (await getDb())).all<LinhaDeRotina>(
    "SELECT * FROM proactive_local WHERE status = 'concluido' AND syncedAt IS NULL ORDER BY done_at, rowid",
  );
  return linhas.map(ler);
}
