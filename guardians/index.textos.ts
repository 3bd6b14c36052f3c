import { escolar } from './escolar/escolar.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  escolar,
} as const;
