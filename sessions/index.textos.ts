import { acompanhar } from './acompanhar/acompanhar.textos';
import { meuPorque } from './atleta/meuPorque.textos';
import { meusTreinos } from './atleta/meusTreinos.textos';
import { treinoLivre } from './atleta/treinoLivre.textos';
import { calendario } from './calendario/calendario.textos';
import { entrega } from './entrega/entrega.textos';
import { sessaoInstancia } from './execucao/sessaoInstancia.textos';
import { sessoes } from './listas/sessoes.textos';
import { sessoesInstancias } from './listas/sessoesInstancias.textos';
import { mesociclos } from './mesociclos/mesociclos.textos';
import { sessaoPlano } from './planos/sessaoPlano.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  acompanhar,
  calendario,
  entrega,
  mesociclos,
  meuPorque,
  meusTreinos,
  sessaoInstancia,
  sessaoPlano,
  sessoes,
  sessoesInstancias,
  treinoLivre,
} as const;
