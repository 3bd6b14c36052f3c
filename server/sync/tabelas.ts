import { DIAS_PARA_SEPARAR } from '@/data/fusoes';
import { analisesDe, apagar } from '../nucleo/linhas';
import { linhasQueVao } from '../nucleo/oQueFica';
import type { Tabelas } from '../nucleo/tabela';
import { fundirLinhas } from './fundirLinhas';

export const tabelas: Tabelas = {
  /**
   * Synced rows. Those of one athlete are shared (espaco 0); all others are keyed by owner, since the built-in plans
   * have the same ids for every coach.
   */
  linhas: {
    colunas: `
      tabela TEXT NOT NULL, espaco INTEGER NOT NULL, id TEXT NOT NULL, dono INTEGER NOT NULL, atleta TEXT, pai TEXT,
      user_id INTEGER, dados TEXT NOT NULL, apagada INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (tabela, espaco, id)`,
    semRowid: true,
    indices: ['atleta', 'pai', 'user_id'],
    async aoApagarConta({ db, agora }, conta) {
      for (const linha of await linhasQueVao(db, conta.id)) await apagar(db, { ...linha, user_id: null }, agora);
      // What a session's maker noted beside an exercise was for nobody else.
      await db.run(
        `UPDATE linhas SET dados = json_remove(dados, '$.notes', '$.notasExec', '$.resultRef')
         WHERE tabela = 'session_instance_items' AND espaco = ? AND apagada = 0`,
        [conta.id],
      );
    },
    // Results stay in their coach's history; analyses go with the athlete, as the guardian's switch over them does.
    async aoApagarAtleta({ db, agora }, { id }) {
      for (const analise of await analisesDe(db, id)) await apagar(db, analise, agora);
    },
    aoFundir: fundirLinhas,
    // Besides the athletes' own rows a merge changes the plans and sessions that name one of them.
    mudaAoFundir: `atleta IN quem OR (espaco IN (SELECT dono FROM linhas WHERE tabela = 'atletas' AND id IN quem)
      AND EXISTS (SELECT 1 FROM quem WHERE instr(dados, json_quote(quem.id)) > 0))`,
    fica: {
      onde: `(apagada = 1 AND dados = '{}')
        OR (apagada = 0 AND tabela IN ('session_plans', 'session_instances') AND dono IN (SELECT id FROM contas))
        OR (apagada = 0 AND user_id IS NULL AND dono NOT IN (SELECT id FROM contas)
          AND tabela IN ('atletas', 'session_plans', 'session_instances', 'session_instance_items'))`,
      porque:
        "A deleted row stays as a mark, so that no late edit brings it back. Other coaches' plans and sessions name an athlete only by the id of that mark. And a team goes on with its athletes and sessions after its coach.",
    },
  },
  /** What each account sees, and since when it stands as it does: a pull reads nothing else. */
  vistas: {
    colunas: `
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, tabela TEXT NOT NULL, id TEXT NOT NULL,
      espaco INTEGER NOT NULL, mudou TEXT NOT NULL, apagada INTEGER NOT NULL, login TEXT,
      PRIMARY KEY (conta, tabela, id)`,
    semRowid: true,
    indices: ['conta, mudou'],
    fica: { onde: 'apagada = 1', porque: 'The marks that tell other phones what to remove.' },
  },
  /** The time of the last pull, in its one row: phones ask for what changed since. */
  ultimo_pull: { colunas: 'id INTEGER PRIMARY KEY CHECK (id = 1), em TEXT NOT NULL', semPessoas: true },
  /** The last push of each phone. */
  remetentes: {
    colunas: `
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, de TEXT NOT NULL, ordem INTEGER NOT NULL,
      PRIMARY KEY (conta, de)`,
  },
  /** The rows of pushes whose answer the phone has not confirmed, with a mark of each column. */
  envios: {
    colunas: `
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, de TEXT NOT NULL, id TEXT NOT NULL,
      ordem INTEGER NOT NULL, resumos TEXT NOT NULL, PRIMARY KEY (conta, de, id)`,
    semRowid: true,
    fica: { colunas: ['id'], porque: "Another phone's push may name the mark of a deleted row, until its next one." },
  },
  /** The linked athletes that a coach's phones hold at the moment. */
  acessos: {
    colunas: `
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, atleta TEXT NOT NULL, so_leitura INTEGER NOT NULL,
      PRIMARY KEY (conta, atleta)`,
    semRowid: true,
    atleta: ['atleta'],
  },
  /** Birth dates that coaches wrote into an athlete's own row since the athlete last changed it. */
  nascimentos_corrigidos: {
    colunas: `
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, data TEXT NOT NULL, PRIMARY KEY (conta, data)`,
  },
  fusoes: {
    colunas: 'origem TEXT PRIMARY KEY, destino TEXT NOT NULL',
    async aoFundir({ db }, origem, destino) {
      await db.run('UPDATE fusoes SET destino = ? WHERE destino = ?', [destino.id, origem.id]);
      await db.run('INSERT OR REPLACE INTO fusoes (origem, destino) VALUES (?, ?)', [origem.id, destino.id]);
    },
    mudaAoFundir: 'origem IN quem OR destino IN quem',
    fica: { porque: 'What arrives late under the old id has to meet the mark of the new one.' },
  },
  /** The merges that the coach of `origem` asked for, while they can be taken back. */
  fusoes_guardadas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, origem TEXT NOT NULL, destino TEXT NOT NULL, treinador INTEGER NOT NULL,
      em TEXT NOT NULL`,
    indices: ['origem', 'destino'],
    caduca: `em < strftime('%Y-%m-%dT%H:%M:%fZ', ?, '-${DIAS_PARA_SEPARAR} days')`,
    fica: {
      porque: 'For a while a child can be had back whom a coach merged into somebody else, also if those accounts go.',
    },
  },
  /** What a merge changed: each row as it was and as it became, null where it wasn't there. */
  mudancas_de_fusoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, fusao INTEGER NOT NULL REFERENCES fusoes_guardadas ON DELETE CASCADE,
      tabela TEXT NOT NULL, antes TEXT, depois TEXT`,
    indices: ['fusao'],
  },
};
