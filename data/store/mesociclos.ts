import { markDirty } from '@/data/agenda';
import type { Mesociclo } from '@/data/tipos';
import { alterar } from './alterar';
import { apagarLinha } from './apagados';
import { getDb } from './base';
import { type Anotada, comoEsta } from './formas';
import { nowIso, uuid } from './ids';
import { inserir } from './linhas';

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

/** Earliest first. */
export async function listMesociclos(): Promise<Mesociclo[]> {
  return (await (await getDb()).all<Anotada<Mesociclo>>('SELECT * FROM mesociclos ORDER BY inicio')).map(comoEsta);
}
