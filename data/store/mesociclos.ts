import { markDirty } from '@/data/agenda';
import type { Mesociclo } from '@/data/tipos';
import { apagarLinha } from './apagados';
import { getDb } from './base';
import { nowIso, uuid } from './ids';
import { alterar, inserir } from './linhas';

type Campos = Pick<Mesociclo, 'nome' | 'inicio' | 'fim' | 'foco'>;
const colunas = ({ nome, inicio, fim, foco }: Campos) => ({ nome, inicio, fim, foco });

export async function createMesociclo(campos: Campos): Promise<Mesociclo> {
  const mesociclo: Mesociclo = { id: uuid(), ...colunas(campos), createdAt: nowIso(), syncedAt: null };
  await inserir(await getDb(), 'mesociclos', { ...mesociclo });
  markDirty();
  return mesociclo;
}

export async function updateMesociclo(id: string, campos: Campos): Promise<void> {
  await alterar(await getDb(), 'mesociclos', id, colunas(campos));
  markDirty();
}

export const deleteMesociclo = (id: string): Promise<void> => apagarLinha('mesociclos', id);

/** Earliest first. */
export async function listMesociclos(): Promise<Mesociclo[]> {
  return (await getDb()).all('SELECT * FROM mesociclos ORDER BY inicio');
}
