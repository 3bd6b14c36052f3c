import { banco } from './banco/banco.textos';
import { diaDeJogo } from './diaDeJogo.textos';
import { calendarioImportar } from './importar/calendarioImportar.textos';
import { jogo } from './jogo/jogo.textos';
import { jogos } from './jogo/jogos.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  banco,
  diaDeJogo,
  calendarioImportar,
  jogo,
  jogos,
} as const;
