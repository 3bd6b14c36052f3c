import type { AlteracaoDoCatalogo } from '@/data/tipos';
import { jaNaoExiste } from './cliente';
import { comConsulta, del, get, type Id, post, put, rota } from './pedidos';

export interface PastaDeExercicios {
  id: number;
  nome: string;
  exercicios: string[];
}
/** Every folder call answers with all of the user's folders. */
export interface RespostaDasPastas {
  pastas: PastaDeExercicios[];
}
interface BibliotecaGlobal {
  exercicios?: Record<string, unknown>[];
  serverTime: string;
}
/** The server's copy of an exercise drawing: the text of the document and when it last changed. */
export interface DiagramaGuardado {
  diagrama: string;
  updated_at: string;
}

/** The account has drawn nothing over the exercise. */
export interface SemDiagrama {
  diagrama: null;
  /** What came with a shared exercise. */
  do_autor?: string | null;
}

/** The account's own drawing with its stamp, or the author's, which has none. */
export type DiagramaLido = DiagramaGuardado | { diagrama: string; updated_at: null };

export const apiPastas = (token: string) => get<RespostaDasPastas>(token, '/exercicio-pastas');
export const apiCriarPasta = (token: string, nome: string) =>
  post<RespostaDasPastas>(token, '/exercicio-pastas', { nome });
export const apiApagarPasta = (token: string, pastaId: Id) =>
  del<RespostaDasPastas>(token, rota`/exercicio-pastas/${pastaId}`);
export const apiGuardarNaPasta = (token: string, pastaId: Id, exercicioId: string) =>
  put<RespostaDasPastas>(token, rota`/exercicio-pastas/${pastaId}/exercicios/${exercicioId}`);
export const apiTirarDaPasta = (token: string, pastaId: Id, exercicioId: string) =>
  del<RespostaDasPastas>(token, rota`/exercicio-pastas/${pastaId}/exercicios/${exercicioId}`);

export const apiGlobalLibrary = (token: string, since?: string | null) =>
  get<BibliotecaGlobal>(token, comConsulta('/library/global', { since }));
export const apiGlobalLibraryStatus = (token: string) =>
  get<{ latest?: string | null }>(token, '/library/global/status');
export const apiCatalogoAlteracoes = (token: string) =>
  get<{ alteracoes?: AlteracaoDoCatalogo[] }>(token, '/catalogo/alteracoes');
export const apiProporExercicio = (
  token: string,
  proposta: { nome: string; categoria: string; escalaoMin?: string; escalaoMax?: string; descricao?: string },
) => post<{ proposal_status?: string }>(token, '/exercicios', proposta);

export const caminhoDiagrama = (exercicioId: string): string => rota`/diagramas/${exercicioId}`;

/** With the time at which the drawing was read, the server refuses to write over a newer one. */
export const corpoDoPut = (diagrama: string, esperado?: string | null) => ({
  diagrama,
  ...(esperado && { updated_at_esperado: esperado }),
});

/** The server's drawing in the body of a refused save; null when the refusal names none. */
export function atualDoConflito(corpo: unknown): DiagramaGuardado | null {
  const { atual } = (corpo ?? {}) as { atual?: DiagramaGuardado };
  return typeof atual?.diagrama === 'string' ? atual : null;
}

export const apiDiagramasLista = async (token: string) =>
  (await get<{ diagramas?: { exercicio_id: string }[] }>(token, '/diagramas')).diagramas ?? [];
/** Null when there is none, which an older service answers with a 404. */
export async function apiDiagramaGet(token: string, exercicioId: string): Promise<DiagramaLido | null> {
  const pedido = get<DiagramaGuardado | SemDiagrama>(token, `${caminhoDiagrama(exercicioId)}?se_houver=1`);
  const copia = await pedido.catch((erro: unknown) => {
    if (jaNaoExiste(erro)) return null;
    throw erro;
  });
  if (copia?.diagrama != null) return copia;
  return copia?.do_autor ? { diagrama: copia.do_autor, updated_at: null } : null;
}
export const apiDiagramaPut = (token: string, exercicioId: string, diagrama: string, esperado?: string | null) =>
  put<Partial<DiagramaGuardado>>(token, caminhoDiagrama(exercicioId), corpoDoPut(diagrama, esperado));
export const apiDiagramaDelete = (token: string, exercicioId: string) => del(token, caminhoDiagrama(exercicioId));
