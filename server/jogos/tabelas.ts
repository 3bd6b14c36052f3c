import type { Tabelas } from '../nucleo/tabela';
import { esquecerNosEventos, fundirConvocados, fundirEventos, refazerJogos } from './apagarOuFundir';

export const tabelas: Tabelas = {
  /**
   * `epoca` and `numero` come from a calendar: with the team and the competition they name an imported game, and in one
   * without headings also its opponent or day. The day and time `no_calendario` are those with which it last stood here
   * as there: what differs from them in the calendar is new, and what differs here a coach has changed. The score that was
   * typed stays beside the one that the sheet's goals make, and comes back when they are all undone.
   */
  jogos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE,
      data TEXT NOT NULL, hora TEXT, em_casa INTEGER NOT NULL, adversario TEXT NOT NULL, recinto TEXT,
      competicao TEXT, jornada INTEGER, escalao TEXT, epoca TEXT, numero INTEGER,
      data_no_calendario TEXT, hora_no_calendario TEXT,
      golos_casa INTEGER, golos_fora INTEGER, escritos_casa INTEGER, escritos_fora INTEGER, concentracao TEXT, resposta_ate TEXT, duracao_min INTEGER,
      ficha_fechada_em TEXT, sistema TEXT`,
    indices: ['equipa, data'],
  },
  /** The club of the association's calendar that a team is, and when its games were last imported. */
  emparelhamentos: {
    colunas: `
      equipa INTEGER PRIMARY KEY REFERENCES equipas ON DELETE CASCADE, chave TEXT NOT NULL, nome TEXT NOT NULL,
      importado_em TEXT NOT NULL`,
  },
  /** How often somebody's call-ups and reminders rang on the families' phones, while that counts against the day's few. */
  toques_da_convocatoria: {
    colunas: `
      jogo INTEGER NOT NULL REFERENCES jogos ON DELETE CASCADE, conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      porque TEXT NOT NULL, em TEXT NOT NULL`,
    caduca: "em < strftime('%Y-%m-%dT%H:%M:%fZ', ?, '-1 day')",
  },
  /**
   * A deleted event stays as a mark, so that a late repeat of its create doesn't bring it back. So does what a phone
   * told of an event that another one had told already, which `repete` names; `login` is that phone's sign-in. This table
   * stands before `convocados`: a deletion needs the lines still there, and a merge of lines the events moved already.
   */
  eventos_de_jogo: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, jogo INTEGER NOT NULL REFERENCES jogos ON DELETE CASCADE,
      client_op_id TEXT NOT NULL, tipo TEXT NOT NULL, minuto INTEGER NOT NULL, atleta TEXT, atleta2 TEXT,
      de_penalti INTEGER NOT NULL DEFAULT 0, apagado INTEGER NOT NULL DEFAULT 0,
      momento INTEGER, login TEXT REFERENCES logins ON DELETE SET NULL, repete INTEGER, UNIQUE (jogo, client_op_id)`,
    atleta: ['atleta', 'atleta2'],
    aoApagarAtleta: esquecerNosEventos,
    aoFundir: fundirEventos,
  },
  /** An athlete's line in a game. */
  convocados: {
    colunas: `
      jogo INTEGER NOT NULL REFERENCES jogos ON DELETE CASCADE, atleta TEXT NOT NULL, estado TEXT NOT NULL,
      resposta TEXT NOT NULL DEFAULT 'pendente', resposta_motivo TEXT, resposta_papel TEXT, presente INTEGER,
      numero INTEGER, slot INTEGER, capitao INTEGER NOT NULL DEFAULT 0, minutos INTEGER, golos_sofridos INTEGER,
      PRIMARY KEY (jogo, atleta)`,
    indices: ['atleta'],
    atleta: ['atleta'],
    aoFundir: fundirConvocados,
    // A merge also changes others' lines: their minutes follow from the same sheet, and a deleted player's line is
    // nobody's.
    mudaAoFundir: "jogo IN (SELECT jogo FROM convocados WHERE atleta IN quem) OR atleta LIKE 'apagado-%'",
    aoDesfazer: refazerJogos,
  },
};
