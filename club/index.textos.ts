import { admin, adminExercicioCriar, adminExercicios, adminMetricas, adminPorDecidir } from './admin/admin.textos';
import {
  adminClubes,
  adminConsentimentos,
  adminContas,
  adminImpressoes,
  adminMensagens,
  adminSistema,
  adminSuporte,
} from './admin/gestao.textos';
import { clube } from './clube.textos';
import { pessoal } from './pessoal.textos';
import { secretaria } from './secretaria.textos';
import { subscricao } from './subscricao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  admin,
  adminClubes,
  adminConsentimentos,
  adminContas,
  adminExercicioCriar,
  adminExercicios,
  adminImpressoes,
  adminMensagens,
  adminMetricas,
  adminPorDecidir,
  adminSistema,
  adminSuporte,
  clube,
  pessoal,
  secretaria,
  subscricao,
} as const;
