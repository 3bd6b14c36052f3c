import type { Familia } from '../nucleo/familia';
import { CLASSIFICACAO } from './classificacao';

/** Drills on several phones, and the global ranking. */
export const SALAS: Familia = {
  partes: [CLASSIFICACAO],
};
