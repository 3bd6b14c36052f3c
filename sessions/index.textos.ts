import { meuPorque } from './atleta/meuPorque.textos';
import { meusTreinos } from './atleta/meusTreinos.textos';
import { treinoLivre } from './atleta/treinoLivre.textos';
import { acompanhar } from './acompanhar/acompanhar.textos';
import { calendario } from './calendario/calendario.textos';
import { entrega } from './entrega/entrega.textos';
import { sessaoInstancia } from './execucao/sessaoInstancia.textos';
import { sessoes } from './listas/sessoes.textos';
import { sessoesInstancias } from './listas/sessoesInstancias.textos';
import { sessaoPlano } from './planos/sessaoPlano.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  meuPorque,
  treinoLivre,
  meusTreinos,
import { mesociclos } from './mesociclos/mesociclos.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  acompanhar,
  calendario,
  mesociclos,
  entrega,
  sessaoInstancia,
  sessaoPlano,
  sessoes,
  sessoesInstancias,
} as const;
