import type { Db } from '@/data/db';
import type { Conta } from './conta';
import type { Linha } from './linhas';

export interface Momento {
  db: Db;
  agora: string;
}

/**
 * A table, and what becomes of its rows when somebody is deleted or two athletes are merged. The server doesn't start
 * with a table that leaves this open. Most need only the first two of these:
 * - a column that names the account whose own the row is says `REFERENCES contas ON DELETE CASCADE` (and a child table
 *   its parent); what staff made for a child, a team or a club outlives them, with `ficaONumero`;
 * - a column with an athlete's id is named in `atleta`.
 */
export interface Tabela {
  /** What stands between the brackets of `CREATE TABLE`. */
  colunas: string;
  /** The columns of each index. */
  indices?: readonly string[];
  semRowid?: true;
  /**
   * The columns that hold an athlete's id; they can't cascade, since a deleted athlete stays as a mark. Their rows go
   * with the athlete and move with a merge. Where both athletes have a row under one unique key, the destination's stays.
   */
  atleta?: readonly string[];
  /** The SQL condition of the rows that are past their time; its one parameter is now. They go within a minute. */
  caduca?: string;
  /** Nothing in it is about a person. */
  semPessoas?: true;
  /** What is kept of a deleted person, and why: the rows of the SQL condition `onde`, some `colunas`, or everything. */
  fica?: { porque: string; onde?: string; colunas?: readonly string[] };
  /** For what no cascade reaches; it runs while the account and its rows are still there. */
  aoApagarConta?(momento: Momento, conta: Conta): Promise<unknown>;
  /** Takes the place of deleting by `atleta`; it gets the athlete's row as it was before anything was blanked. */
  aoApagarAtleta?(momento: Momento, atleta: Linha): Promise<unknown>;
  /** Takes the place of moving by `atleta`. */
  aoFundir?(momento: Momento, origem: Linha, destino: Linha): Promise<unknown>;
  /**
   * The SQL condition of the rows that merging or deleting the athletes in `quem` changes, where these are others than
   * those that `atleta` finds. They are noted, so that the merge can be taken back for a while. It may say `IN quem`.
   */
  mudaAoFundir?: string;
  /** Runs once a merge of these athletes was taken back, and brings in line what follows from their rows. */
  aoDesfazer?(momento: Momento, atletas: readonly string[]): Promise<unknown>;
}

export type Tabelas = Readonly<Record<string, Tabela>>;
