import { atleta } from './atleta.textos';
import { atletasNoTelefone } from './atletasNoTelefone.textos';
import { dados } from './dados.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  atleta,
  atletasNoTelefone,
  dados,
} as const;
