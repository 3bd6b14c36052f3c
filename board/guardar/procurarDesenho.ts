import type { Diagrama } from '@/catalogue/diagrama';
import type { CopiaGuardada, RepositorioDeDiagramas } from './repositorio';

/** Where drawings are. */
export interface Fontes {
  repositorio: Pick<RepositorioDeDiagramas, 'carregar' | 'noTelefone'>;
  daPlataforma(exercicioId: string): Promise<Diagrama | null>;
  /** The exercise that this one is a copy of. */
  originalDe(exercicioId: string): Promise<string | null>;
}

/** The drawing as the phone last knew it; null when the exercise has none. */
interface DoTelefone {
  achado: CopiaGuardada | null;
  deQuando: string | null;
}

/** Finds the drawing of the exercise `ex`: its own, else its original's, else the built-in one. */
export function procurarDesenho(ex: string, { repositorio, daPlataforma, originalDe }: Fontes) {
  /** Goes up from copy to original until a drawing is found. */
  async function naLinhagem<T>(procurar: (id: string) => Promise<T | null>): Promise<T | null> {
    const vistos = new Set<string>();
    for (let id: string | null = ex; id && !vistos.has(id); id = await originalDe(id)) {
      vistos.add(id);
      const achado = await procurar(id);
      if (achado) return achado;
    }
    return null;
  }

  const procurar = (ler: (id: string) => Promise<CopiaGuardada | null>) =>
    naLinhagem<CopiaGuardada>(async (id) => {
      const copia = await ler(id);
      if (copia) return id === ex ? copia : { diagrama: { ...copia.diagrama, nome: undefined }, updatedAt: null };
      const deOrigem = await daPlataforma(id);
      return deOrigem && { diagrama: deOrigem, updatedAt: null };
    });

  return {
    noServidor: () => procurar((id) => repositorio.carregar(id)),
    /** Null where the phone has never heard what the server has. */
    async noTelefone(): Promise<DoTelefone | null> {
      const lidos: string[] = [];
      const achado = await procurar(async (id) => {
        const lido = await repositorio.noTelefone(id);
        if (!lido) throw new Error('never read here');
        lidos.push(lido.pedidaEm);
        return lido.copia;
      }).catch(() => undefined);
      return achado === undefined ? null : { achado, deQuando: lidos.sort()[0] ?? null };
    },
    naPlataforma: () => naLinhagem(daPlataforma),
  };
}
