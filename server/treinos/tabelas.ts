import { ficaONumero } from '../nucleo/oQueFica';
import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  /** A training is the athlete's: it outlives the team through which it was given, and the coach's account. */
  atribuicoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL,
      atleta TEXT NOT NULL, equipa INTEGER, plano TEXT, titulo TEXT NOT NULL, para TEXT,
      estado TEXT NOT NULL DEFAULT 'pending', concluida_em TEXT, concluida_por TEXT, client_op_id TEXT, itens TEXT,
      apagada INTEGER NOT NULL DEFAULT 0`,
    indices: ['atleta'],
    atleta: ['atleta'],
    fica: ficaONumero('treinador'),
  },
};
