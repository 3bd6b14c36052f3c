import { AsyncLocalStorage } from 'node:async_hooks';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import Database from 'libsql';
import type { Db, Valor } from '@/data/db';
import { type Correr, emFila, type Ligacao } from './fila';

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

const PACIENCIA_MS = 5000;

interface Transacao {
  de: Ligacao;
  aberta: boolean;
}

/** The transactions around the running code. One store serves all files: each further one slows every promise. */
const aVolta = new AsyncLocalStorage<readonly Transacao[]>();
const abertasAVolta = () => (aVolta.getStore() ?? []).filter(({ aberta }) => aberta);

/**
 * Whoever forgets the handle `tx` inside a transaction waits for itself, and every later caller with it. After a while
 * such a call fails; not at once, since one that nobody waits for is sound and has its turn when the transaction ends.
 */
function comVigia(ligacao: Ligacao): Db {
  const vigiar =
    (naVez: Correr): Correr =>
    (passo) => {
      const transacao = abertasAVolta().find(({ de }) => de === ligacao);
      if (!transacao) return naVez(passo);
      // The error is made before the wait, so that its stack shows the call.
      const erro = new Error('Dentro de uma transação só se usa a pega «tx»: esta chamada espera pelo fim dela.');
      return new Promise((cumprir, falhar) => {
        let desistiu = false;
        const espera = setTimeout(() => {
          if (!transacao.aberta) return;
          desistiu = true;
          falhar(erro);
        }, PACIENCIA_MS);
        naVez(async () => {
          clearTimeout(espera);
          if (desistiu) throw erro;
          return passo();
        }).then(cumprir, falhar);
      });
    };

  const db = emFila(ligacao, vigiar);
  return {
    ...db,
    transaction: (passos) =>
      db.transaction(async (tx) => {
        const esta = { de: ligacao, aberta: true };
        try {
          return await aVolta.run([...abertasAVolta(), esta], () => passos(tx));
        } finally {
          esta.aberta = false;
        }
      }),
  };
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
  return comVigia({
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
