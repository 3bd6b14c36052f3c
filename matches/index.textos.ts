import { diaDeJogo } from './diaDeJogo.textos';
import { jogo } from './jogo.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  diaDeJogo,
  jogo,
} as const;
