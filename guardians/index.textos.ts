import { eeAnalises } from './educando/eeAnalises.textos';
import { eeConsentimentos } from './educando/eeConsentimentos.textos';
import { eeMedicoes } from './educando/eeMedicoes.textos';
import { eePartilhas } from './educando/eePartilhas.textos';
import { escolar } from './escolar/escolar.textos';
import { chatClinico } from './fisio/chatClinico.textos';
import { fisioFicha } from './fisio/fisioFicha.textos';
import { fisioPlanos } from './fisio/fisioPlanos.textos';
import { clubesAcesso } from './ligacoes/clubesAcesso.textos';
import { eeTreinadores } from './ligacoes/eeTreinadores.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  chatClinico,
  clubesAcesso,
  eeAnalises,
  eeConsentimentos,
  eeMedicoes,
  eePartilhas,
  eeTreinadores,
  escolar,
  fisioFicha,
  fisioPlanos,
} as const;
