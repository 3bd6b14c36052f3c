import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  clubes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, tipo TEXT NOT NULL, estado TEXT NOT NULL,
      de INTEGER REFERENCES contas ON DELETE SET NULL`,
  },
  /** What somebody is in a club: dirigente, coordenador, administrativo or fisio. */
  papeis: {
    colunas: `
      clube INTEGER NOT NULL REFERENCES clubes ON DELETE CASCADE,
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      papel TEXT NOT NULL, PRIMARY KEY (clube, conta, papel)`,
  },
};
