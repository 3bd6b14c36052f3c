import type { Tabelas } from '../../nucleo/tabela';
import { FICA_NO_CLUBE, guardarNome, passarRegistos } from '../registosDoClube';

const DO_CLUBE = 'id INTEGER PRIMARY KEY AUTOINCREMENT, clube INTEGER NOT NULL REFERENCES clubes ON DELETE CASCADE';

export const tabelas: Tabelas = {
  /** What a club asks of its athletes, besides the identity document. */
  tipos_de_documento: {
    colunas: `
      ${DO_CLUBE}, chave TEXT NOT NULL, nome TEXT NOT NULL, tem_validade INTEGER NOT NULL, obrigatorio INTEGER NOT NULL,
      ativo INTEGER NOT NULL DEFAULT 1, fabrica INTEGER NOT NULL DEFAULT 0, UNIQUE (clube, chave)`,
    semPessoas: true,
  },
  /** `tipo` is a type's `chave`. The file is the last column, so that a list is read without it. */
  documentos: {
    colunas: `
      ${DO_CLUBE}, atleta TEXT NOT NULL, nome TEXT, tipo TEXT NOT NULL, estado TEXT NOT NULL, validade TEXT, motivo TEXT,
      enviado_papel TEXT NOT NULL, enviado_em TEXT NOT NULL,
      nome_original TEXT NOT NULL, mime TEXT NOT NULL, base64 TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
    aoApagarAtleta: ({ db }, atleta) =>
      atleta.user_id
        ? db.run('DELETE FROM documentos WHERE atleta = ? AND nome IS NULL', [atleta.id])
        : guardarNome(db, 'documentos', atleta),
    aoFundir: ({ db }, origem, destino) => passarRegistos(db, 'documentos', origem, destino),
    fica: FICA_NO_CLUBE,
  },
};
