import { DESENHOS_DA_PLATAFORMA } from '@/catalogue/completo';
import {
  cabeNoDisco,
  desserializar,
  type Elemento,
  ROTULO_INICIAL,
  serializar,
  temLetrasNoDisco,
} from '@/catalogue/diagrama';
import type { Db } from '@/data/db';
import { lerLinha } from '../../nucleo/linhas';
import type { Momento } from '../../nucleo/tabela';

const valorDe = async (db: Db, sql: string, ...valores: (string | number)[]) =>
  (await db.first<{ diagrama: string | null }>(sql, valores))?.diagrama ?? null;

const naBiblioteca = (db: Db, exercicio: string) =>
  db.first<{ de: number | null; diagrama: string | null }>(
    "SELECT de, diagrama FROM biblioteca WHERE id = ? AND dados ->> 'oculto' IS NOT 1",
    [exercicio],
  );

/**
 * An exercise's drawing as the board shows it to its author, with every word on it: a copy without a drawing of its own
 * shows its original's.
 */
async function desenhoAVista(db: Db, autor: number, exercicio: string): Promise<string | null> {
  const vistos = new Set<string>();
  for (let id: string | undefined = exercicio; id && !vistos.has(id); ) {
    vistos.add(id);
    const seu = await valorDe(db, 'SELECT diagrama FROM diagramas WHERE conta = ? AND exercicio_id = ?', autor, id);
    const partilhado = await naBiblioteca(db, id);
    const deOutro = partilhado?.de === autor ? null : partilhado?.diagrama;
    const deOrigem = DESENHOS_DA_PLATAFORMA.get(id);
    const achado = seu ?? deOutro ?? (deOrigem && serializar(deOrigem));
    if (achado) return achado;
    const linha = await lerLinha(db, 'exercicios', autor, id);
    id = linha && JSON.parse(linha.dados).copiaDe;
  }
  return null;
}

/**
 * The drawing that comes with a shared exercise, for whoever has none of their own; null once it has left the library.
 * Its author has the whole drawing, under that exercise or the one that it is a copy of, and gets this one only after
 * that has gone.
 */
export async function desenhoPartilhado(db: Db, quem: number, exercicio: string): Promise<string | null> {
  const partilhado = await naBiblioteca(db, exercicio);
  if (partilhado?.de === quem && (await desenhoAVista(db, quem, exercicio))) return null;
  return partilhado?.diagrama ?? null;
}

/** What no coach has typed: the words of the built-in drawings, which copies of them keep, and of a new post. */
const DA_APP = new Set([
  ...[...DESENHOS_DA_PLATAFORMA.values()].flatMap(({ steps }) => steps.flat().flatMap(({ lbl }) => lbl ?? [])),
  ROTULO_INICIAL.post,
]);

/** An element without what may be a child's name. A text that its coach wrote is left out whole. */
function semNome(e: Elemento): Elemento[] {
  if (DA_APP.has(e.lbl) || (temLetrasNoDisco(e.t) && cabeNoDisco(e.lbl ?? ''))) return [e];
  return e.t === 'text' ? [] : [{ ...e, lbl: undefined }];
}

/**
 * A drawing as everybody may read it: of what its coach typed, only the numbers and positions on the discs. Null when
 * nothing is drawn.
 */
function paraTodos(desenho: string | null): string | null {
  const leitura = desserializar(desenho);
  if (!leitura.ok) return null;
  const steps = leitura.diagrama.steps.map((passo) => passo.flatMap(semNome)).filter((passo) => passo.length > 0);
  return steps.length ? serializar({ ...leitura.diagrama, steps, nome: undefined, notes: undefined }) : null;
}

/**
 * The drawing with which an exercise joins the library, as it is when that is decided: what its author draws for a team
 * of theirs later stays with them.
 */
export const desenhoAPartilhar = async (db: Db, autor: number, exercicio: string): Promise<string | null> =>
  paraTodos((await desenhoAVista(db, autor, exercicio)) ?? (await desenhoPartilhado(db, autor, exercicio)));

/** Takes the names out of drawings that are in the library already; phones that have them fetch them anew. */
export async function tirarNomesDaBiblioteca({ db, agora }: Momento): Promise<void> {
  const desenhos = await db.all<{ id: string; diagrama: string }>(
    'SELECT id, diagrama FROM biblioteca WHERE diagrama IS NOT NULL',
  );
  for (const { id, diagrama } of desenhos) {
    const limpo = paraTodos(diagrama);
    if (limpo === diagrama) continue;
    await db.run('UPDATE biblioteca SET diagrama = ?, mudou = ? WHERE id = ?', [limpo, agora, id]);
  }
}
