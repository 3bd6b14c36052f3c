import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  /**
   * `estado` says who may pick it for a team: all ("approved"), the coach who proposed it ("pending"), or nobody
   * ("registado", and "rejected" for a proposal that was sent back). `validacao` says how far its director is with the proof: "por_validar", "pendente", "recusada" or
   * "validada"; a tax number is taken by a club that is validated or waits to be, and by no other.
   */
  clubes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, tipo TEXT NOT NULL, estado TEXT NOT NULL,
      de INTEGER REFERENCES contas ON DELETE SET NULL, proposto_em TEXT,
      sigla TEXT, numero_filiacao TEXT, nif TEXT, email TEXT, morada TEXT, codigo_postal TEXT, localidade TEXT,
      validacao TEXT NOT NULL DEFAULT 'por_validar', motivo TEXT, prazo TEXT,
      troca_de_dirigente INTEGER NOT NULL DEFAULT 0`,
    // A club that isn't approved goes with its proposer's account: nobody else has a team in it.
    async aoApagarConta({ db }, { id }) {
      const seus = "FROM clubes WHERE de = ? AND estado IN ('pending', 'rejected')";
      await db.run(`UPDATE equipas SET clube = NULL WHERE clube IN (SELECT id ${seus})`, [id]);
      await db.run(`DELETE ${seus}`, [id]);
    },
  },
  /** What somebody is in a club: dirigente, coordenador, administrativo or fisio. */
  papeis: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, clube INTEGER NOT NULL REFERENCES clubes ON DELETE CASCADE,
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, papel TEXT NOT NULL, UNIQUE (clube, conta, papel)`,
  },
};
