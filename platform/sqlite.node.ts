import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import Database from 'libsql';
import type { Db, Valor } from '@/data/db';
import { emFila } from './fila';

let pasta: string | undefined;

/** Chooses the folder of the phone's files. Without a choice they live as long as the process. */
export function usarPasta(escolhida: string): void {
  pasta = escolhida;
}

function pastaPassageira(): string {
  const nova = mkdtempSync(join(tmpdir(), 'telefone-'));
  process.once('exit', () => rmSync(nova, { recursive: true, force: true }));
  return nova;
}

/** A bare name lies in the phone's folder, as on a phone; a path is taken as it is. */
function caminho(ficheiro: string): string {
  if (ficheiro === ':memory:' || dirname(ficheiro) !== '.') return ficheiro;
  pasta ??= pastaPassageira();
  return join(pasta, ficheiro);
}

/** The library ends the whole process over a value that it can't bind, such as a boolean. */
function ligaveis(valores: readonly Valor[]): readonly Valor[] {
  for (const valor of valores) {
    if (valor !== null && typeof valor !== 'string' && typeof valor !== 'number') {
      throw new TypeError(`Uma instrução não aceita um valor do tipo ${typeof valor}.`);
    }
  }
  return valores;
}

/** Node's binding of the database interface, for tests, benchmarks and the development server. */
export async function abrirBase(ficheiro: string): Promise<Db> {
  const lugar = caminho(ficheiro);
  if (lugar !== ':memory:') mkdirSync(dirname(lugar), { recursive: true });
  const base = new Database(lugar);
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
      // Statements prepared before a table is altered would keep the old columns.
      if (/\b(ALTER|DROP)\b/i.test(sql)) preparadas.clear();
      base.exec(sql);
    },
    run: async (sql, valores: readonly Valor[] = []) => ({ changes: preparar(sql).run(ligaveis(valores)).changes }),
    // `.get()` of this library adds a key of its own to the row, so one row is read with `.all()` too.
    all: async <T>(sql: string, valores: readonly Valor[] = []) => preparar(sql).all(ligaveis(valores)) as T[],
    close: async () => {
      preparadas.clear();
      base.close();
    },
  });
}

export async function apagarBase(ficheiro: string): Promise<void> {
  const lugar = caminho(ficheiro);
  for (const fim of ['', '-journal', '-wal', '-shm']) rmSync(lugar + fim, { force: true });
}
