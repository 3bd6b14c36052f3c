import type { Db } from '@/data/db';
import { type ListaDoSync, type ListasDoSync, TABELA_DA_LISTA, type TabelaDoSync } from '@/data/tipos';
import { getDb } from './base';
import { LEITURA } from './formas';
import { EM_LISTA } from './linhas';
import { soltarPlanosTocados } from './planosBase';

const LISTAS = Object.keys(TABELA_DA_LISTA) as ListaDoSync[];

/** Which unsent rows travel: the built-in exercises and analyses still under way stay on the phone. */
const VIAJA: Partial<Record<TabelaDoSync, string>> = {
  exercicios: "origem = 'custom'",
  pose_analyses: "status IN ('pronta', 'feita', 'erro')",
};
export const porEnviar = (tabela: TabelaDoSync): string => `syncedAt IS NULL AND ${VIAJA[tabela] ?? 'true'}`;

/** What a push sends, and up to which local edit it was read. */
export interface PorEnviar {
  listas: ListasDoSync;
  ateEdicao: number;
}

export async function getUnsynced(db?: Db): Promise<PorEnviar> {
  return (db ?? (await getDb())).transaction(async (tx) => {
    await soltarPlanosTocados(tx);
    const ultima = await tx.first<{ vez: number | null }>('SELECT max(vez) AS vez FROM edicoes');
    const listas: Partial<Record<ListaDoSync, unknown[]>> = {};
    for (const lista of LISTAS) {
      const tabela = TABELA_DA_LISTA[lista];
      const linhas = await tx.all<never>(`SELECT * FROM ${tabela} WHERE ${porEnviar(tabela)}`);
      listas[lista] = linhas.map(LEITURA[lista] as (linha: never) => unknown);
    }
    return { listas: listas as unknown as ListasDoSync, ateEdicao: ultima?.vez ?? 0 };
  });
}

/** Marks what was sent, except for the rows that were edited since they were read: those go again. */
export async function markSynced({ listas, ateEdicao }: PorEnviar, serverTime: string, db?: Db): Promise<void> {
  await (db ?? (await getDb())).transaction(async (tx) => {
    for (const lista of LISTAS) {
      const tabela = TABELA_DA_LISTA[lista];
      if (!listas[lista].length) continue;
      await tx.run(
        `UPDATE ${tabela} SET syncedAt = ? WHERE syncedAt IS NULL AND id ${EM_LISTA}
           AND id NOT IN (SELECT id FROM edicoes WHERE tabela = ? AND vez > ?)`,
        [serverTime, JSON.stringify(listas[lista].map((linha) => linha.id)), tabela, ateEdicao],
      );
    }
  });
}

/** So that the next run sends everything again, except for built-in plans that wait for their first pull. */
export async function markAllUnsynced(db?: Db): Promise<void> {
  await (db ?? (await getDb())).transaction(async (tx) => {
    for (const tabela of Object.values(TABELA_DA_LISTA)) {
      const quais = tabela === 'exercicios' ? VIAJA.exercicios : 'true';
      await tx.run(`UPDATE ${tabela} SET syncedAt = NULL WHERE syncedAt <> '' AND ${quais}`);
    }
  });
}
