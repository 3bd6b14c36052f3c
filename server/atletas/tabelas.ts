import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  /** `retirada`: a guardian took the coach's access back. */
  ligacoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT,
      treinador INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      atleta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      estado TEXT NOT NULL, so_leitura INTEGER NOT NULL DEFAULT 0, em TEXT NOT NULL,
      retirada INTEGER NOT NULL DEFAULT 0, UNIQUE (treinador, atleta)`,
  },
  niveis: { colunas: 'atleta TEXT PRIMARY KEY, nivel TEXT NOT NULL', atleta: ['atleta'] },
};
