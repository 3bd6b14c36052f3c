import type { Db } from '@/data/db';
import {
  type Atleta,
  type ListaDoSync,
  type ListasDoSync,
  type Mudancas,
  TABELA_DA_LISTA,
  type TabelaDoSync,
} from '@/data/tipos';
import { colunasMudadas } from './atletas';
import { getDb } from './base';
import { LEITURA, type LinhaDeAtleta, lerAtleta } from './formas';
import { EM_LISTA } from './linhas';
import { soltarPlanosTocados } from './planosBase';

const LISTAS = Object.keys(TABELA_DA_LISTA) as ListaDoSync[];

/** Which unsent rows travel: the built-in exercises and analyses still under way stay on the phone. */
const VIAJA: Partial<Record<TabelaDoSync, string>> = {
  exercicios: "origem = 'custom'",
  pose_analyses: "status IN ('pronta', 'feita', 'erro')",
};
export const porEnviar = (tabela: TabelaDoSync): string => `syncedAt IS NULL AND ${VIAJA[tabela] ?? 'true'}`;

/** Which lists have rows to send: mostly none has, and to ask for them all at once is a question instead of ten. */
const QUAIS_TEM = LISTAS.map((lista) => {
  const tabela = TABELA_DA_LISTA[lista];
  return `SELECT '${lista}' AS lista WHERE EXISTS (SELECT 1 FROM ${tabela} WHERE ${porEnviar(tabela)})`;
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
    const comLinhas = new Set((await tx.all<{ lista: ListaDoSync }>(QUAIS_TEM)).map(({ lista }) => lista));
    for (const lista of LISTAS) {
      const tabela = TABELA_DA_LISTA[lista];
      const linhas = comLinhas.has(lista)
        ? await tx.all<never>(`SELECT * FROM ${tabela} WHERE ${porEnviar(tabela)}`)
        : [];
      listas[lista] = linhas.map(LEITURA[lista] as (linha: never) => unknown);
    }
    const notas = comLinhas.has('atletas')
      ? await tx.all<{ id: string; mudadas: string }>(
          'SELECT id, mudadas FROM atletas WHERE syncedAt IS NULL AND mudadas IS NOT NULL',
        )
      : [];
    return {
      listas: listas as unknown as ListasDoSync,
      mudancas: Object.fromEntries(notas.map(({ id, mudadas }) => [id, JSON.parse(mudadas)])),
      ateEdicao: ultima?.vez ?? 0,
    };
  });
}

/** The server has these rows now as they were sent: of those edited since, only what differs remains to be told. */
async function anotarOResto(tx: Db, enviados: readonly Atleta[]): Promise<void> {
  await tx.run('UPDATE atletas SET mudadas = NULL WHERE syncedAt IS NOT NULL AND mudadas IS NOT NULL');
  const editados = await tx.all<LinhaDeAtleta>(`SELECT * FROM atletas WHERE syncedAt IS NULL AND id ${EM_LISTA}`, [
    JSON.stringify(enviados.map(({ id }) => id)),
  ]);
  const porId = new Map(enviados.map((atleta) => [atleta.id, atleta]));
  for (const linha of editados) {
    const mudadas = colunasMudadas(porId.get(linha.id) ?? {}, lerAtleta(linha));
    await tx.run('UPDATE atletas SET mudadas = ? WHERE id = ?', [JSON.stringify(mudadas), linha.id]);
  }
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
    if (listas.atletas.length) await anotarOResto(tx, listas.atletas);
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
