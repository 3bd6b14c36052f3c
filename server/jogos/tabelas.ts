import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  jogos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      data TEXT NOT NULL, hora TEXT, em_casa INTEGER NOT NULL, adversario TEXT NOT NULL, recinto TEXT`,
    indices: ['equipa, data'],
  },
  /** An athlete's line in a match: "convocado" or "indisponivel", and the minutes played once they are recorded. */
  convocados: {
    colunas: `
      jogo INTEGER NOT NULL REFERENCES jogos ON DELETE CASCADE, atleta TEXT NOT NULL,
      estado TEXT NOT NULL, minutos INTEGER, PRIMARY KEY (jogo, atleta)`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
};
