import { DESENHOS_DA_PLATAFORMA } from '@/catalogue/completo';
import { desserializar, novoDiagrama, serializar } from '@/catalogue/diagrama';
import type { Db } from '@/data/db';
import { lerLinha } from '../../nucleo/linhas';

const valorDe = async (db: Db, sql: string, ...valores: (string | number)[]) =>
  (await db.first<{ diagrama: string | null }>(sql, valores))?.diagrama ?? null;

/**
 * The drawing that comes with a shared exercise, for whoever has none of their own; null once it has left the library.
 */
export const desenhoPartilhado = (db: Db, exercicio: string): Promise<string | null> =>
  valorDe(db, "SELECT diagrama FROM biblioteca WHERE id = ? AND dados ->> 'oculto' IS NOT 1", exercicio);

/**
 * An exercise's drawing as the board shows it to its author: a copy without a drawing of its own shows its original's.
 */
async function desenhoAVista(db: Db, autor: number, exercicio: string): Promise<string | null> {
  const vistos = new Set<string>();
  for (let id: string | undefined = exercicio; id && !vistos.has(id); ) {
    vistos.add(id);
    const seu = await valorDe(db, 'SELECT diagrama FROM diagramas WHERE conta = ? AND exercicio_id = ?', autor, id);
    const deOrigem = DESENHOS_DA_PLATAFORMA.get(id);
    const achado = seu ?? (await desenhoPartilhado(db, id)) ?? (deOrigem && serializar(deOrigem));
    if (achado) return achado;
    const linha = await lerLinha(db, 'exercicios', autor, id);
    id = linha && JSON.parse(linha.dados).copiaDe;
  }
  return null;
}

/**
 * The drawing with which an exercise joins the library, as it is when that is decided: what its author draws for a team
 * of theirs later stays with them. So do their notes, which may speak of players.
 */
export async function desenhoAPartilhar(db: Db, autor: number, exercicio: string): Promise<string | null> {
  const leitura = desserializar(await desenhoAVista(db, autor, exercicio));
  if (!leitura.ok || !leitura.diagrama.steps.flat().length) return null;
  return serializar(novoDiagrama({ ...leitura.diagrama, nome: undefined, notes: undefined }));
}
