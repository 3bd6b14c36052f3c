import { CATALOGO_BASE } from '@/catalogue/completo';
import type { Db } from '@/data/db';
import { EXERCICIO_REMOVIDO } from '@/data/exercicioRemovido';
import type { Exercicio } from '@/data/tipos';
import { lerLinha } from '../nucleo/linhas';

interface Descrito {
  exerciseNome: string;
  descricao: string | null;
  material: string | null;
}

type Achado = Pick<Exercicio, 'nome' | 'categoria' | 'descricao' | 'material'>;

/** An exercise that a coach names: their own, a shared one, or one of the catalogue. */
export async function procurarExercicio(db: Db, dono: number, id: string): Promise<Achado | undefined> {
  const seu = await lerLinha(db, 'exercicios', dono, id);
  const partilhado = seu ?? (await db.first<{ dados: string }>('SELECT dados FROM biblioteca WHERE id = ?', [id]));
  return partilhado ? JSON.parse(partilhado.dados) : CATALOGO_BASE.find((e) => e.id === id);
}

/** How an exercise is shown to somebody who doesn't have it. */
export async function nomeDoExercicio(db: Db, dono: number, id: string): Promise<Descrito> {
  const exercicio = await procurarExercicio(db, dono, id);
  return {
    exerciseNome: exercicio?.nome ?? EXERCICIO_REMOVIDO,
    descricao: exercicio?.descricao ?? null,
    material: exercicio?.material ?? null,
  };
}
