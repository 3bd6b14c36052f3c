import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  equipas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      nome TEXT NOT NULL, descricao TEXT, clube INTEGER, client_op_id TEXT, apagada INTEGER NOT NULL DEFAULT 0`,
    aoApagarConta: ({ db }, conta) =>
      db.run("DELETE FROM imagens WHERE chave IN (SELECT 'equipa:' || id FROM equipas WHERE treinador = ?)", [
        conta.id,
      ]),
  },
  membros: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      atleta TEXT NOT NULL, posicao TEXT, UNIQUE (equipa, atleta)`,
    atleta: ['atleta'],
  },
  adjuntos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, UNIQUE (equipa, conta)`,
  },
  /** Their phones may still hold operations on the team's trainings, which have to be told that they are over. */
  antigos_adjuntos: {
    colunas: `
      equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, PRIMARY KEY (equipa, conta)`,
  },
};
