import { type Diagrama, desserializar, serializar } from '@/catalogue/diagrama';
import {
  ApiError,
  apiDiagramaDelete,
  apiDiagramaGet,
  apiDiagramaPut,
  apiDiagramasLista,
  atualDoConflito,
  getAuth,
  jaNaoExiste,
  semSessao,
} from '@/data/api';

interface CopiaGuardada {
  diagrama: Diagrama;
  /** The server's stamp of this copy: only ever handed back. */
  updatedAt: string;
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

/** The drawings of exercises. They are on the server only. */
export interface RepositorioDeDiagramas {
  /** Null when none is stored. */
  carregar(exercicioId: string): Promise<CopiaGuardada | null>;
  /** Fails with `ConflitoDiagrama` when the stored copy isn't the one stamped `esperado`. */
  guardar(exercicioId: string, diagrama: Diagrama, esperado?: string | null): Promise<CopiaGuardada>;
  comDiagrama(): Promise<Set<string>>;
  apagar(exercicioId: string): Promise<void>;
}

async function token(): Promise<string> {
  const auth = await getAuth();
  if (!auth) throw semSessao('Sessão terminada. Inicia sessão para gravar o desenho.');
  return auth.token;
}

function conflitoDe(erro: unknown): ConflitoDiagrama | null {
  const atual = erro instanceof ApiError && erro.status === 409 ? atualDoConflito(erro.body) : null;
  const leitura = desserializar(atual?.diagrama);
  if (!atual || !leitura.ok) return null;
  return new ConflitoDiagrama({ diagrama: leitura.diagrama, updatedAt: atual.updated_at }, atual.diagrama);
}

export const repoApp = (): RepositorioDeDiagramas => ({
  async carregar(exercicioId) {
    const copia = await apiDiagramaGet(await token(), exercicioId).catch((erro: unknown) => {
      if (jaNaoExiste(erro)) return null;
      throw erro;
    });
    if (!copia) return null;
    const leitura = desserializar(copia.diagrama);
    if (!leitura.ok) throw new Error(leitura.motivo);
    return { diagrama: leitura.diagrama, updatedAt: copia.updated_at };
  },
  async guardar(exercicioId, diagrama, esperado) {
    const resposta = await apiDiagramaPut(await token(), exercicioId, serializar(diagrama), esperado).catch(
      (erro: unknown) => Promise.reject(conflitoDe(erro) ?? erro),
    );
    // On Android a reply that breaks after its headers comes without a body: saved, but with no stamp to hand back.
    return { diagrama, updatedAt: resposta.updated_at ?? '' };
  },
  comDiagrama: async () => new Set((await apiDiagramasLista(await token())).map((d) => d.exercicio_id)),
  async apagar(exercicioId) {
    await apiDiagramaDelete(await token(), exercicioId);
  },
});
