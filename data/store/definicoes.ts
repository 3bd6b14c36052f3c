import type { Db } from '@/data/db';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { nowIso } from './ids';
import { eLista, eObjeto, lerJson } from './linhas';

export async function getSetting(key: string, db?: Db): Promise<string | null> {
  return lerDefinicao(db ?? (await getDb()), key);
}

export async function setSetting(key: string, value: string, db?: Db): Promise<void> {
  await gravarDefinicao(db ?? (await getDb()), key, value);
}

/** The settings whose keys begin like this, by the rest of their keys. */
export async function getSettings(inicio: string): Promise<Record<string, string>> {
  const linhas = await (await getDb()).all<{ key: string; value: string }>(
    'SELECT key, value FROM settings WHERE substr(key, 1, ?) = ?',
    [inicio.length, inicio],
  );
  return Object.fromEntries(linhas.map(({ key, value }) => [key.slice(inicio.length), value]));
}

/** The last reply stored under a key; null when there is none. Fails on a text that is not JSON. */
export async function cacheGet<T>(key: string, db?: Db): Promise<T | null> {
  const linha = await (db ?? (await getDb())).first<{ data: string }>('SELECT data FROM api_cache WHERE key = ?', [
    key,
  ]);
  return linha ? (JSON.parse(linha.data) as T) : null;
}

export async function cacheSet(key: string, value: unknown, db?: Db): Promise<void> {
  await (db ?? (await getDb())).run('INSERT OR REPLACE INTO api_cache (key, updatedAt, data) VALUES (?, ?, ?)', [
    key,
    nowIso(),
    JSON.stringify(value),
  ]);
}

/** True while the server holds the data back until a guardian consents. */
export const isSyncPending = async (db?: Db): Promise<boolean> => (await getSetting('syncPending', db)) === '1';

/** Athletes whom the user may only read. */
export async function atletasSoLeitura(db?: Db): Promise<Set<string>> {
  return new Set(lerJson(await getSetting('pull_so_leitura', db), eLista, []) as string[]);
}

/**
 * At which level athletes play, like `semi_profissional`, by their ids. The server decides it and names it with each
 * pull; whoever isn't in here is an amateur.
 */
export async function niveisDosAtletas(): Promise<Record<string, unknown>> {
  return lerJson(await getSetting('pull_niveis'), eObjeto, {});
}
