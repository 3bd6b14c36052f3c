import type { Familia } from '../nucleo/familia';
import { PLANEAMENTO } from './amostra';
import { rotas } from './rotas';
import { ROTINAS } from './rotinas';
import { tabelas } from './tabelas';

/** Trainings that coaches give, and those that athletes do by themselves. */
export const TREINOS: Familia = {
  tabelas,
  rotas,
  partes: [ROTINAS, PLANEAMENTO],
};
