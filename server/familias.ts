import { ADMINISTRACAO } from './administracao';
import { ANALISES } from './analises';
import { ATLETAS } from './atletas';
import { CLUBES } from './clubes';
import { CONTAS } from './contas';
import { ENCARREGADOS } from './encarregados';
import { EQUIPAS } from './equipas';
import { EXERCICIOS } from './exercicios';
import { JOGOS } from './jogos';
import { juntar } from './nucleo/familia';
import { SALAS } from './salas';
import { SAUDE } from './saude';
import { SYNC } from './sync';
import { TREINOS } from './treinos';

/** One family for each file of `data/api`. New tables, routes and samples go into their family, not here. */
export const FAMILIAS = juntar([
  CONTAS,
  SYNC,
  ATLETAS,
  ENCARREGADOS,
  CLUBES,
  EQUIPAS,
  EXERCICIOS,
  TREINOS,
  SALAS,
  ANALISES,
  JOGOS,
  SAUDE,
  ADMINISTRACAO,
]);
