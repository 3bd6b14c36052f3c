import { admin, adminExercicioCriar, adminExercicios, adminMetricas, adminPorDecidir } from './admin/admin.textos';
import { clube } from './clube.textos';
import { pessoal } from './pessoal.textos';
import { secretaria } from './secretaria.textos';
import { subscricao } from './subscricao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  admin,
  adminExercicioCriar,
  adminExercicios,
  adminMetricas,
  adminPorDecidir,
  clube,
  pessoal,
  secretaria,
  subscricao,
} as const;
