import { banco } from './banco/banco.textos';
import { diaDeJogo } from './dia/diaDeJogo.textos';
import { ficha } from './ficha/ficha.textos';
import { calendarioImportar } from './importar/calendarioImportar.textos';
import { jogo } from './jogo/jogo.textos';
import { jogos } from './jogo/jogos.textos';
import { onze } from './onze/onze.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  banco,
  diaDeJogo,
  calendarioImportar,
  jogo,
  jogos,
  ficha,
  onze,
} as const;
