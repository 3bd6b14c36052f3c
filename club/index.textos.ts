import { clube } from './clube.textos';
import { secretaria } from './secretaria.textos';
import { subscricao } from './subscricao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  clube,
  secretaria,
  subscricao,
} as const;
