import { listExercicios, seedExerciciosIfNeeded } from '@/data/store';
import type { Exercicio } from '@/data/tipos';

/** Every exercise on the phone, hidden ones too. A new phone gets the built-in ones first. */
export async function exerciciosPorId(): Promise<Map<string, Exercicio>> {
  await seedExerciciosIfNeeded();
  return new Map((await listExercicios()).map((exercicio) => [exercicio.id, exercicio]));
}
