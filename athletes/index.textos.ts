import { atletaAvaliacao } from './avaliacoes/atletaAvaliacao.textos';
import { avaliacoes } from './avaliacoes/avaliacoes.textos';
import { cronometro } from './avaliacoes/cronometro.textos';
import { dados } from './dados.textos';
import { desenvolvimento } from './desenvolvimento/desenvolvimento.textos';
import { clubePicker } from './equipa/clubePicker.textos';
import { equipa } from './equipa/equipa.textos';
import { notaEquipa } from './equipa/notaEquipa.textos';
import { atleta } from './ficha/atleta.textos';
import { cargaSemanalCard } from './ficha/cargaSemanalCard.textos';
import { atletasLigados } from './ligacoes/atletasLigados.textos';
import { atletas } from './plantel/atletas.textos';
import { dashboard } from './progresso/dashboard.textos';
import { drillEvolucao } from './progresso/drillEvolucao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  atleta,
  atletaAvaliacao,
  atletas,
  atletasLigados,
  avaliacoes,
  cargaSemanalCard,
  clubePicker,
  cronometro,
  dados,
  dashboard,
  desenvolvimento,
  drillEvolucao,
  equipa,
  notaEquipa,
} as const;
