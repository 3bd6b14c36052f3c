import type { Tabelas } from '../nucleo/tabela';

const DAS_RONDAS_DELES = 'run IN (SELECT id FROM flash_runs WHERE atleta IN quem)';

export const tabelas: Tabelas = {
  // `login` is the sign-in that made the room: one account may be in it with several phones.
  salas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, codigo TEXT NOT NULL UNIQUE,
      anfitriao INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, login TEXT NOT NULL,
      modo TEXT NOT NULL, sync_mode TEXT NOT NULL, nivel INTEGER NOT NULL, params TEXT NOT NULL,
      criada_em TEXT NOT NULL, terminada_em TEXT`,
    indices: ['anfitriao'],
  },
  // `conta` brought the phone in, and has its rights. `user_id` is only who is said to have played on it.
  participantes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, sala INTEGER NOT NULL REFERENCES salas ON DELETE CASCADE,
      device_id TEXT NOT NULL, conta INTEGER REFERENCES contas ON DELETE SET NULL,
      user_id INTEGER REFERENCES contas ON DELETE SET NULL, UNIQUE (sala, device_id)`,
    // A run's reactions are those of its athlete, whoever lent the phone.
    async aoApagarConta({ db }, { id }) {
      const seus = 'SELECT id FROM participantes WHERE ? IN (conta, user_id)';
      await db.run(`DELETE FROM reacoes WHERE run IS NULL AND participante IN (${seus})`, [id]);
      await db.run(`DELETE FROM participantes WHERE id IN (${seus}) AND id NOT IN (SELECT participante FROM reacoes)`, [
        id,
      ]);
    },
  },
  flash_runs: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, sala INTEGER NOT NULL REFERENCES salas ON DELETE CASCADE,
      atleta TEXT NOT NULL, stop_type TEXT NOT NULL, stop_value INTEGER NOT NULL, timeout_ms INTEGER,
      difficulty_level INTEGER, total_time_ms INTEGER, criada_em TEXT NOT NULL, terminada_em TEXT`,
    indices: ['sala'],
    atleta: ['atleta'],
  },
  // The phone that was lit last under each number. A run that was played over Bluetooth has none.
  flash_luzes: {
    colunas: `
      run INTEGER NOT NULL REFERENCES flash_runs ON DELETE CASCADE, sequence INTEGER NOT NULL,
      device_id TEXT NOT NULL, PRIMARY KEY (run, sequence)`,
    semRowid: true,
    mudaAoFundir: DAS_RONDAS_DELES,
  },
  // `do_comando`: it came from the phone that made the room.
  reacoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, sala INTEGER NOT NULL REFERENCES salas ON DELETE CASCADE,
      client_op_id TEXT NOT NULL, participante INTEGER NOT NULL REFERENCES participantes ON DELETE CASCADE,
      run INTEGER REFERENCES flash_runs ON DELETE CASCADE, sequence INTEGER, reaction_time_ms INTEGER,
      correct INTEGER NOT NULL, registered_via TEXT, error_type TEXT, do_comando INTEGER NOT NULL,
      em TEXT NOT NULL, UNIQUE (sala, client_op_id)`,
    indices: ['run', 'participante'],
    mudaAoFundir: DAS_RONDAS_DELES,
  },
};
