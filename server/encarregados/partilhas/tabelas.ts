import type { Tabelas } from '../../nucleo/tabela';

export const tabelas: Tabelas = {
  /**
   * Links by which a guardian shows part of a child's data to somebody without the app. Neither the address's token nor
   * the code can be read from here.
   */
  partilhas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      encarregado INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      resumo TEXT NOT NULL UNIQUE, codigo TEXT NOT NULL, destinatario TEXT, escopo TEXT NOT NULL,
      criada_em TEXT NOT NULL, expira_em TEXT NOT NULL, revogada_em TEXT,
      aberturas INTEGER NOT NULL DEFAULT 0, tentativas_falhadas INTEGER NOT NULL DEFAULT 0`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
};
