import type { Db, Valor } from '@/data/db';
import { type ListaDoSync, type ListasDoSync, TABELA_DA_LISTA } from '@/data/tipos';
import { type Anotada, LEITURA } from './formas';
import type { Linha } from './linhas';

/** What the store itself writes into every synced row. */
export type DaLinha = 'id' | 'createdAt' | 'syncedAt';
const DA_LINHA = ['id', 'createdAt', 'syncedAt', 'mudadas'];

/** Some columns of a row, as they read. */
export type Campos<L extends ListaDoSync> = Partial<Omit<ListasDoSync[L][number], DaLinha>>;

/** For a statement that writes one column of many rows: those wait to be sent, with that column noted. */
export const anotar = (coluna: string): string =>
  `mudadas = iif(syncedAt IS NULL AND mudadas IS NULL, NULL, json_insert(coalesce(mudadas, '[]'), '$[#]', '${coluna}')),
   syncedAt = NULL`;

/** For rows that the server may have already: it takes them only where it doesn't. */
export const SEM_MUDANCAS = "syncedAt = NULL, mudadas = '[]'";

function guardado(valor: unknown): Valor {
  if (typeof valor === 'boolean') return Number(valor);
  return valor !== null && typeof valor === 'object' ? JSON.stringify(valor) : (valor as Valor);
}

/** A stored row as its list has it. */
export const ler = <L extends ListaDoSync>(lista: L, linha: object) =>
  (LEITURA[lista] as (linha: object) => ListasDoSync[L][number])(linha);

/** The columns in which two versions of a row differ. */
export const colunasMudadas = <T extends object>(antes: T, agora: T): string[] =>
  (Object.keys(agora) as (keyof T & string)[]).filter(
    (coluna) => !DA_LINHA.includes(coluna) && JSON.stringify(agora[coluna]) !== JSON.stringify(antes[coluna]),
  );

/**
 * Every edit of a row of a synced list: writes what it is given. Others change the same row elsewhere, so it notes which
 * columns the server has to take from here; an edit that changes nothing leaves the row as it is. False when there is no
 * such row.
 */
export async function alterar<L extends ListaDoSync>(
  db: Db,
  lista: L,
  id: string,
  campos: Campos<L>,
): Promise<boolean> {
  const tabela = TABELA_DA_LISTA[lista];
  const escritos: Linha = Object.fromEntries(
    Object.entries(campos)
      .filter(([coluna, valor]) => valor !== undefined && !DA_LINHA.includes(coluna))
      .map(([coluna, valor]) => [coluna, guardado(valor)]),
  );
  return db.transaction(async (tx) => {
    const antes = await tx.first<Anotada<Linha>>(`SELECT * FROM ${tabela} WHERE id = ?`, [id]);
    if (!antes) return false;
    const novas = colunasMudadas(ler(lista, antes), ler(lista, { ...antes, ...escritos }));
    if (!novas.length) return true;
    const notadas: string[] | null = antes.syncedAt === null ? antes.mudadas && JSON.parse(antes.mudadas) : [];
    const linha = {
      ...escritos,
      mudadas: notadas && JSON.stringify([...new Set([...notadas, ...novas])]),
      syncedAt: null,
    };
    await tx.run(`UPDATE ${tabela} SET ${Object.keys(linha).map((coluna) => `${coluna} = ?`)} WHERE id = ?`, [
      ...Object.values(linha),
      id,
    ]);
    return true;
  });
}
