import { acabarConcessoes, esquecerConvidados } from '../nucleo/concessoes';
import type { Tabelas } from '../nucleo/tabela';
import { esquecerEndereco } from './consentimento';

export const tabelas: Tabelas = {
  /**
   * What a guardian is asked: "dados" to keep and share a child's data, "ranking" to show the photo in rankings. `em`
   * is when they were last asked, and `respondido_em` when they answered that. `recusado_antes`: an earlier no still
   * stands behind the open request. `endereco_respondeu`: it was this address that has answered, now or before.
   * `nascimento_dito`: the birth date that the athlete had told when asking, or else the first one since; of several
   * requests, that of the youngest age. Empty while the account's own is the only one.
   */
  consentimentos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      atleta TEXT NOT NULL, genero TEXT NOT NULL, email TEXT NOT NULL, nome TEXT, estado TEXT NOT NULL,
      codigo TEXT NOT NULL UNIQUE, em TEXT NOT NULL, respondido_em TEXT, recusado_antes INTEGER NOT NULL DEFAULT 0,
      endereco_respondeu INTEGER NOT NULL DEFAULT 0, nascimento_dito TEXT NOT NULL DEFAULT '',
      UNIQUE (conta, genero)`,
    atleta: ['atleta'],
    // The answers outlive the athlete's row: its id was chosen by the child's phone, and they belong to the account.
    aoApagarAtleta: async () => {},
    aoApagarConta: ({ db }, { email }) => esquecerEndereco(db, email),
    fica: { colunas: ['email', 'nome'], porque: "The child's record of who answered; that takes no account." },
  },
  /** `carta`: the address of the letter by whose code a guardian came, unless another guardian reads it. */
  educandos: {
    colunas: `
      encarregado INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      atleta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      carta TEXT, PRIMARY KEY (encarregado, atleta)`,
    // Up to 14 the account waits for the next guardian, who then answers for all of it.
    async aoApagarConta(momento, { id }) {
      const { db } = momento;
      const educandos = await db.all<{ atleta: number }>(
        'SELECT e.atleta FROM educandos e JOIN contas c ON c.id = e.atleta WHERE e.encarregado = ? AND c.menor = 1',
        [id],
      );
      await db.run('DELETE FROM educandos WHERE encarregado = ?', [id]);
      for (const { atleta } of educandos) await acabarConcessoes(momento, atleta);
    },
  },
  /**
   * What ended with a blocked guardian, or with an address that didn't know the child (`com`), as `voltarAtras` takes it
   * back; until somebody else says yes.
   */
  concessoes_acabadas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      com TEXT NOT NULL, mudancas TEXT NOT NULL`,
    async aoApagarConta({ db }, { id, email }) {
      await esquecerConvidados(db, id);
      await db.run('DELETE FROM concessoes_acabadas WHERE com IN (?, ?)', [String(id), email]);
    },
  },
};
