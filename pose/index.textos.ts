import { telestracao } from './telestracao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  telestracao,
} as const;
