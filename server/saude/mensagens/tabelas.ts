import { ficaONumero } from '../../nucleo/oQueFica';
import type { Tabelas } from '../../nucleo/tabela';

export const tabelas: Tabelas = {
  /**
   * The conversation of guardians and physiotherapist about an athlete. The physiotherapist makes a message
   * `partilhavel`, and the coach reads it once the guardian has `partilhada` it. What a physiotherapist wrote stays with
   * the family when the account goes, with the name in `autor_nome`; guardians take their own messages along.
   */
  mensagens_clinicas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      autor INTEGER NOT NULL, autor_nome TEXT,
      tipo TEXT NOT NULL, texto TEXT, anexo_nome TEXT, anexo_tipo TEXT, anexo_base64 TEXT,
      partilhavel INTEGER NOT NULL DEFAULT 0, partilhada INTEGER NOT NULL DEFAULT 0,
      feita INTEGER NOT NULL DEFAULT 0, em TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
    aoApagarConta: ({ db }, { id, nome, tipo }) =>
      tipo === 'fisio'
        ? db.run('UPDATE mensagens_clinicas SET autor_nome = ? WHERE autor = ?', [nome, id])
        : db.run('DELETE FROM mensagens_clinicas WHERE autor = ?', [id]),
    fica: ficaONumero('autor', 'autor_nome', 'texto'),
  },
};
