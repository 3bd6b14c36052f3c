import { secretaria } from './secretaria.textos';
import { subscricao } from './subscricao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  secretaria,
  subscricao,
} as const;
