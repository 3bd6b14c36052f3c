import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import Database from 'libsql';
import type { Db, Valor } from '@/data/db';
import { emFila } from './fila';

/** Node's binding of the database interface, for tests, benchmarks and the development server. */
export async function abrirBase(ficheiro: string): Promise<Db> {
  if (ficheiro !== ':memory:') mkdirSync(dirname(ficheiro), { recursive: true });
  const base = new Database(ficheiro);
  const preparadas = new Map<string, ReturnType<typeof base.prepare>>();
  const preparar = (sql: string) => {
    let preparada = preparadas.get(sql);
    if (!preparada) {
      preparada = base.prepare(sql);
      preparadas.set(sql, preparada);
    }
    return preparada;
  };
  return emFila({
    exec: async (sql) => {
      // A script may alter a table; statements prepared before it would keep the old columns.
      preparadas.clear();
      base.exec(sql);
    },
    run: async (sql, valores: readonly Valor[] = []) => ({ changes: preparar(sql).run(valores).changes }),
    // `.get()` of this library adds a key of its own to the row, so one row is read with `.all()` too.
    all: async <T>(sql: string, valores: readonly Valor[] = []) => preparar(sql).all(valores) as T[],
    close: async () => {
      preparadas.clear();
      base.close();
    },
  });
}
