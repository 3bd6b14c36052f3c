import type { Familia } from '../nucleo/familia';
import { CLUBES_DE_TODOS } from './clubes';
import { CONTAS_DE_TODOS } from './contas';
import { EXERCICIOS_PROPOSTOS } from './exercicios';
import { MENSAGENS_DE_CONTACTO } from './mensagens';
import { METRICAS } from './metricas';
import { REGISTOS } from './registos';
import { SISTEMA } from './sistema';
import { VERIFICACOES } from './verificacoes';

/** What the service's administrators do. */
export const ADMINISTRACAO: Familia = {
  partes: [
    VERIFICACOES,
    EXERCICIOS_PROPOSTOS,
    METRICAS,
    CLUBES_DE_TODOS,
    CONTAS_DE_TODOS,
    MENSAGENS_DE_CONTACTO,
    REGISTOS,
    SISTEMA,
  ],
};
