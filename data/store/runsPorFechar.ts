import type { Db } from '@/data/db';
import { getDb } from './base';
import { gravarDefinicao } from './chaveValor';
import { nowIso } from './ids';
import { eObjeto, lerJson } from './linhas';

/** Each Flash run whose end the server has yet to hear has a setting, which begins like this and ends with its id. */
const CHAVE = 'runPorFechar:';

export interface RunPorFechar {
  sala: number;
  run: number;
  total_time_ms: number;
  finished_at: string;
}

/** Notes that a run has ended: the server keeps one without an end in no history. */
export async function deixarRunPorFechar(sala: number, run: number, total_time_ms: number): Promise<void> {
  const fim: RunPorFechar = { sala, run, total_time_ms, finished_at: nowIso() };
  await gravarDefinicao(await getDb(), CHAVE + run, JSON.stringify(fim));
}

export async function runsPorFechar(db: Db): Promise<RunPorFechar[]> {
  const linhas = await db.all<{ value: string }>('SELECT value FROM settings WHERE key GLOB ? ORDER BY rowid', [
    `${CHAVE}*`,
  ]);
  return linhas.map(({ value }) => lerJson(value, eObjeto, {}) as unknown as RunPorFechar);
}

/** The server has heard of the run's end, or refused it for good. */
export async function runFechada(run: number, db?: Db): Promise<void> {
  await (db ?? (await getDb())).run('DELETE FROM settings WHERE key = ?', [CHAVE + run]);
}
