import type { Familia } from '../../nucleo/familia';
import { rotasDaPagina } from './abrir';
import { amostra, decisao } from './amostra';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** What a guardian shows somebody without the app, through a link and a code. */
export const PARTILHAS: Familia = {
  tabelas,
  rotas: [...rotas, ...rotasDaPagina],
  amostra,
  decisoes: [decisao],
};
