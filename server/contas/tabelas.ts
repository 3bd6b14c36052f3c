import { apagarImagem } from '../nucleo/imagens';
import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  contas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, email TEXT NOT NULL UNIQUE, telefone TEXT, clube TEXT,
      tipo TEXT NOT NULL, perfil TEXT NOT NULL, papel_pretendido TEXT, is_admin INTEGER NOT NULL DEFAULT 0,
      codigo TEXT NOT NULL UNIQUE, palavra_passe TEXT, verificado INTEGER NOT NULL DEFAULT 0, graca_ate TEXT,
      totp_segredo TEXT, totp_ativo INTEGER NOT NULL DEFAULT 0, totp_passo INTEGER NOT NULL DEFAULT 0,
      clube_publico INTEGER NOT NULL DEFAULT 1, foto_publica INTEGER NOT NULL DEFAULT 0,
      email_confirmado INTEGER NOT NULL DEFAULT 0, google INTEGER NOT NULL DEFAULT 0, bloqueada INTEGER NOT NULL DEFAULT 0, nascimento TEXT, menor INTEGER NOT NULL DEFAULT 0, criada_em TEXT NOT NULL`,
  },
  logins: {
    colunas: `
      resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, criada_em TEXT NOT NULL`,
  },
  /**
   * The sign-ins that an account had when it was deleted, by their hashes. Its other phones learn from them that
   * nothing of the account may stay there. Sign-ins have no end here; where they have one, these rows go with it.
   */
  logins_de_apagadas: {
    colunas: 'resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL',
    aoApagarConta: ({ db }, { id }) =>
      db.run('INSERT INTO logins_de_apagadas SELECT resumo, conta_id FROM logins WHERE conta_id = ?', [id]),
    fica: { porque: 'A number and hashes of tokens that open nothing.' },
  },
  /**
   * Sign-ins that wait for the code of the second factor. With `confirma` it also proves that the account is that
   * person's, as was said before.
   */
  desafios: {
    colunas: `
      resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, ate TEXT NOT NULL,
      confirma INTEGER NOT NULL DEFAULT 0`,
  },
  codigos_de_recuperacao: {
    colunas: `
      conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, resumo TEXT NOT NULL,
      PRIMARY KEY (conta_id, resumo)`,
  },
  tokens_push: {
    colunas: `
      token TEXT PRIMARY KEY, conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, login TEXT NOT NULL,
      plataforma TEXT NOT NULL`,
  },
  /** `documento` is the club's paper that was opened, if it was one. */
  acessos_de_suporte: {
    colunas: `
      conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, por TEXT NOT NULL, motivo TEXT NOT NULL,
      em TEXT NOT NULL, documento INTEGER`,
    fica: { colunas: ['por'], porque: "People's record of who looked into their data; that takes no account." },
  },
  imagens: {
    colunas: 'chave TEXT PRIMARY KEY, ref TEXT NOT NULL UNIQUE, tipo TEXT NOT NULL, base64 TEXT NOT NULL',
    async aoApagarConta({ db }, { id }) {
      await apagarImagem(db, `foto:${id}`);
      await apagarImagem(db, `emblema:${id}`);
    },
  },
  /** Answers to operations that a phone may send twice. */
  operacoes: {
    colunas: `
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, id TEXT NOT NULL, resposta TEXT NOT NULL,
      PRIMARY KEY (conta, id)`,
  },
  emails: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, para TEXT NOT NULL, assunto TEXT NOT NULL, texto TEXT NOT NULL,
      em TEXT NOT NULL, de INTEGER REFERENCES contas ON DELETE SET NULL`,
    indices: ['de'],
    aoApagarConta: ({ db }, { email }) => db.run('DELETE FROM emails WHERE para = ?', [email]),
    fica: { colunas: ['assunto', 'texto'], porque: 'Mail that went to somebody else is theirs.' },
  },
};
