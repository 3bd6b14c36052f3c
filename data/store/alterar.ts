import type { Db, Valor } from '@/data/db';
import { eColunaDePresencas, eMarca, PLANTEL, valorDaMarca } from '@/data/presencas';
import { type ListaDoSync, type ListasDoSync, TABELA_DA_LISTA } from '@/data/tipos';
import { type Anotada, LEITURA } from './formas';
import type { Linha } from './linhas';

/** What the store itself writes into every synced row. */
export type DaLinha = 'id' | 'createdAt' | 'syncedAt';
const DA_LINHA = ['id', 'createdAt', 'syncedAt', 'mudadas'];

/** Some of a row's columns, in the form in which the app reads them. */
export type Campos<L extends ListaDoSync> = Partial<Omit<ListasDoSync[L][number], DaLinha>>;

/** For the `SET` of a statement that writes one column of many rows: marks them as unsent and notes the column. */
export const anotar = (coluna: string): string =>
  `mudadas = iif(syncedAt IS NULL AND mudadas IS NULL, NULL, json_insert(coalesce(mudadas, '[]'), '$[#]', '${coluna}')),
   syncedAt = NULL`;

/**
 * For the `SET` that sends rows which the server may have already: it stores only those that it lacks. What was noted of
 * an unsent row stays.
 */
export const SEM_MUDANCAS = "mudadas = iif(syncedAt IS NULL, mudadas, '[]'), syncedAt = NULL";

function guardado(valor: unknown): Valor {
  if (typeof valor === 'boolean') return Number(valor);
  return valor !== null && typeof valor === 'object' ? JSON.stringify(valor) : (valor as Valor);
}

/** Turns a stored row into the record that the app reads. */
export const ler = <L extends ListaDoSync>(lista: L, linha: object) =>
  (LEITURA[lista] as (linha: object) => ListasDoSync[L][number])(linha);

const iguais = (um: unknown, outro: unknown) => JSON.stringify(um) === JSON.stringify(outro);

/**
 * Which columns differ between two versions of a row; when the attendance does, also which of `marcas` have changed.
 */
export function mudancasEntre<T extends object>(antes: T, agora: T, marcas: readonly string[]): string[] {
  const colunas = (Object.keys(agora) as (keyof T & string)[]).filter(
    (coluna) => !DA_LINHA.includes(coluna) && !iguais(agora[coluna], antes[coluna]),
  );
  if (!colunas.some(eColunaDePresencas)) return colunas;
  return [
    ...colunas,
    ...marcas.filter((marca) => marca === PLANTEL || !iguais(valorDaMarca(antes, marca), valorDaMarca(agora, marca))),
  ];
}

/** What was noted of an unsent row, with what changes now; null while all of it counts. */
function juntarNotas(antes: Anotada<Linha>, agora: object, novas: readonly string[]): string[] | null {
  const notadas: string[] | null = antes.syncedAt === null ? antes.mudadas && JSON.parse(antes.mudadas) : [];
  // A new row may have reached the server already, and other phones may have marked athletes in it: the marks made here
  // are named, so that theirs stay.
  if (!notadas) return novas.some(eMarca) ? [...new Set([...Object.keys(agora), ...novas])] : null;
  // The note of an earlier version of the app doesn't say who was marked, so the attendance columns go on counting
  // whole.
  const inteiras = notadas.some(eColunaDePresencas) && !notadas.some(eMarca);
  return [...new Set([...notadas, ...novas.filter((nome) => !inteiras || !eMarca(nome))])];
}

/**
 * Every edit of a synced row goes through here. Other phones change the same row, so this notes which columns the
 * server has to take from this one; an edit that changes nothing leaves the row as it is. False when there is no such
 * row. `marcas` names the marks that an edit of a session's attendance has made.
 */
export async function alterar<L extends ListaDoSync>(
  db: Db,
  lista: L,
  id: string,
  campos: Campos<L>,
  marcas: readonly string[] = [],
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
    const agora = ler(lista, { ...antes, ...escritos });
    const novas = mudancasEntre(ler(lista, antes), agora, marcas);
    if (!novas.length) return true;
    const notas = juntarNotas(antes, agora, novas);
    const linha = { ...escritos, mudadas: notas && JSON.stringify(notas), syncedAt: null };
    await tx.run(`UPDATE ${tabela} SET ${Object.keys(linha).map((coluna) => `${coluna} = ?`)} WHERE id = ?`, [
      ...Object.values(linha),
      id,
    ]);
    return true;
  });
}
