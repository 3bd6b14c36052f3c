/** The drawings of exercises: what the server last said of each, and what is drawn here and not saved yet. */
import type { Db } from '@/data/db';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { nowIso } from './ids';
import { type Guardada, guardarResposta, respostaGuardada } from './respostas';

/** As the server stores it. */
interface Desenho {
  diagrama: string;
  /** Null for what an exercise's author has drawn. */
  updated_at: string | null;
}

const chaveDe = (exercicio: string) => `desenho:${exercicio}`;

/** Null tells that the exercise has no drawing of its own. */
export const lembrarDesenho = (db: Db, exercicio: string, desenho: Desenho | null, pedidoEm: string) =>
  guardarResposta(db, chaveDe(exercicio), desenho, pedidoEm);

export const desenhoLembrado = (db: Db, exercicio: string): Promise<Guardada<Desenho | null> | null> =>
  respostaGuardada(db, chaveDe(exercicio));

/**
 * Keeps the author's drawing of a shared exercise, for where there is no network; null once it is withdrawn. A drawing
 * of one's own stays.
 */
export async function lembrarDesenhoDoAutor(tx: Db, exercicio: string, diagrama: string | null): Promise<void> {
  const lembrado = await desenhoLembrado(tx, exercicio);
  const seu = lembrado?.dados && lembrado.dados.updated_at !== null;
  if (seu || (!lembrado && !diagrama)) return;
  await lembrarDesenho(tx, exercicio, diagrama === null ? null : { diagrama, updated_at: null }, nowIso());
}

export interface DesenhoPorGravar {
  /** As it was drawn. */
  diagrama: string;
  /** The server's drawing on which this one is based, and in `esperado` its time stamp. */
  de: string | null;
  esperado: string | null;
  /** What "Gravar" was pressed for without network: the next sync run takes it along. */
  pedido: string | null;
  /**
   * The drawings that this phone has sent since `de`. One may have arrived although its answer was lost: finding it on
   * the server is no change from elsewhere.
   */
  enviados?: string[];
  /** How the exercise is called, to tell the coach of it. */
  nome?: string;
  recusado?: boolean;
}

const RASCUNHO = 'rascunho do desenho:';
type Lido = DesenhoPorGravar & { exercicio: string };

async function porGravar(db: Db): Promise<Lido[]> {
  const linhas = await db.all<{ key: string; value: string }>(
    'SELECT key, value FROM settings WHERE key GLOB ? ORDER BY rowid',
    [`${RASCUNHO}*`],
  );
  return linhas.map(({ key, value }) => ({ ...JSON.parse(value), exercicio: key.slice(RASCUNHO.length) }));
}

/** The exercises on which something is drawn that the server hasn't got. */
export const exerciciosPorGravar = async (db: Db) => (await porGravar(db)).map(({ exercicio }) => exercicio);

/** The drawings for which "Gravar" was pressed and that still wait for a network. */
export const desenhosPedidos = async (db: Db) =>
  (await porGravar(db)).flatMap(({ pedido, ...desenho }) => (pedido ? [{ ...desenho, pedido }] : []));

async function mudarRascunho(tx: Db, exercicio: string, mudar: (antes: DesenhoPorGravar) => DesenhoPorGravar | null) {
  const antes = await lerDefinicao(tx, RASCUNHO + exercicio);
  const depois = antes && mudar(JSON.parse(antes));
  if (depois) await gravarDefinicao(tx, RASCUNHO + exercicio, JSON.stringify(depois));
  else if (antes) await tx.run('DELETE FROM settings WHERE key = ?', [RASCUNHO + exercicio]);
}

/** Notes that a drawing has reached the server. What was drawn or saved here since then is now based on that copy. */
export async function desenhoChegou(tx: Db, exercicio: string, copia: Desenho, pedidoEm: string): Promise<void> {
  await lembrarDesenho(tx, exercicio, copia, pedidoEm);
  await mudarRascunho(tx, exercicio, (antes) => {
    const pedido = antes.pedido === copia.diagrama ? null : antes.pedido;
    if (!pedido && antes.diagrama === copia.diagrama) return null;
    return { ...antes, de: copia.diagrama, esperado: copia.updated_at, pedido };
  });
}

/**
 * Notes that the server has refused a drawing. It stays on the phone: the board asks about it when it next opens, and
 * the coach is told. If a later save has replaced it meanwhile, there is nothing to tell.
 */
export const desenhoRecusado = (tx: Db, exercicio: string, pedido: string) =>
  mudarRascunho(tx, exercicio, (antes) =>
    antes.pedido === pedido ? { ...antes, pedido: null, recusado: true } : antes,
  );

/** The names of the exercises whose drawings were refused since the last call. */
export const tirarDesenhosRecusados = async (): Promise<string[]> =>
  (await getDb()).transaction(async (tx) => {
    const recusados = (await porGravar(tx)).filter(({ recusado }) => recusado);
    for (const { exercicio } of recusados) {
      await mudarRascunho(tx, exercicio, ({ recusado, ...antes }) => antes);
    }
    return recusados.map(({ nome, exercicio }) => nome || exercicio);
  });
