import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  /** A guardian asks a physiotherapist to follow the child. */
  vinculos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT,
      fisio INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      atleta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      estado TEXT NOT NULL, em TEXT NOT NULL, UNIQUE (fisio, atleta)`,
  },
};
