import type { Tabelas } from '../nucleo/tabela';
import { esquecerEndereco } from './consentimento';

export const tabelas: Tabelas = {
  /**
   * What a guardian is asked: "dados" to keep and share a child's data, "ranking" to show the photo in rankings. `em`
   * is when they were last asked, and `respondido_em` when they answered that. `recusado_antes`: an earlier no still
   * stands behind the open request. `endereco_respondeu`: it was this address that has answered, now or before.
   */
  consentimentos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      atleta TEXT NOT NULL, genero TEXT NOT NULL, email TEXT NOT NULL, nome TEXT, estado TEXT NOT NULL,
      codigo TEXT NOT NULL UNIQUE, em TEXT NOT NULL, respondido_em TEXT, recusado_antes INTEGER NOT NULL DEFAULT 0,
      endereco_respondeu INTEGER NOT NULL DEFAULT 0,
      UNIQUE (conta, genero)`,
    atleta: ['atleta'],
    // The child's phone chose that id, so an answer goes only with the account.
    aoApagarAtleta: async () => {},
    aoApagarConta: ({ db }, { email }) => esquecerEndereco(db, email),
    fica: { colunas: ['email', 'nome'], porque: "The child's record of who answered; that takes no account." },
  },
  educandos: {
    colunas: `
      encarregado INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      atleta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      PRIMARY KEY (encarregado, atleta)`,
  },
};
