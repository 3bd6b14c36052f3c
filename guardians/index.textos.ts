import { eeAnalises } from './educando/eeAnalises.textos';
import { eeConsentimentos } from './educando/eeConsentimentos.textos';
import { escolar } from './escolar/escolar.textos';
import { clubesAcesso } from './ligacoes/clubesAcesso.textos';
import { eeTreinadores } from './ligacoes/eeTreinadores.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  clubesAcesso,
  eeAnalises,
  eeConsentimentos,
  eeTreinadores,
  escolar,
} as const;
