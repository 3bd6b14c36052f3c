import { listExercicios, seedExerciciosIfNeeded } from '@/data/store';
import type { Exercicio } from '@/data/tipos';

/** Every exercise on the phone, also on one that has never opened the library. */
export const lerExercicios = (): Promise<Exercicio[]> => seedExerciciosIfNeeded().then(listExercicios);

export const porId = (exercicios: readonly Exercicio[]) => new Map(exercicios.map((e) => [e.id, e]));
