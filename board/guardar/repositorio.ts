import { type Diagrama, desserializar, serializar } from '@/catalogue/diagrama';
import {
  ApiError,
  apiDiagramaDelete,
  apiDiagramaGet,
  apiDiagramaPut,
  apiDiagramasLista,
  atualDoConflito,
  type DiagramaLido,
  getAuth,
  semLogin,
} from '@/data/api';
import { desenhoLembrado, getDb, lembrarDesenho, nowIso } from '@/data/store';

export interface CopiaGuardada {
  diagrama: Diagrama;
  /** The server's stamp of this copy, only ever handed back. A drawing that the exercise only borrows has none. */
  updatedAt: string | null;
}

/** A save was refused, since the stored copy is no longer the one that was read. */
export class ConflitoDiagrama extends Error {
  override name = 'ConflitoDiagrama';

  constructor(
    readonly atual: CopiaGuardada,
    /** That copy exactly as it is stored. */
    readonly texto: string,
  ) {
    super('O diagrama foi alterado noutro sítio depois de o teres aberto.');
  }
}

/** The drawings of exercises. Only the server's copy is a saved one; the phone remembers what it last said. */
export interface RepositorioDeDiagramas {
  /** Null when none is stored. */
  carregar(exercicioId: string): Promise<CopiaGuardada | null>;
  /** What the last `carregar` or `guardar` of this phone told, for where there is no network; null if there was none. */
  noTelefone(exercicioId: string): Promise<{ copia: CopiaGuardada | null; pedidaEm: string } | null>;
  /** Fails with `ConflitoDiagrama` when the stored copy isn't the one stamped `esperado`. */
  guardar(exercicioId: string, diagrama: Diagrama, esperado?: string | null): Promise<CopiaGuardada>;
  comDiagrama(): Promise<Set<string>>;
  apagar(exercicioId: string): Promise<void>;
}

async function token(): Promise<string> {
  const auth = await getAuth();
  if (!auth) throw semLogin('Sessão terminada. Inicia sessão para gravar o desenho.');
  return auth.token;
}

function lida({ diagrama, updated_at }: DiagramaLido): CopiaGuardada {
  const leitura = desserializar(diagrama);
  if (!leitura.ok) throw new Error(leitura.motivo);
  return { diagrama: leitura.diagrama, updatedAt: updated_at };
}

/** Asks for the server's copy, and has the phone remember it. A phone that can't write still shows what came. */
async function comMemoria<T extends DiagramaLido | null>(id: string, pedir: (token: string) => Promise<T>) {
  const db = await getDb();
  const pedidaEm = nowIso();
  const copia = await pedir(await token());
  await lembrarDesenho(db, id, copia, pedidaEm).catch(() => {});
  return copia;
}

function conflitoDe(erro: unknown): ConflitoDiagrama | null {
  const atual = erro instanceof ApiError && erro.status === 409 ? atualDoConflito(erro.body) : null;
  const leitura = desserializar(atual?.diagrama);
  if (!atual || !leitura.ok) return null;
  return new ConflitoDiagrama({ diagrama: leitura.diagrama, updatedAt: atual.updated_at }, atual.diagrama);
}

export const repoApp = (): RepositorioDeDiagramas => ({
  async carregar(exercicioId) {
    const copia = await comMemoria(exercicioId, (token) => apiDiagramaGet(token, exercicioId));
    return copia && lida(copia);
  },
  async noTelefone(exercicioId) {
    const guardada = await desenhoLembrado(await getDb(), exercicioId);
    return guardada && { copia: guardada.dados && lida(guardada.dados), pedidaEm: guardada.pedidaEm };
  },
  async guardar(exercicioId, diagrama, esperado) {
    const texto = serializar(diagrama);
    const { updated_at } = await comMemoria(exercicioId, async (token) => {
      const resposta = await apiDiagramaPut(token, exercicioId, texto, esperado).catch((erro: unknown) =>
        Promise.reject(conflitoDe(erro) ?? erro),
      );
      // On Android a reply that breaks after its headers comes without a body: saved, but with no stamp to hand back.
      return { diagrama: texto, updated_at: resposta.updated_at ?? '' };
    });
    return { diagrama, updatedAt: updated_at };
  },
  comDiagrama: async () => new Set((await apiDiagramasLista(await token())).map((d) => d.exercicio_id)),
  async apagar(exercicioId) {
    await apiDiagramaDelete(await token(), exercicioId);
  },
});
