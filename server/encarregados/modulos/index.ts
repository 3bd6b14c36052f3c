import type { Familia } from '../../nucleo/familia';
import { acoes, decisoes } from './acoes';
import { amostra } from './amostra';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

/** The kinds of data that are only kept after an express consent to a published text. */
export const MODULOS_DE_DADOS: Familia = { tabelas, rotas, amostra, acoes, decisoes };
