import type { Tabelas } from '../../nucleo/tabela';

export const tabelas: Tabelas = {
  /**
   * The conversation of guardians and physiotherapist about an athlete. The physiotherapist makes a message
   * `partilhavel`, and the coach reads it once the guardian has `partilhada` it.
   */
  mensagens_clinicas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      autor INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      tipo TEXT NOT NULL, texto TEXT, anexo_nome TEXT, anexo_tipo TEXT, anexo_base64 TEXT,
      partilhavel INTEGER NOT NULL DEFAULT 0, partilhada INTEGER NOT NULL DEFAULT 0,
      feita INTEGER NOT NULL DEFAULT 0, em TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
};
