import type { Db } from '@/data/db';
import type { TabelaDoSync } from '@/data/tipos';

/** What the edits of the simulation write: columns, and what a session says of each athlete. Each is a mark of its own. */
export const MARCAS = {
  atletas: ['nome', 'posicao'],
  resultados: ['pontos'],
  exercicios: ['nome', 'descricao'],
  mesociclos: ['nome', 'foco'],
  session_plans: ['nome', 'escalao'],
  session_plan_items: ['notes', 'sets'],
  session_instances: ['presencas.p1', 'presencas.p2', 'presencas.p3'],
  session_instance_items: ['notasExec', 'cargaKg'],
  athlete_measurements: ['valor'],
} as const satisfies Partial<Record<TabelaDoSync, readonly string[]>>;

/** The sets of accounts that may own a row; later sign-ins may still join them. */
export type Donos = readonly ReadonlySet<number>[];

/** What each phone has wanted last; more than one where an app was ended in between. */
export type Palavra<T> = Map<string, ReadonlySet<T>>;

export interface Historia {
  /** The accounts to which the row may belong in the end; one made while nobody is signed in waits for somebody. */
  donos: Donos;
  /** Each version of each marked column, with those that it was written over. */
  versoes: Map<string, Map<string, Set<string>>>;
  /** The plan or session with which an item goes. */
  pai: string;
}

/** A mark as it stands in a row of the phone, in SQL. */
function valorDe(marca: string, linha: 'OLD' | 'NEW'): string {
  const [coluna, atleta] = marca.split('.');
  return atleta
    ? `CASE WHEN instr(${linha}.presencas, '"${atleta}"') THEN 'presente'
         ELSE coalesce(${linha}.ausencias ->> '${atleta}', '') END`
    : `coalesce(${linha}.${coluna}, '')`;
}

/** Which row an item belongs to, in SQL. */
const PAI: Partial<Record<TabelaDoSync, string>> = {
  session_plan_items: "'session_plans/' || NEW.planId",
  session_instance_items: "'session_instances/' || NEW.instanceId",
};

interface Nota {
  tipo: 'nova' | 'mudada' | 'apagada';
  chave: string;
  coluna: string;
  antes: string;
  depois: string;
  pai: string;
}

const GATILHOS = (Object.keys(MARCAS) as (keyof typeof MARCAS)[])
  .flatMap((tabela) =>
    MARCAS[tabela].map((marca) => {
      const linha = `'${tabela}/' || NEW.id, '${marca}'`;
      const depois = `${valorDe(marca, 'NEW')}, ${PAI[tabela] ?? "''"}`;
      return `
        CREATE TEMP TRIGGER "nova_${tabela}_${marca}" AFTER INSERT ON main.${tabela} WHEN NEW.syncedAt IS NULL
          BEGIN INSERT INTO diario VALUES ('nova', ${linha}, '', ${depois}); END;
        CREATE TEMP TRIGGER "mudada_${tabela}_${marca}" AFTER UPDATE ON main.${tabela} WHEN NEW.syncedAt IS NULL
          BEGIN INSERT INTO diario VALUES ('mudada', ${linha}, ${valorDe(marca, 'OLD')}, ${depois}); END;`;
    }),
  )
  .join('');

/**
 * What people have written, row by row. It hears of each edit from the phone's own database, which alone knows
 * which version an edit replaced.
 */
export function criarLivro() {
  const historias = new Map<string, Historia>();
  const apagadas = new Set<string>();
  /** The teams' names, by local id; null for one that was removed. */
  const equipas = new Map<string, Palavra<string | null>>();
  /** Whether an athlete is in a team, by both ids. */
  const membros = new Map<string, Palavra<boolean>>();
  /** Trainings given to somebody, by title. */
  const treinos = new Set<string>();
  /** The athletes of the trainings, by title, and of the finished routines, by id, that a phone has kept. */
  const guardados = new Map<string, string>();
  /** The trainings that somebody has done, and those that were removed or taken back, by title. */
  const feitos = new Set<string>();
  const retirados = new Set<string>();
  const vigiadas = new WeakSet<Db>();
  let ultimo = 0;

  async function vigiar(db: Db): Promise<void> {
    if (vigiadas.has(db)) return;
    vigiadas.add(db);
    await db.exec(`CREATE TEMP TABLE diario (tipo, chave, coluna, antes, depois, pai); ${GATILHOS}
      CREATE TEMP TRIGGER apagada AFTER INSERT ON main.deletions
        BEGIN INSERT INTO diario VALUES ('apagada', NEW.collection || '/' || NEW.id, '', '', '', ''); END;`);
  }

  /** Built-in plans are left out: each account has its own under the same id. */
  function anotar({ tipo, chave, coluna, antes, depois, pai }: Nota, donos: Donos): void {
    if (/\/spi?-/.test(chave + pai)) return;
    if (tipo === 'apagada') {
      apagadas.add(chave);
      return;
    }
    const historia = historias.get(chave) ?? { donos, versoes: new Map(), pai };
    historias.set(chave, historia);
    const versao = String(depois);
    const daColuna = historia.versoes.get(coluna) ?? new Map<string, Set<string>>();
    historia.versoes.set(coluna, daColuna);
    const anteriores = daColuna.get(versao) ?? new Set();
    daColuna.set(versao, anteriores);
    if (tipo === 'mudada' && String(antes) !== versao) anteriores.add(String(antes));
  }

  return {
    historias,
    apagadas,
    equipas,
    membros,
    treinos,
    guardados,
    feitos,
    retirados,
    /** A number for a mark that no other edit writes. */
    novoNumero(): number {
      ultimo += 1;
      return ultimo;
    },
    /** Lets somebody write, and notes what changed, also before a failure; `donosDe` says whose a new row is. */
    async escrever(db: Db, donosDe: (chave: string) => Donos, passos: () => Promise<unknown>): Promise<void> {
      await vigiar(db);
      await passos().finally(async () => {
        const notas = await db.transaction(async (tx) => {
          const lidas = await tx.all<Nota>('SELECT * FROM diario ORDER BY rowid');
          await tx.exec('DELETE FROM diario');
          return lidas;
        });
        for (const nota of notas) anotar(nota, donosDe(nota.chave));
      });
    },
  };
}
export type Livro = ReturnType<typeof criarLivro>;
