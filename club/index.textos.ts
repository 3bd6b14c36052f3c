import { clube } from './clube.textos';
import { pessoal } from './pessoal.textos';
import { secretaria } from './secretaria.textos';
import { subscricao } from './subscricao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  clube,
  pessoal,
  secretaria,
  subscricao,
} as const;
