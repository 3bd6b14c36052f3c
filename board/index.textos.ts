import { desenho } from './guardar/desenho.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = { desenho } as const;
