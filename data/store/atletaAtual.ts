import { getAuth } from '@/data/api/auth';
import type { Db } from '@/data/db';
import type { Atleta } from '@/data/tipos';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { atletasSoLeitura } from './definicoes';
import { type Anotada, lerAtleta } from './formas';

/** This file knows for whom the drills record. Whoever needs to read or change that asks here. */

/**
 * The setting with the chosen athlete's id, empty when nobody is chosen. Outside this file only the SQL that moves or
 * clears it together with its athlete uses it.
 */
export const CURRENT_ATLETA_KEY = 'currentAtletaId';

/** The signed-in athlete's own profile: the athlete row that carries the account's id. */
export async function getMyAtleta(userId: number, db?: Db): Promise<Atleta | null> {
  const linha = await (db ?? (await getDb())).first<Anotada<Atleta>>(
    'SELECT * FROM atletas WHERE user_id = ? ORDER BY rowid LIMIT 1',
    [userId],
  );
  return linha && lerAtleta(linha);
}

/**
 * Whether the service has ever taken this athlete's row. It knows nothing of a child without a guardian's consent, and
 * refuses whatever is asked about one.
 */
export const conhecidoNoServico = async (atletaId: string): Promise<boolean> =>
  !!(await (
    await getDb()
  ).first('SELECT 1 FROM atletas WHERE id = ? AND coalesce(syncedAt, mudadas) IS NOT NULL', [atletaId]));

/** Null when nobody is chosen, or the chosen one has left the phone or may only be read now. */
export async function lerAtletaAtual(db?: Db): Promise<Atleta | null> {
  const linha = await (db ?? (await getDb())).first<Anotada<Atleta>>(
    'SELECT atletas.* FROM atletas JOIN settings ON settings.value = atletas.id WHERE settings.key = ?',
    [CURRENT_ATLETA_KEY],
  );
  return linha && !(await atletasSoLeitura(db)).has(linha.id) ? lerAtleta(linha) : null;
}

export const escolherAtletaAtual = async (id: string, db?: Db): Promise<void> =>
  gravarDefinicao(db ?? (await getDb()), CURRENT_ATLETA_KEY, id);

/** Leaves nobody chosen; with an id, only if it is this one. */
export async function largarAtletaAtual(id?: string): Promise<void> {
  await (await getDb()).run("UPDATE settings SET value = '' WHERE key = ? AND value = coalesce(?, value)", [
    CURRENT_ATLETA_KEY,
    id ?? null,
  ]);
}

/** Chooses the signed-in athlete's own profile. Does nothing when a sync calls it that ends after the sign-out. */
export async function ensureCurrentAtletaForAthlete(userId: number): Promise<void> {
  if ((await getAuth())?.user.id !== userId) return;
  await (await getDb()).transaction(async (tx) => {
    const meu = await getMyAtleta(userId, tx);
    if (meu && meu.id !== (await lerDefinicao(tx, CURRENT_ATLETA_KEY))) await escolherAtletaAtual(meu.id, tx);
  });
}

type ComPerfil = { id: string; nome: string; escalao?: string };
/** Without an id it is a signed-in athlete whose own profile has yet to reach this phone. */
export type QuemTreina = ComPerfil | { id: null; nome: string; escalao?: undefined };

/** For whom a run that begins now will count; null for nobody. */
export async function quemTreina(): Promise<QuemTreina | null> {
  const user = (await getAuth())?.user;
  if (user?.tipo !== 'atleta') return lerAtletaAtual();
  await ensureCurrentAtletaForAthlete(user.id);
  const atleta = await lerAtletaAtual();
  const veioTudo = atleta || (await lerDefinicao(await getDb(), 'lastPull'));
  return veioTudo ? atleta : { id: null, nome: user.nome };
}
