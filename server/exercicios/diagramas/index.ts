import type { Familia } from '../../nucleo/familia';
import { amostra } from './amostra';
import { rotasDeAnexar } from './anexar';
import { rotas } from './rotas';

/** What coaches draw on the tactics board, and the way from there into a session. */
export const DIAGRAMAS: Familia = {
  tabelas: {
    /** Keyed by account, since the built-in exercises have the same ids for everybody. */
    diagramas: {
      colunas: `
        conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, exercicio_id TEXT NOT NULL, diagrama TEXT NOT NULL,
        updated_at TEXT NOT NULL, PRIMARY KEY (conta, exercicio_id)`,
    },
  },
  rotas: [...rotas, ...rotasDeAnexar],
  amostra,
};
