import type { Familia } from '../nucleo/familia';
import { acoes, decisoes } from './acoes';
import { amostra } from './amostra';
import { CONVITES } from './convites';
import { MODULOS_DE_DADOS } from './modulos';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** Guardians, their children and what they allow. */
export const ENCARREGADOS: Familia = {
  tabelas,
  rotas,
  amostra,
  acoes,
  decisoes,
  partes: [CONVITES, MODULOS_DE_DADOS],
};
