import type { Familia } from '../../nucleo/familia';
import { ficaONumero } from '../../nucleo/oQueFica';
import { amostra } from './amostra';
import { rotasDoClipe } from './clipe';
import { rotas } from './rotas';

/** Clips of an athlete on which a coach draws, each on an exercise of a session. */
export const TELESTRACOES: Familia = {
  tabelas: {
    /** No unique key on coach, item and athlete: a merge of two athletes would throw one's clip away. */
    telestracoes: {
      colunas: `
        id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL,
        atleta TEXT NOT NULL, item TEXT NOT NULL, titulo TEXT, nota TEXT, visivel INTEGER NOT NULL DEFAULT 0,
        duracao_ms INTEGER, marcas TEXT NOT NULL DEFAULT '[]', visto_em TEXT`,
      indices: ['treinador, item', 'atleta'],
      atleta: ['atleta'],
      // After the coach's account is deleted, what was shared stays the athlete's, without the session, which was the
      // coach's.
      async aoApagarConta({ db }, { id }) {
        await db.run('DELETE FROM telestracoes WHERE treinador = ? AND NOT visivel', [id]);
        await db.run("UPDATE telestracoes SET item = '' WHERE treinador = ?", [id]);
      },
      fica: ficaONumero('treinador'),
    },
    clipes: {
      colunas: `
        telestracao INTEGER PRIMARY KEY REFERENCES telestracoes ON DELETE CASCADE, expira_em TEXT NOT NULL,
        tipo TEXT NOT NULL, base64 TEXT NOT NULL`,
      caduca: 'expira_em <= ?',
      mudaAoFundir: 'telestracao IN (SELECT id FROM telestracoes WHERE atleta IN quem)',
    },
    /** Which sign-in was given which address of a clip; only the hash of its token is kept. */
    enderecos_de_clipes: {
      colunas: `
        resumo TEXT PRIMARY KEY, telestracao INTEGER NOT NULL REFERENCES clipes ON DELETE CASCADE,
        login TEXT NOT NULL REFERENCES logins ON DELETE CASCADE, expira_em TEXT NOT NULL`,
      caduca: 'expira_em <= ?',
    },
  },
  rotas: [...rotas, ...rotasDoClipe],
  amostra,
};
