import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  /**
   * A guardian asks a physiotherapist to follow the child. `antes` is a JSON list of the earlier times, `[from, to]`, that a
   * guardian ended: what was written in them can be read again under a new link.
   */
  vinculos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT,
      fisio INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      atleta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      estado TEXT NOT NULL, em TEXT NOT NULL, antes TEXT NOT NULL DEFAULT '[]', UNIQUE (fisio, atleta)`,
  },
};
