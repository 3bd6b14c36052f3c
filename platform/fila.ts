import type { Db } from '@/data/db';
import { calar, semTexto } from './calar';

/** What a binding supplies; the rest of the interface follows from it. */
export type Ligacao = Pick<Db, 'exec' | 'run' | 'all' | 'close'>;

/** Runs a step, at once or in its turn. */
export type Correr = <T>(passo: () => Promise<T>) => Promise<T>;

function operacoes(ligacao: Ligacao, correr: Correr): Pick<Db, 'exec' | 'run' | 'all' | 'first'> {
  return {
    exec: (sql) => correr(() => calar(ligacao.exec(sql))),
    run: (sql, valores) => correr(() => calar(ligacao.run(sql, valores))),
    all: (sql, valores) => correr(() => calar(ligacao.all(sql, valores))),
    first: <T>(sql: string, valores?: Parameters<Db['first']>[1]) =>
      correr(async () => (await calar(ligacao.all<T>(sql, valores)))[0] ?? null),
  };
}

/** The handle of one transaction. Kept beyond its end it would slip past the queue, so it then refuses. */
function pegaDaTransacao(ligacao: Ligacao): { tx: Db; largar: () => void } {
  let aberta = true;
  const correr: Correr = async (passo) => {
    if (!aberta) throw semTexto('Esta transação já acabou.');
    return passo();
  };
  const tx: Db = {
    ...operacoes(ligacao, correr),
    transaction: (passos) => correr(() => passos(tx)),
    close: () => Promise.reject(new Error('Uma transação não fecha a base.')),
  };
  return {
    tx,
    largar: () => {
      aberta = false;
    },
  };
}

/**
 * Makes a whole `Db` of a single connection. One connection serves every caller, so whoever calls while a
 * transaction is open waits for its end; only the transaction's own handle goes through. `vigiar` may watch who waits.
 */
export function emFila(ligacao: Ligacao, vigiar = (naVez: Correr): Correr => naVez): Db {
  let ultima: Promise<unknown> = Promise.resolve();
  let fechada = false;
  const naVez = vigiar((passo) => {
    const seAberta = async () => {
      if (fechada) throw semTexto('Esta base de dados já foi fechada.');
      return passo();
    };
    const feito = ultima.then(seAberta);
    ultima = feito.catch(() => {});
    return feito;
  });

  return {
    ...operacoes(ligacao, naVez),
    transaction: (passos) =>
      naVez(async () => {
        const { tx, largar } = pegaDaTransacao(ligacao);
        await calar(ligacao.exec('BEGIN IMMEDIATE'));
        try {
          const resultado = await passos(tx);
          largar();
          await calar(ligacao.exec('COMMIT'));
          return resultado;
        } catch (erro) {
          largar();
          // SQLite may have rolled back by itself; the first error is the one to tell.
          await ligacao.exec('ROLLBACK').catch(() => {});
          throw erro;
        }
      }),
    close: () =>
      naVez(async () => {
        fechada = true;
        await ligacao.close();
      }),
  };
}
