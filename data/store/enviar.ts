import type { Db } from '@/data/db';
import { eMarca } from '@/data/presencas';
import { type ListaDoSync, type ListasDoSync, type Mudancas, TABELA_DA_LISTA, type TabelaDoSync } from '@/data/tipos';
import { ler, mudancasEntre, SEM_MUDANCAS } from './alterar';
import { getDb } from './base';
import type { Anotada, ComNota } from './formas';
import { EM_LISTA } from './linhas';
import { soltarPlanosTocados, TOCADOS } from './planosBase';

const LISTAS = Object.keys(TABELA_DA_LISTA) as ListaDoSync[];

/** Which unsent rows travel: the built-in exercises and analyses still under way stay on the phone. */
const VIAJA: Partial<Record<TabelaDoSync, string>> = {
  exercicios: "origem = 'custom'",
  pose_analyses: "status IN ('pronta', 'feita', 'erro')",
};
export const porEnviar = (tabela: TabelaDoSync): string => `syncedAt IS NULL AND ${VIAJA[tabela] ?? 'true'}`;

/** What a push takes: of an edited plan all items, since the service may take those of one push as the whole plan. */
const aEnviar = (tabela: TabelaDoSync) =>
  tabela === 'session_plan_items' ? `planId IN (${TOCADOS})` : porEnviar(tabela);

/** Which lists have rows to send: mostly none has, and to ask for them all at once is a question instead of ten. */
const QUAIS_TEM = LISTAS.map((lista) => {
  const tabela = TABELA_DA_LISTA[lista];
  return `SELECT '${lista}' AS lista WHERE EXISTS (SELECT 1 FROM ${tabela} WHERE ${aEnviar(tabela)})`;
}).join(' UNION ALL ');

/** What a push sends, and up to which local edit it was read. */
export interface PorEnviar {
  listas: ListasDoSync;
  mudancas: Mudancas;
  ateEdicao: number;
}

export async function getUnsynced(db?: Db): Promise<PorEnviar> {
  return (db ?? (await getDb())).transaction(async (tx) => {
    await soltarPlanosTocados(tx);
    const ultima = await tx.first<{ vez: number | null }>('SELECT max(vez) AS vez FROM edicoes');
    const listas: Partial<Record<ListaDoSync, unknown[]>> = {};
    const mudancas: Mudancas = {};
    const comLinhas = new Set((await tx.all<{ lista: ListaDoSync }>(QUAIS_TEM)).map(({ lista }) => lista));
    for (const lista of LISTAS) {
      const tabela = TABELA_DA_LISTA[lista];
      const linhas = comLinhas.has(lista)
        ? await tx.all<Anotada<{ id: string; syncedAt: string | null }>>(
            `SELECT * FROM ${tabela} WHERE ${aEnviar(tabela)}`,
          )
        : [];
      for (const { id, mudadas, syncedAt } of linhas) {
        // An item that wasn't touched counts only where the server lacks it.
        if (syncedAt !== null) mudancas[id] = [];
        else if (mudadas) mudancas[id] = JSON.parse(mudadas);
      }
      listas[lista] = linhas.map((linha) => ler(lista, linha));
    }
    return { listas: listas as unknown as ListasDoSync, mudancas, ateEdicao: ultima?.vez ?? 0 };
  });
}

/** The server has these rows now as they were sent: of those edited since, only what differs remains to be told. */
async function anotarOResto(tx: Db, { listas, ateEdicao }: PorEnviar): Promise<void> {
  const editadas = await tx.all<{ tabela: TabelaDoSync; id: string }>(
    'SELECT DISTINCT tabela, id FROM edicoes WHERE vez > ?',
    [ateEdicao],
  );
  for (const lista of editadas.length ? LISTAS : []) {
    const tabela = TABELA_DA_LISTA[lista];
    const ids = new Set(editadas.filter((edicao) => edicao.tabela === tabela).map(({ id }) => id));
    for (const enviada of listas[lista].filter(({ id }) => ids.has(id))) {
      const linha = await tx.first<ComNota>(`SELECT * FROM ${tabela} WHERE id = ? AND syncedAt IS NULL`, [enviada.id]);
      if (!linha) continue;
      const marcas = (JSON.parse(linha.mudadas ?? '[]') as string[]).filter(eMarca);
      const mudadas = JSON.stringify(mudancasEntre(enviada, ler(lista, linha), marcas));
      await tx.run(`UPDATE ${tabela} SET mudadas = ? WHERE id = ?`, [mudadas, enviada.id]);
    }
  }
}

/** Marks what was sent, except for the rows that were edited since they were read: those go again. */
export async function markSynced(enviado: PorEnviar, serverTime: string, db?: Db): Promise<void> {
  const { listas, ateEdicao } = enviado;
  await (db ?? (await getDb())).transaction(async (tx) => {
    for (const lista of LISTAS) {
      const tabela = TABELA_DA_LISTA[lista];
      if (!listas[lista].length) continue;
      await tx.run(
        `UPDATE ${tabela} SET syncedAt = ?, mudadas = NULL WHERE syncedAt IS NULL AND id ${EM_LISTA}
           AND id NOT IN (SELECT id FROM edicoes WHERE tabela = ? AND vez > ?)`,
        [serverTime, JSON.stringify(listas[lista].map((linha) => linha.id)), tabela, ateEdicao],
      );
    }
    await anotarOResto(tx, enviado);
  });
}

/**
 * Marks all rows as unsent, so that the next run sends everything again, except for built-in plans that wait for their
 * first pull. The server stores only what it has lost: what it has is no older.
 */
export async function markAllUnsynced(db?: Db): Promise<void> {
  await (db ?? (await getDb())).transaction(async (tx) => {
    for (const tabela of Object.values(TABELA_DA_LISTA)) {
      const quais = tabela === 'exercicios' ? VIAJA.exercicios : 'true';
      await tx.run(`UPDATE ${tabela} SET ${SEM_MUDANCAS} WHERE syncedAt <> '' AND ${quais}`);
    }
  });
}
