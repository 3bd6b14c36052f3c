import type { Familia } from '../../nucleo/familia';
import { amostra } from './amostra';
import { rotasDosFicheiros } from './ficheiros';
import { rotasDasListas } from './listas';
import { tabelas } from './tabelas';
import { rotasDosTipos } from './tipos';

/** The documents that a club asks of its athletes, and the files sent for them. */
export const DOCUMENTOS: Familia = {
  tabelas,
  rotas: [...rotasDosTipos, ...rotasDasListas, ...rotasDosFicheiros],
  amostra,
};
