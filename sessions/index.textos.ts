import { entrega } from './entrega/entrega.textos';
import { sessaoInstancia } from './execucao/sessaoInstancia.textos';
import { sessoes } from './listas/sessoes.textos';
import { sessoesInstancias } from './listas/sessoesInstancias.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  entrega,
  sessaoInstancia,
  sessoes,
  sessoesInstancias,
} as const;
