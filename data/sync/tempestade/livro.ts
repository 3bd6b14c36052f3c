import type { Db } from '@/data/db';
import type { TabelaDoSync } from '@/data/tipos';

/** The column into which the edits of the simulation write, each a mark of its own. */
export const MARCA = {
  atletas: 'nome',
  resultados: 'pontos',
  exercicios: 'nome',
  mesociclos: 'nome',
  session_plans: 'nome',
  session_plan_items: 'notes',
  session_instances: 'presencas',
  session_instance_items: 'notasExec',
  athlete_measurements: 'valor',
} as const satisfies Partial<Record<TabelaDoSync, string>>;

/** Sets that may still grow. */
export type Donos = readonly ReadonlySet<number>[];

export interface Historia {
  /** The accounts to which the row may belong in the end; one made while nobody is signed in waits for somebody. */
  donos: Donos;
  /** Each version, with those that it was written over. */
  versoes: Map<string, Set<string>>;
  /** The plan or session with which an item goes. */
  pai: string;
  /** Sent again as it was, over whatever others had written since. */
  reenviada: boolean;
}

/** Which row an item belongs to, in SQL. */
const PAI: Partial<Record<TabelaDoSync, string>> = {
  session_plan_items: "'session_plans/' || NEW.planId",
  session_instance_items: "'session_instances/' || NEW.instanceId",
};

interface Nota {
  tipo: 'nova' | 'mudada' | 'apagada';
  chave: string;
  antes: string;
  depois: string;
  pai: string;
}

const GATILHOS = Object.entries(MARCA)
  .map(
    ([tabela, marca]) => `
    CREATE TEMP TRIGGER nova_${tabela} AFTER INSERT ON main.${tabela} WHEN NEW.syncedAt IS NULL
      BEGIN INSERT INTO diario VALUES ('nova', '${tabela}/' || NEW.id, '', coalesce(NEW.${marca}, ''), ${PAI[tabela as TabelaDoSync] ?? "''"}); END;
    CREATE TEMP TRIGGER mudada_${tabela} AFTER UPDATE ON main.${tabela} WHEN NEW.syncedAt IS NULL
      BEGIN INSERT INTO diario VALUES
        ('mudada', '${tabela}/' || NEW.id, coalesce(OLD.${marca}, ''), coalesce(NEW.${marca}, ''), ''); END;`,
  )
  .join('');

/**
 * What people have written, row by row. It hears of each edit from the phone's own database, which alone knows
 * which version an edit replaced.
 */
export function criarLivro() {
  const historias = new Map<string, Historia>();
  const apagadas = new Set<string>();
  /** Teams made offline, by their local id: the names that they may have in the end, null for none. */
  const equipas = new Map<string, Set<string | null>>();
  /** Trainings given to somebody, by title. */
  const treinos = new Set<string>();
  const vigiadas = new WeakSet<Db>();
  let ultimo = 0;

  async function vigiar(db: Db): Promise<void> {
    if (vigiadas.has(db)) return;
    vigiadas.add(db);
    await db.exec(`CREATE TEMP TABLE diario (tipo, chave, antes, depois, pai); ${GATILHOS}
      CREATE TEMP TRIGGER apagada AFTER INSERT ON main.deletions
        BEGIN INSERT INTO diario VALUES ('apagada', NEW.collection || '/' || NEW.id, '', '', ''); END;`);
  }

  function anotar({ tipo, chave, antes, depois, pai }: Nota, donos: Donos): void {
    if (tipo === 'apagada') {
      apagadas.add(chave);
      return;
    }
    const historia = historias.get(chave) ?? { donos, versoes: new Map(), pai, reenviada: false };
    historias.set(chave, historia);
    const versao = String(depois);
    const anteriores = historia.versoes.get(versao) ?? new Set();
    historia.versoes.set(versao, anteriores);
    if (tipo === 'mudada' && String(antes) !== versao) anteriores.add(String(antes));
  }

  return {
    historias,
    apagadas,
    equipas,
    treinos,
    /** For a mark that no other edit writes. */
    novoNumero(): number {
      ultimo += 1;
      return ultimo;
    },
    /** Whoever sends everything again writes each row anew, as it stands on that phone. */
    async reenviar(db: Db): Promise<void> {
      for (const tabela of Object.keys(MARCA)) {
        for (const { id } of await db.all<{ id: string }>(`SELECT id FROM ${tabela}`)) {
          const historia = historias.get(`${tabela}/${id}`);
          if (historia) historia.reenviada = true;
        }
      }
    },
    /** Lets somebody write, and notes what changed; `donosDe` says whose a new row is. */
    async escrever(db: Db, donosDe: (chave: string) => Donos, passos: () => Promise<unknown>): Promise<void> {
      await vigiar(db);
      await passos();
      const notas = await db.transaction(async (tx) => {
        const lidas = await tx.all<Nota>('SELECT * FROM diario ORDER BY rowid');
        await tx.run('DELETE FROM diario');
        return lidas;
      });
      for (const nota of notas) anotar(nota, donosDe(nota.chave));
    },
  };
}
export type Livro = ReturnType<typeof criarLivro>;
