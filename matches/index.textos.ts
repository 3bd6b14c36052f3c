import { banco } from './banco/banco.textos';
import { diaDeJogo } from './diaDeJogo.textos';
import { jogo } from './jogo.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  banco,
  diaDeJogo,
  jogo,
} as const;
