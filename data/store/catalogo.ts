import type { Db } from '@/data/db';
import { mostraNoCatalogo, PRODUTO, type Publico } from '@/data/produto';
import type { AlteracaoDoCatalogo, ExercicioBase } from '@/data/tipos';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { conteudo } from './conteudo';
import { nowIso } from './ids';
import { DAS_LINHAS, EM_LISTA, eLista, inserirTodas, type Linha, lerJson, lugar } from './linhas';

const semeado = () => `seedExerciciosV${conteudo().versaoDoCatalogo}`;
const ALTERACOES = 'catalogoAlteracoes';

const RETIRADOS = [
  'base-pw-afundo-bulgaro',
  'base-pw-ponte-de-gluteo',
  'base-pw-prancha-lateral',
  'base-pw-queda-lateral-de-joelhos',
];

const ALTERAVEIS = [
  'nome',
  'categoria',
  'subcategoria',
  'fase',
  'escalaoMin',
  'escalaoMax',
  'duracaoMin',
  'intensidade',
  'material',
  'descricao',
] as const satisfies readonly (keyof ExercicioBase)[];

/** Lays the server's changes over the built-in catalogue. An exercise without a change is as built, and shown. */
export function aplicarAlteracoes(
  base: readonly ExercicioBase[],
  alteracoes: readonly AlteracaoDoCatalogo[],
): ExercicioBase[] {
  const porId = new Map(alteracoes.map((alteracao) => [alteracao.exercicio_id, alteracao]));
  return base.map((exercicio) => {
    const alteracao = porId.get(exercicio.id);
    if (!alteracao) return { ...exercicio, oculto: false };
    const campos = ALTERAVEIS.filter((campo) => campo in (alteracao.campos ?? {}));
    return {
      ...exercicio,
      ...Object.fromEntries(campos.map((campo) => [campo, alteracao.campos[campo]])),
      publico: alteracao.publico ?? exercicio.publico,
      oculto: alteracao.oculto === true,
    };
  });
}

const colunas = (exercicio: ExercicioBase): Linha => ({
  ...Object.fromEntries(ALTERAVEIS.map((campo) => [campo, exercicio[campo] ?? null])),
});

async function escrever(tx: Db, exercicios: readonly ExercicioBase[]): Promise<void> {
  const escritas = [...ALTERAVEIS, 'publico', 'oculto'] as const;
  const valores = exercicios.map((e) => [e.id, ...ALTERAVEIS.map((campo) => e[campo]), e.publico, e.oculto ? 1 : 0]);
  await tx.run(
    `UPDATE exercicios SET ${escritas.map((coluna, n) => `${coluna} = ${lugar(n + 1)}`).join(', ')}
     ${DAS_LINHAS} WHERE exercicios.id = ${lugar(0)} AND exercicios.origem = 'base'`,
    [JSON.stringify(valores)],
  );
}

/** Keeps the changes for the seeding, on a phone that has no built-in exercises yet; there is nothing to load then. */
async function guardarParaDepois(tx: Db, texto: string): Promise<boolean> {
  if (await tx.first("SELECT 1 FROM exercicios WHERE origem = 'base' LIMIT 1")) return false;
  await gravarDefinicao(tx, ALTERACOES, texto);
  return true;
}

/**
 * Applies the server's whole list of changes; false when it is the one applied last. Not for use in a transaction: the
 * catalogue may take long to load, and every tap that is written would wait for it.
 */
export async function aplicarAlteracoesDoCatalogo(
  alteracoes: readonly AlteracaoDoCatalogo[],
  db?: Pick<Db, 'first' | 'transaction'>,
): Promise<boolean> {
  const base = db ?? (await getDb());
  const texto = JSON.stringify(alteracoes);
  if (((await lerDefinicao(base, ALTERACOES)) ?? '[]') === texto) return false;
  if (await base.transaction((tx) => guardarParaDepois(tx, texto))) return true;
  const exercicios = aplicarAlteracoes(await conteudo().catalogo(), alteracoes);
  await base.transaction(async (tx) => {
    await escrever(tx, exercicios);
    await gravarDefinicao(tx, ALTERACOES, texto);
  });
  return true;
}

/** Inserts the built-in exercises of the running edition, once per version of the catalogue. */
export async function seedExerciciosIfNeeded(): Promise<void> {
  const db = await getDb();
  if ((await lerDefinicao(db, semeado())) === '1') return;
  const catalogo = await conteudo().catalogo();
  const daEdicao = catalogo.filter((exercicio) => mostraNoCatalogo(PRODUTO, exercicio.publico as Publico));
  await db.transaction(async (tx) => {
    // Several screens may ask for the seeding at once: all but the first find it done here.
    if ((await lerDefinicao(tx, semeado())) === '1') return;
    const createdAt = nowIso();
    await inserirTodas(
      tx,
      'exercicios',
      daEdicao.map((exercicio) => ({ id: exercicio.id, origem: 'base', ...colunas(exercicio), createdAt })),
      'ON CONFLICT (id) DO UPDATE SET categoria = excluded.categoria, subcategoria = excluded.subcategoria',
    );
    await tx.run(
      `DELETE FROM exercicios WHERE origem = 'base' AND id ${EM_LISTA}
         AND id NOT IN (SELECT exerciseId FROM session_plan_items)`,
      [JSON.stringify(RETIRADOS)],
    );
    // Changes that arrived before the catalogue did found no rows to write on.
    const guardadas = lerJson(await lerDefinicao(tx, ALTERACOES), eLista, []) as AlteracaoDoCatalogo[];
    if (guardadas.length) await escrever(tx, aplicarAlteracoes(catalogo, guardadas));
    await gravarDefinicao(tx, semeado(), '1');
  });
}
