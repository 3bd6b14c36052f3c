import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Mesociclo } from '@/data/tipos';
import { alterar } from './alterar';
import { apagarLinha } from './apagados';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { type Anotada, comoEsta } from './formas';
import { nowIso, uuid } from './ids';
import { EM_LISTA, eLista, inserir, lerJson } from './linhas';

type Campos = Pick<Mesociclo, 'nome' | 'inicio' | 'fim' | 'foco'>;

export async function createMesociclo({ nome, inicio, fim, foco }: Campos): Promise<Mesociclo> {
  const mesociclo: Mesociclo = { id: uuid(), nome, inicio, fim, foco, createdAt: nowIso(), syncedAt: null };
  await inserir(await getDb(), 'mesociclos', { ...mesociclo });
  markDirty();
  return mesociclo;
}

export async function updateMesociclo(id: string, campos: Partial<Campos>): Promise<void> {
  await alterar(await getDb(), 'mesociclos', id, campos);
  markDirty();
}

export const deleteMesociclo = (id: string): Promise<void> => apagarLinha('mesociclos', id);

const RECUSADOS = 'blocos recusados';

/** Notes the blocks that kept the dates of another phone instead of this one's, until the coach is told. */
export async function notarBlocosRecusados(ids: readonly string[], tx: Db): Promise<void> {
  const antes = lerJson(await lerDefinicao(tx, RECUSADOS), eLista, []);
  await gravarDefinicao(tx, RECUSADOS, JSON.stringify([...antes, ...ids]));
}

/** The names of the blocks that were noted since the last call. */
export const tirarBlocosRecusados = async (): Promise<string[]> =>
  (await getDb()).transaction(async (tx) => {
    const recusados = await lerDefinicao(tx, RECUSADOS);
    if (!recusados) return [];
    await gravarDefinicao(tx, RECUSADOS, '');
    const blocos = await tx.all<{ nome: string }>(`SELECT nome FROM mesociclos WHERE id ${EM_LISTA}`, [recusados]);
    return blocos.map(({ nome }) => nome);
  });

/** Earliest first. */
export async function listMesociclos(): Promise<Mesociclo[]> {
  return (await (await getDb()).all<Anotada<Mesociclo>>('SELECT * FROM mesociclos ORDER BY inicio')).map(comoEsta);
}
