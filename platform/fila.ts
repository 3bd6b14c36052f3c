import type { Db } from '@/data/db';

/** What a binding supplies; the rest of the interface follows from it. */
export type Ligacao = Pick<Db, 'exec' | 'run' | 'all' | 'close'>;

/**
 * Makes a whole `Db` of a single connection. One connection serves every caller, so whoever calls while a
 * transaction is open waits for its end; only the transaction's own handle goes through.
 */
export function emFila(ligacao: Ligacao): Db {
  let ultima: Promise<unknown> = Promise.resolve();
  const naVez = <T>(passo: () => Promise<T>): Promise<T> => {
    const feito = ultima.then(passo, passo);
    ultima = feito.catch(() => {});
    return feito;
  };
  const primeira = async <T>(linhas: Promise<T[]>) => (await linhas)[0] ?? null;

  const dentro: Db = {
    exec: ligacao.exec,
    run: ligacao.run,
    all: ligacao.all,
    first: (sql, valores) => primeira(ligacao.all(sql, valores)),
    transaction: (passos) => passos(dentro),
    close: () => Promise.reject(new Error('Uma transação não fecha a base.')),
  };

  return {
    exec: (sql) => naVez(() => ligacao.exec(sql)),
    run: (sql, valores) => naVez(() => ligacao.run(sql, valores)),
    all: (sql, valores) => naVez(() => ligacao.all(sql, valores)),
    first: (sql, valores) => naVez(() => primeira(ligacao.all(sql, valores))),
    transaction: (passos) =>
      naVez(async () => {
        await ligacao.exec('BEGIN IMMEDIATE');
        try {
          const resultado = await passos(dentro);
          await ligacao.exec('COMMIT');
          return resultado;
        } catch (erro) {
          // SQLite may have rolled back by itself; the first error is the one to tell.
          await ligacao.exec('ROLLBACK').catch(() => {});
          throw erro;
        }
      }),
    close: () => naVez(ligacao.close),
  };
}
