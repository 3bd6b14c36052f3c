/** What a statement takes for its placeholders. */
export type Valor = string | number | null;

/**
 * The small database interface on which every record function stands. It has two bindings: the phone's
 * (`platform/sqlite.ts`, also in the browser) and Node's (`platform/sqlite.node.ts`).
 */
export interface Db {
  /** Runs a script of several statements. */
  exec(sql: string): Promise<void>;
  /** Runs one statement and tells how many rows it changed. */
  run(sql: string, valores?: readonly Valor[]): Promise<{ changes: number }>;
  all<T>(sql: string, valores?: readonly Valor[]): Promise<T[]>;
  first<T>(sql: string, valores?: readonly Valor[]): Promise<T | null>;
  /**
   * Runs `passos` as one unit: all of it, or nothing. Other callers wait until it has ended; inside it only the
   * handle `tx` may be used. A transaction inside a transaction joins the outer one.
   */
  transaction<T>(passos: (tx: Db) => Promise<T>): Promise<T>;
  close(): Promise<void>;
}
