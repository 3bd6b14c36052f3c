/*
 * Joins the written series into one list, in the key order of EXERCICIOS_POR_SERIE; a key without
 * a series of that name adds nothing.
 */
import type { ExercicioBase } from '@/data/tipos';
import type { Diagrama } from '../diagrama/diagrama';
import { EXERCICIOS_POR_SERIE } from './porSerie';
import * as series from './series';

export type ExercicioDeCampo = ExercicioBase & { publico: 'campo'; desenho: Diagrama };

const escritas: Readonly<Record<string, readonly ExercicioDeCampo[]>> = series;

/** The built-in exercises for field players, in catalogue order. */
export const EXERCICIOS_DE_CAMPO = Object.keys(EXERCICIOS_POR_SERIE).flatMap((nome) => escritas[nome] ?? []);
