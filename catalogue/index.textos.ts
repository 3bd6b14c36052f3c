import { exercicios } from './biblioteca/exercicios.textos';
import { exercicioEdit } from './editor/exercicioEdit.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  exercicioEdit,
  exercicios,
} as const;
