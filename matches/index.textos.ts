import { diaDeJogo } from './diaDeJogo.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  diaDeJogo,
} as const;
