import { equipaFicaSem, ficaONumero } from '../nucleo/oQueFica';
import type { Tabelas } from '../nucleo/tabela';

export const tabelas: Tabelas = {
  /**
   * A team goes on without its coach while it has an assistant, or a club with people. Otherwise it ends with the last
   * of them as if they had deleted it: the athletes with accounts keep the matches that they played.
   */
  equipas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL,
      nome TEXT NOT NULL, descricao TEXT, clube INTEGER, client_op_id TEXT, apagada INTEGER NOT NULL DEFAULT 0`,
    async aoApagarConta({ db }, { id }) {
      await db.run(`UPDATE equipas AS e SET apagada = 1 WHERE NOT ${equipaFicaSem(id)}`);
      await db.run(
        `DELETE FROM equipas AS e WHERE apagada = 1 AND NOT ${equipaFicaSem(id)} AND NOT EXISTS (
           SELECT 1 FROM jogos j JOIN convocados v ON v.jogo = j.id
           JOIN linhas l ON l.tabela = 'atletas' AND l.id = v.atleta AND l.user_id IS NOT NULL WHERE j.equipa = e.id)`,
      );
      await db.run(
        `DELETE FROM imagens WHERE chave LIKE 'equipa:%'
         AND chave NOT IN (SELECT 'equipa:' || id FROM equipas WHERE apagada = 0)`,
      );
    },
    fica: ficaONumero('treinador'),
  },
  membros: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      atleta TEXT NOT NULL, posicao TEXT, UNIQUE (equipa, atleta)`,
    atleta: ['atleta'],
  },
  /**
   * A deleted assistant's number stays here, so that the sessions that they planned for the team still count as the
   * team's.
   */
  adjuntos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      conta INTEGER NOT NULL, UNIQUE (equipa, conta)`,
    fica: ficaONumero('conta'),
  },
  /**
   * Former assistants. Their phones may still hold operations on the team's trainings, and have to be told that these
   * are over.
   */
  antigos_adjuntos: {
    colunas: `
      equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, PRIMARY KEY (equipa, conta)`,
  },
};
