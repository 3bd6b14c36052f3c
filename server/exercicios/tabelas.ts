import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  pastas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      nome TEXT NOT NULL`,
  },
  pastas_exercicios: {
    colunas: `
      pasta INTEGER NOT NULL REFERENCES pastas ON DELETE CASCADE, exercicio TEXT NOT NULL,
      PRIMARY KEY (pasta, exercicio)`,
  },
  /**
   * The shared library: proposals that were approved, under the id that they had with their author, whom they outlive.
   * `diagrama` is what the author had drawn by then, without the names on it.
   */
  biblioteca: {
    colunas: `
      id TEXT PRIMARY KEY, de INTEGER REFERENCES contas ON DELETE SET NULL, dados TEXT NOT NULL, mudou TEXT NOT NULL,
      diagrama TEXT`,
  },
  propostas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, de INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      dados TEXT NOT NULL, estado TEXT NOT NULL, em TEXT NOT NULL`,
  },
  catalogo: {
    colunas: 'exercicio TEXT PRIMARY KEY, campos TEXT NOT NULL, publico TEXT, oculto INTEGER NOT NULL',
    semPessoas: true,
  },
};
