import type { ExercicioBase } from '@/data/tipos';
import type { Diagrama } from '../diagrama/diagrama';

export type ExercicioDeCampo = ExercicioBase & { publico: 'campo'; desenho: Diagrama };

/** The built-in exercises for field players, in catalogue order. */
export const EXERCICIOS_DE_CAMPO: readonly ExercicioDeCampo[] = [];
