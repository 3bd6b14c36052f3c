import type { Tabelas } from '../../nucleo/tabela';

export const tabelas: Tabelas = {
  /** What an athlete or a guardian agrees to; the highest version is the current text. */
  textos_de_modulos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, modulo TEXT NOT NULL, versao INTEGER NOT NULL,
      titulo TEXT NOT NULL, corpo TEXT NOT NULL, em TEXT NOT NULL, UNIQUE (modulo, versao)`,
    semPessoas: true,
  },
  /** The clubs that ask for a module's data; an answer settles all that stand at that moment. */
  pedidos_de_modulos: {
    colunas: `
      atleta TEXT NOT NULL, modulo TEXT NOT NULL, clube INTEGER NOT NULL REFERENCES clubes ON DELETE CASCADE,
      respondido INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (atleta, modulo, clube)`,
    atleta: ['atleta'],
  },
  /** Every answer that was given; the latest one holds, unless it ended with the guardian who gave it (`acabou_em`). */
  decisoes_de_modulos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL, modulo TEXT NOT NULL, decisao TEXT NOT NULL,
      conta INTEGER REFERENCES contas ON DELETE SET NULL, papel TEXT NOT NULL, versao INTEGER, em TEXT NOT NULL,
      acabou_em TEXT`,
    indices: ['atleta, modulo'],
    atleta: ['atleta'],
  },
  /** Who opened a module's data. */
  acessos_a_modulos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL, modulo TEXT NOT NULL, como TEXT NOT NULL,
      conta INTEGER REFERENCES contas ON DELETE SET NULL, nome TEXT NOT NULL, em TEXT NOT NULL`,
    indices: ['atleta, modulo'],
    atleta: ['atleta'],
    fica: { colunas: ['nome'], porque: "The family's record of who read the data; that takes no account." },
  },
};
