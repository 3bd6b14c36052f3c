import { equipaFicaSem, ficaONumero, NA_EQUIPA } from '../nucleo/oQueFica';
import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  /**
   * `retirada`: a guardian took the coach's access back. When the coach's account is deleted its links end, except to
   * an athlete in a team of that coach that goes on: there the family can end the link as before.
   */
  ligacoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT,
      treinador INTEGER NOT NULL,
      atleta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      estado TEXT NOT NULL, so_leitura INTEGER NOT NULL DEFAULT 0, em TEXT NOT NULL,
      retirada INTEGER NOT NULL DEFAULT 0, UNIQUE (treinador, atleta)`,
    async aoApagarConta({ db, agora }, { id }) {
      await db.run("DELETE FROM ligacoes WHERE treinador = ? AND estado NOT IN ('aceite', 'terminada')", [id]);
      await db.run(
        `UPDATE ligacoes AS g SET estado = 'terminada', em = ?
         WHERE treinador NOT IN (SELECT id FROM contas WHERE id <> ?) AND estado = 'aceite' AND NOT EXISTS (
           SELECT 1 FROM equipas e JOIN linhas l ON l.tabela = 'atletas' AND l.user_id = g.atleta
           WHERE e.treinador = g.treinador AND e.apagada = 0 AND ${equipaFicaSem(id)} AND ${NA_EQUIPA})`,
        [agora, id],
      );
    },
    fica: ficaONumero('treinador'),
  },
  niveis: { colunas: 'atleta TEXT PRIMARY KEY, nivel TEXT NOT NULL', atleta: ['atleta'] },
};
