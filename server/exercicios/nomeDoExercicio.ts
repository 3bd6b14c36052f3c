import type { Db } from '@/data/db';
import { lerLinha } from '../nucleo/linhas';

interface Descrito {
  exerciseNome: string;
  descricao: string | null;
  material: string | null;
}

/** How an exercise is shown to somebody who doesn't have it: the coach's own, a shared one, or one of the catalogue. */
export async function nomeDoExercicio(db: Db, dono: number, id: string): Promise<Descrito> {
  const seu = await lerLinha(db, 'exercicios', dono, id);
  const partilhado = seu ?? (await db.first<{ dados: string }>('SELECT dados FROM biblioteca WHERE id = ?', [id]));
  const { CATALOGO_BASE } = await import('@/catalogue/catalogo');
  const exercicio = partilhado ? JSON.parse(partilhado.dados) : CATALOGO_BASE.find((e) => e.id === id);
  return {
    exerciseNome: exercicio?.nome ?? id,
    descricao: exercicio?.descricao ?? null,
    material: exercicio?.material ?? null,
  };
}
