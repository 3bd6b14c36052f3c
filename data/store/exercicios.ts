import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Exercicio, ProposalStatus } from '@/data/tipos';
import { alterar } from './alterar';
import { apagarLinha } from './apagados';
import { getDb } from './base';
import { lembrarDesenho } from './desenhos';
import { type Anotada, comoEsta } from './formas';
import { nowIso, uuid } from './ids';
import { inserir, porNome } from './linhas';
import { guardarRascunho } from './rascunhos';

type Editavel =
  'nome' | 'categoria' | 'fase' | 'escalaoMin' | 'escalaoMax' | 'duracaoMin' | 'intensidade' | 'material' | 'descricao';
export type CamposDoExercicio = Pick<Exercicio, Editavel> &
  Partial<Pick<Exercicio, 'subcategoria' | 'publico' | 'copiaDe'>>;

const TEXTOS = ['categoria', 'subcategoria', 'fase', 'escalaoMin', 'escalaoMax', 'material', 'descricao'] as const;
const NUMEROS = ['duracaoMin', 'intensidade'] as const;

const nomeLimpo = (nome: string | null | undefined) =>
  (nome ?? '')
    .replace(/\s*\(c[óo]pia\)\s*$/i, '')
    .replace(/\s+/g, ' ')
    .trim()
    .toLowerCase();

type Comparavel = Partial<Record<keyof CamposDoExercicio, string | number | null>>;

/** A copy is an exercise of its own only when both its name and its content differ from the source. */
export function derivaDoModelo(origem: Comparavel, novo: Comparavel): boolean {
  const outroNome = nomeLimpo(String(origem.nome ?? '')) !== nomeLimpo(String(novo.nome ?? ''));
  const outroConteudo =
    TEXTOS.some((campo) => String(origem[campo] ?? '').trim() !== String(novo[campo] ?? '').trim()) ||
    NUMEROS.some((campo) => Math.trunc(Number(origem[campo] ?? 0)) !== Math.trunc(Number(novo[campo] ?? 0)));
  return outroNome && outroConteudo;
}

/** What is new is proposed for the shared library; a plain copy stays private. */
export const estadoAoCriar = (copiaDe: string | null | undefined, derivada = false): ProposalStatus =>
  copiaDe && !derivada ? 'none' : 'pending';

const colunasDe = (campos: CamposDoExercicio) => ({
  nome: campos.nome,
  categoria: campos.categoria,
  subcategoria: campos.subcategoria ?? null,
  fase: campos.fase,
  escalaoMin: campos.escalaoMin,
  escalaoMax: campos.escalaoMax,
  duracaoMin: campos.duracaoMin,
  intensidade: campos.intensidade,
  material: campos.material,
  descricao: campos.descricao,
});

async function deriva(db: Db, campos: CamposDoExercicio | null): Promise<boolean> {
  const origem = campos?.copiaDe ? await getExercicio(campos.copiaDe, db) : null;
  return campos !== null && origem !== null && derivaDoModelo(origem, campos);
}

export async function createExercicio(campos: CamposDoExercicio): Promise<Exercicio> {
  const db = await getDb();
  const copiaDe = campos.copiaDe ?? null;
  const exercicio: Exercicio = {
    id: uuid(),
    origem: 'custom',
    ...colunasDe(campos),
    proposalStatus: estadoAoCriar(copiaDe, await deriva(db, campos)),
    copiaDe,
    publico: campos.publico ?? null,
    oculto: 0,
    createdAt: nowIso(),
    syncedAt: null,
  };
  await db.transaction(async (tx) => {
    await inserir(tx, 'exercicios', { ...exercicio });
    // Nobody can have a drawing of a new exercise. With that noted, the board opens it without network, too.
    await lembrarDesenho(tx, exercicio.id, null, exercicio.createdAt);
  });
  markDirty();
  return exercicio;
}

/** Writes what it is given, and nothing else. False when the exercise isn't there any more. */
export async function updateExercicio(
  id: string,
  campos: Partial<Omit<CamposDoExercicio, 'copiaDe'>>,
): Promise<boolean> {
  const existe = await (await getDb()).transaction(async (tx) => {
    if (!(await alterar(tx, 'exercicios', id, campos))) return false;
    const novo = await getExercicio(id, tx);
    const passaAProposta = (novo?.proposalStatus ?? 'none') === 'none' && (await deriva(tx, novo));
    return !passaAProposta || alterar(tx, 'exercicios', id, { proposalStatus: 'pending' });
  });
  markDirty();
  return existe;
}

export async function duplicarExercicio(id: string): Promise<Exercicio | null> {
  const origem = await getExercicio(id);
  if (!origem) return null;
  return createExercicio({ ...colunasDe(origem), nome: `${origem.nome} (cópia)`, copiaDe: id });
}

export async function deleteExercicio(id: string): Promise<void> {
  // The server would refuse a drawing that still waits, and the coach would be told to open what she has removed.
  await guardarRascunho('desenho', id, null);
  await apagarLinha('exercicios', id);
}

/** By name. */
export async function listExercicios(): Promise<Exercicio[]> {
  const linhas = await (await getDb()).all<Anotada<Exercicio>>('SELECT * FROM exercicios ORDER BY nome COLLATE NOCASE');
  return porNome(linhas.map(comoEsta));
}

export async function getExercicio(id: string, db?: Db): Promise<Exercicio | null> {
  const linha = await (db ?? (await getDb())).first<Anotada<Exercicio>>('SELECT * FROM exercicios WHERE id = ?', [id]);
  return linha && comoEsta(linha);
}
