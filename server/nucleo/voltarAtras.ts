import type { Db, Valor } from '@/data/db';
import { gravar, type Linha } from './linhas';
import type { Momento, Tabelas } from './tabela';

/*
 * What a merge changes is kept row by row, as it was and as it became. Taken back, each row gets what it had, but for
 * what somebody has changed since.
 */

type ComTabelas = Momento & { tabelas: Tabelas };
export type Registo = Record<string, Valor>;

export interface Mudanca {
  tabela: string;
  antes: Registo | null;
  depois: Registo | null;
}

const igual = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

interface Retratada {
  tabela: string;
  /** What finds the row again while it is changed: its place in the file, or its key in a table without places. */
  chave: Registo;
  linha: Registo;
}

const chavesDe = async (db: Db, tabela: string): Promise<string[]> =>
  (await db.all<{ name: string; pk: number }>(`PRAGMA table_info(${tabela})`)).filter((c) => c.pk).map((c) => c.name);

const daChave = (chave: Registo) =>
  Object.keys(chave)
    .map((coluna) => `${coluna} IS ?`)
    .join(' AND ');

const procurar = (db: Db, tabela: string, chave: Registo) =>
  db.first<Registo>(`SELECT * FROM ${tabela} WHERE ${daChave(chave)}`, Object.values(chave));

/** The rows that a merge of these athletes may change. */
async function retratar({ db, tabelas }: ComTabelas, atletas: readonly string[]): Promise<Map<string, Retratada>> {
  const retrato = new Map<string, Retratada>();
  for (const [tabela, { atleta = [], mudaAoFundir, semRowid }] of Object.entries(tabelas)) {
    const onde = mudaAoFundir ?? atleta.map((coluna) => `${coluna} IN quem`).join(' OR ');
    if (!onde) continue;
    const achadas = await db.all<Registo>(
      `WITH quem (id) AS (SELECT value FROM json_each(?))
       SELECT ${semRowid ? 'NULL' : 'rowid'} AS lugar_da_linha, * FROM ${tabela} WHERE ${onde}`,
      [JSON.stringify(atletas)],
    );
    const chaves = semRowid ? await chavesDe(db, tabela) : [];
    for (const { lugar_da_linha, ...linha } of achadas) {
      const chave = semRowid
        ? Object.fromEntries(chaves.map((coluna) => [coluna, linha[coluna] ?? null]))
        : { rowid: lugar_da_linha ?? null };
      retrato.set(JSON.stringify([tabela, chave]), { tabela, chave, linha });
    }
  }
  return retrato;
}

/** Does something to these athletes, and gives what that has changed. */
export async function comRegisto(
  momento: ComTabelas,
  atletas: readonly string[],
  fazer: () => Promise<unknown>,
): Promise<Mudanca[]> {
  const antes = await retratar(momento, atletas);
  await fazer();
  const depois = await retratar(momento, atletas);
  const mudancas: Mudanca[] = [];
  for (const [id, { tabela, chave, linha }] of antes) {
    const ficou = depois.get(id)?.linha ?? (await procurar(momento.db, tabela, chave));
    if (!igual(linha, ficou)) mudancas.push({ tabela, antes: linha, depois: ficou });
  }
  const novas = [...depois].filter(([id]) => !antes.has(id));
  return [...mudancas, ...novas.map(([, { tabela, linha }]) => ({ tabela, antes: null, depois: linha }))];
}

const eObjeto = (valor: unknown): valor is Record<string, unknown> =>
  !!valor && typeof valor === 'object' && !Array.isArray(valor);
const comoJson = (valor: unknown): unknown => {
  if (typeof valor !== 'string' || !/^[[{]/.test(valor)) return undefined;
  try {
    return JSON.parse(valor);
  } catch {
    return undefined;
  }
};

/** `agora` without the step from `antes` to `depois`. What differs from `depois` was changed since, and stays. */
export function semOPasso(antes: unknown, depois: unknown, agora: unknown): unknown {
  if (igual(antes, depois)) return agora;
  if (igual(depois, agora)) return antes;
  const [a, d, h] = [antes, depois, agora].map(comoJson);
  if (a && d && h) return JSON.stringify(semOPasso(a, d, h));
  if (eObjeto(antes) && eObjeto(depois) && eObjeto(agora)) {
    const nomes = new Set([...Object.keys(agora), ...Object.keys(antes)]);
    return Object.fromEntries(
      [...nomes].map((n) => [n, semOPasso(antes[n], depois[n], agora[n])]).filter(([, valor]) => valor !== undefined),
    );
  }
  if (Array.isArray(antes) && Array.isArray(depois) && Array.isArray(agora)) {
    const ficam = agora.filter((valor) => antes.includes(valor) || !depois.includes(valor));
    return [...ficam, ...antes.filter((valor) => !depois.includes(valor) && !ficam.includes(valor))];
  }
  return agora;
}

/**
 * A row that is to be put back, with its references to what was deleted meanwhile emptied, as the database would have
 * done.
 */
async function semQuemSaiu(db: Db, tabela: string, linha: Registo): Promise<Registo> {
  const chaves = await db.all<{ table: string; from: string; on_delete: string }>(`PRAGMA foreign_key_list(${tabela})`);
  const nova = { ...linha };
  for (const { table, from } of chaves.filter(({ on_delete }) => on_delete === 'SET NULL')) {
    if (!(await db.first(`SELECT 1 FROM ${table} WHERE rowid = ?`, [linha[from] ?? null]))) nova[from] = null;
  }
  return nova;
}

/** Puts a row back, unless its place is taken or what it belonged to has been deleted since. */
async function inserirDeNovo({ db }: Momento, tabela: string, antes: Registo): Promise<void> {
  const linha = await semQuemSaiu(db, tabela, antes);
  const colunas = Object.keys(linha);
  const lugares = colunas.map(() => '?');
  await db
    .run(`INSERT OR IGNORE INTO ${tabela} (${colunas.join()}) VALUES (${lugares.join()})`, Object.values(linha))
    .catch((erro: Error) => {
      if (!/FOREIGN KEY/.test(String(erro.cause))) throw erro;
    });
}

async function alterar({ db }: Momento, tabela: string, chave: Registo, linha: Registo): Promise<void> {
  const novos = Object.keys(linha).map((coluna) => `${coluna} = ?`);
  await db.run(`UPDATE OR IGNORE ${tabela} SET ${novos.join()} WHERE ${daChave(chave)}`, [
    ...Object.values(linha),
    ...Object.values(chave),
  ]);
}

/** Takes back what `comRegisto` has noted. Rows of the athlete `deQuem` come back even if they were deleted since. */
export async function voltarAtras(momento: ComTabelas, mudancas: readonly Mudanca[], deQuem: string): Promise<void> {
  const { db, agora } = momento;
  for (const { tabela, antes, depois } of mudancas) {
    const chaves = await chavesDe(db, tabela);
    const chave = Object.fromEntries(chaves.map((coluna) => [coluna, depois?.[coluna] ?? null]));
    const hoje = depois && (await procurar(db, tabela, chave));
    if (!antes) {
      if (igual(hoje, depois)) await db.run(`DELETE FROM ${tabela} WHERE ${daChave(chave)}`, Object.values(chave));
      continue;
    }
    const apagadaDepois = !!depois && (!hoje || (tabela === 'linhas' && !!hoje.apagada && !depois.apagada));
    if (apagadaDepois && antes.atleta !== deQuem) continue;
    const linha =
      !hoje || apagadaDepois
        ? antes
        : Object.fromEntries(Object.keys(hoje).map((c) => [c, semOPasso(antes[c], depois[c], hoje[c]) as Valor]));
    // Synced rows go through `gravar`, which tells the phones.
    if (tabela === 'linhas') await gravar(db, linha as unknown as Linha, agora);
    else if (hoje) await alterar(momento, tabela, chave, linha);
    else await inserirDeNovo(momento, tabela, linha);
  }
}
