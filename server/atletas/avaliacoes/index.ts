import type { Familia } from '../../nucleo/familia';
import { amostra } from './amostra';
import { rotas } from './rotas';

/** Physical tests by protocol, and how each athlete gets on in them. */
export const AVALIACOES: Familia = {
  tabelas: {
    /** A result is the athlete's, and outlives the account of whoever recorded it. */
    avaliacoes: {
      colunas: `
        id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
        autor INTEGER REFERENCES contas ON DELETE SET NULL, protocolo TEXT NOT NULL, value REAL NOT NULL,
        recorded_at TEXT NOT NULL, metodo TEXT, context TEXT`,
      indices: ['atleta, protocolo'],
      atleta: ['atleta'],
    },
  },
  rotas,
  amostra,
};
