import type { Db } from '@/data/db';
import { TABELA_DA_LISTA } from '@/data/tipos';

/**
 * The tables as first created. `user_id` of `atletas` and `assignment_id` of `resultados` come by their migration
 * steps only, so that they are the last columns in every file.
 */
const TABELAS = `
CREATE TABLE IF NOT EXISTS atletas (
  id TEXT PRIMARY KEY NOT NULL,
  nome TEXT NOT NULL,
  dataNascimento TEXT NOT NULL,
  escalao TEXT NOT NULL,
  posicao TEXT NOT NULL,
  sexo TEXT,
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS resultados (
  id TEXT PRIMARY KEY NOT NULL,
  atletaId TEXT NOT NULL,
  atletaNome TEXT NOT NULL,
  drill TEXT NOT NULL DEFAULT 'pose',
  levelId TEXT NOT NULL,
  speed INTEGER NOT NULL,
  modo TEXT NOT NULL,
  sequencial INTEGER NOT NULL DEFAULT 0,
  targetMode TEXT NOT NULL DEFAULT 'temporizado',
  duracaoMs INTEGER NOT NULL,
  pontos INTEGER NOT NULL,
  acertos INTEGER NOT NULL,
  erros INTEGER NOT NULL,
  falsosPositivos INTEGER NOT NULL,
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS settings (
  key TEXT PRIMARY KEY NOT NULL,
  value TEXT
);
CREATE TABLE IF NOT EXISTS exercicios (
  id TEXT PRIMARY KEY NOT NULL,
  origem TEXT NOT NULL DEFAULT 'custom',
  nome TEXT NOT NULL,
  categoria TEXT NOT NULL,
  subcategoria TEXT,
  proposalStatus TEXT,
  copiaDe TEXT,
  publico TEXT,
  oculto INTEGER NOT NULL DEFAULT 0,
  fase TEXT NOT NULL,
  escalaoMin TEXT NOT NULL,
  escalaoMax TEXT NOT NULL,
  duracaoMin INTEGER NOT NULL,
  intensidade INTEGER NOT NULL,
  material TEXT NOT NULL DEFAULT '',
  descricao TEXT NOT NULL DEFAULT '',
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS mesociclos (
  id TEXT PRIMARY KEY NOT NULL,
  nome TEXT NOT NULL,
  inicio TEXT NOT NULL,
  fim TEXT NOT NULL,
  foco TEXT NOT NULL DEFAULT '',
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS session_plans (
  id TEXT PRIMARY KEY NOT NULL,
  nome TEXT NOT NULL,
  escalao TEXT NOT NULL,
  fase TEXT NOT NULL,
  origin TEXT NOT NULL DEFAULT 'manual',
  targetType TEXT NOT NULL DEFAULT 'group',
  targetRef TEXT,
  createdBy TEXT NOT NULL DEFAULT '',
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS session_plan_items (
  id TEXT PRIMARY KEY NOT NULL,
  planId TEXT NOT NULL,
  ordem INTEGER NOT NULL,
  exerciseId TEXT NOT NULL,
  autonomo INTEGER NOT NULL DEFAULT 0,
  sets INTEGER,
  restSec INTEGER,
  durationSec INTEGER,
  notes TEXT,
  params TEXT NOT NULL DEFAULT '{}',
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS session_instances (
  id TEXT PRIMARY KEY NOT NULL,
  planId TEXT,
  targetType TEXT NOT NULL DEFAULT 'group',
  targetRef TEXT,
  presencas TEXT NOT NULL DEFAULT '[]',
  ausencias TEXT,
  date TEXT NOT NULL,
  status TEXT NOT NULL DEFAULT 'planeada',
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS session_instance_items (
  id TEXT PRIMARY KEY NOT NULL,
  instanceId TEXT NOT NULL,
  ordem INTEGER NOT NULL,
  exerciseId TEXT NOT NULL,
  exerciseNome TEXT NOT NULL,
  exerciseCategoria TEXT NOT NULL,
  sets INTEGER,
  restSec INTEGER,
  durationSec INTEGER,
  notes TEXT,
  params TEXT NOT NULL DEFAULT '{}',
  done TEXT NOT NULL DEFAULT 'nao',
  cargaKg REAL,
  notasExec TEXT,
  resultRef TEXT,
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS pose_analyses (
  id TEXT PRIMARY KEY NOT NULL,
  atletaId TEXT,
  atletaNome TEXT,
  instanceItemId TEXT,
  vista TEXT NOT NULL,
  avaliacao TEXT,
  faltas TEXT,
  metricas TEXT NOT NULL DEFAULT '{}',
  status TEXT NOT NULL DEFAULT 'feita',
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  jobId TEXT,
  pollUrl TEXT,
  readToken TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS pose_obs_decisoes (
  id TEXT PRIMARY KEY NOT NULL,
  analiseId TEXT NOT NULL,
  faltaId TEXT NOT NULL,
  atletaId TEXT,
  decisao TEXT NOT NULL,
  createdAt TEXT NOT NULL,
  porEnviar INTEGER NOT NULL DEFAULT 0
);
CREATE TABLE IF NOT EXISTS deletions (
  collection TEXT NOT NULL,
  id TEXT NOT NULL,
  createdAt TEXT NOT NULL,
  pai TEXT,
  PRIMARY KEY (collection, id)
);
CREATE TABLE IF NOT EXISTS athlete_measurements (
  id TEXT PRIMARY KEY NOT NULL,
  atleta_id TEXT NOT NULL,
  tipo TEXT NOT NULL,
  valor REAL NOT NULL,
  medido_em TEXT NOT NULL,
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  mudadas TEXT
);
CREATE TABLE IF NOT EXISTS proactive_local (
  id TEXT PRIMARY KEY NOT NULL,
  atleta_id TEXT NOT NULL,
  routine_key TEXT NOT NULL,
  status TEXT NOT NULL,
  done_idx TEXT NOT NULL,
  rpe TEXT,
  note TEXT,
  exercises_total INTEGER NOT NULL DEFAULT 0,
  started_at TEXT NOT NULL,
  done_at TEXT,
  syncedAt TEXT
);
CREATE TABLE IF NOT EXISTS assignment_outbox (
  id TEXT PRIMARY KEY NOT NULL,
  atleta_id TEXT NOT NULL,
  session_id TEXT,
  title TEXT NOT NULL,
  scheduled_for TEXT,
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  itens TEXT,
  estado TEXT,
  nome TEXT
);
CREATE TABLE IF NOT EXISTS team_assignment_outbox (
  id TEXT PRIMARY KEY NOT NULL,
  team_ref TEXT NOT NULL,
  session_id TEXT,
  title TEXT NOT NULL,
  scheduled_for TEXT,
  createdAt TEXT NOT NULL,
  syncedAt TEXT,
  itens TEXT,
  estado TEXT,
  nome TEXT,
  entrega TEXT
);
CREATE TABLE IF NOT EXISTS assignments_cache (
  key TEXT PRIMARY KEY NOT NULL,
  role TEXT NOT NULL,
  source TEXT NOT NULL,
  ord INTEGER NOT NULL DEFAULT 0,
  updatedAt TEXT NOT NULL,
  data TEXT NOT NULL
);
CREATE TABLE IF NOT EXISTS assignment_ops_outbox (
  id TEXT PRIMARY KEY NOT NULL,
  op TEXT NOT NULL,
  assignment_id INTEGER NOT NULL,
  createdAt TEXT NOT NULL,
  syncedAt TEXT
);
CREATE TABLE IF NOT EXISTS api_cache (
  key TEXT PRIMARY KEY NOT NULL,
  updatedAt TEXT NOT NULL,
  data TEXT NOT NULL
);
CREATE TABLE IF NOT EXISTS teams_outbox (
  local_id TEXT PRIMARY KEY NOT NULL,
  server_id INTEGER,
  name TEXT NOT NULL,
  description TEXT,
  clube_id INTEGER,
  deleted INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL,
  syncedAt TEXT
);
CREATE TABLE IF NOT EXISTS team_ops_outbox (
  id TEXT PRIMARY KEY NOT NULL,
  op TEXT NOT NULL,
  team_ref TEXT NOT NULL,
  atleta_id TEXT,
  member_id INTEGER,
  name TEXT,
  description TEXT,
  clube_id INTEGER,
  mudancas TEXT,
  createdAt TEXT NOT NULL,
  syncedAt TEXT
);
CREATE TABLE IF NOT EXISTS offline_rooms (
  id TEXT PRIMARY KEY NOT NULL,
  mode TEXT NOT NULL,
  params TEXT NOT NULL,
  participantes TEXT NOT NULL DEFAULT '[]',
  hostDeviceId TEXT NOT NULL,
  serverRoomId INTEGER,
  serverRoomCode TEXT,
  status TEXT NOT NULL,
  tentativas INTEGER NOT NULL DEFAULT 0,
  ultimoErro TEXT,
  createdAt TEXT NOT NULL,
  replayedAt TEXT
);
CREATE TABLE IF NOT EXISTS offline_runs (
  id TEXT PRIMARY KEY NOT NULL,
  roomLocalId TEXT NOT NULL,
  atletaId TEXT NOT NULL,
  stopType TEXT NOT NULL,
  stopValue INTEGER NOT NULL,
  timeoutMs INTEGER,
  difficultyLevel INTEGER,
  totalTimeMs INTEGER,
  finishedAt TEXT,
  serverRunId INTEGER,
  createdAt TEXT NOT NULL
);
CREATE TABLE IF NOT EXISTS offline_results (
  id TEXT PRIMARY KEY NOT NULL,
  roomLocalId TEXT NOT NULL,
  runLocalId TEXT,
  deviceId TEXT NOT NULL,
  sequence INTEGER,
  reactionTimeMs INTEGER,
  correct INTEGER NOT NULL,
  registeredVia TEXT NOT NULL,
  sentAt TEXT,
  createdAt TEXT NOT NULL
);
`;

/** Created after the migration steps, which add some of the indexed columns to an older file. */
const INDICES = `
CREATE INDEX IF NOT EXISTS idx_resultados_ranking ON resultados (levelId, speed, targetMode, pontos DESC);
CREATE INDEX IF NOT EXISTS idx_spi_plan ON session_plan_items (planId, ordem);
CREATE INDEX IF NOT EXISTS idx_si_date ON session_instances (date);
CREATE INDEX IF NOT EXISTS idx_sii_instance ON session_instance_items (instanceId, ordem);
CREATE INDEX IF NOT EXISTS idx_obs_falta ON pose_obs_decisoes (faltaId);
CREATE INDEX IF NOT EXISTS idx_obs_par ON pose_obs_decisoes (analiseId, faltaId);
CREATE INDEX IF NOT EXISTS idx_meas_atleta ON athlete_measurements (atleta_id, medido_em);
CREATE INDEX IF NOT EXISTS idx_proactive_atleta ON proactive_local (atleta_id, routine_key);
CREATE INDEX IF NOT EXISTS idx_offline_rooms_status ON offline_rooms (status, createdAt);
CREATE INDEX IF NOT EXISTS idx_offline_runs_room ON offline_runs (roomLocalId);
CREATE INDEX IF NOT EXISTS idx_offline_results_room ON offline_results (roomLocalId, runLocalId);
`;

/** A table's columns with their types, read from the lines of its `CREATE TABLE IF NOT EXISTS`. */
function colunasDe(criar: string): [tabela: string, coluna: string, tipo: string][] {
  const [cabeca = '', ...linhas] = criar.split('\n  ');
  const tabela = cabeca.split(' ')[5] ?? '';
  return linhas
    .filter((linha) => !linha.startsWith('PRIMARY KEY'))
    .map((linha) => {
      const fim = linha.indexOf(' ');
      return [tabela, linha.slice(0, fim), linha.slice(fim + 1).replace(/(,|\n\))$/, '')];
    });
}

/** The columns that every file has in the end: an older file gets those that it lacks. */
const COLUNAS = [
  ...TABELAS.split(';').flatMap(colunasDe),
  ['resultados', 'assignment_id', 'TEXT'],
  ['atletas', 'user_id', 'INTEGER'],
] as const;

/** The phone's own note about each row that it sends: nobody else has it, so nothing needs to be fetched for it. */
const NOTA = 'mudadas';

/** Without the watermark the next pull brings every row again. It goes on saying since when to ask for deletions. */
const PEDIR_TUDO = "UPDATE OR REPLACE settings SET key = 'pullAnterior' WHERE key = 'lastPull' AND value <> ''";

/** What else the rows of a table need once one of its columns was added. */
const DEPOIS_DE_CRESCER: Readonly<Record<string, string>> = {
  resultados: "UPDATE resultados SET targetMode = 'sequencial' WHERE sequencial = 1 AND targetMode = 'temporizado'",
  assignment_outbox: `UPDATE assignment_outbox SET nome = (SELECT nome FROM atletas WHERE id = atleta_id)
    WHERE syncedAt IS NULL AND nome IS NULL`,
  // Older versions added this column right after one of a synced table. A phone whose app was ended between the two has
  // kept its watermark, and so never fetched what belongs in that one.
  teams_outbox: PEDIR_TUDO,
};

const FILA_DE_EQUIPAS = 'team_assignment_outbox';
/** An interrupted older migration may have left the only copy of the queue under this name. */
const FILA_POR_ACABAR = 'team_assignment_outbox_new';

async function lerColunas(db: Db): Promise<Map<string, Set<string>>> {
  const tabelas = await db.all<{ tabela: string; colunas: string }>(
    `SELECT m.name AS tabela, group_concat(c.name) AS colunas
     FROM sqlite_master m, pragma_table_info(m.name) c WHERE m.type = 'table' GROUP BY m.name`,
  );
  return new Map(tabelas.map(({ tabela, colunas }) => [tabela, new Set(colunas.split(','))]));
}

/**
 * An older queue of team assignments holds the number of the server's team; now a reference may be local too. Tells
 * whether there was one.
 */
async function refazerFilaDeEquipas(tx: Db, colunas: Map<string, Set<string>>): Promise<boolean> {
  const juntar = async (origem: string, equipa: string) => {
    await tx.exec(`
      INSERT OR IGNORE INTO ${FILA_DE_EQUIPAS} (id, team_ref, session_id, title, scheduled_for, createdAt, syncedAt)
        SELECT id, ${equipa}, session_id, title, scheduled_for, createdAt, syncedAt FROM ${origem};
      DROP TABLE ${origem};
    `);
  };
  const antiga = !colunas.get(FILA_DE_EQUIPAS)?.has('team_ref');
  if (antiga) {
    await tx.exec(`ALTER TABLE ${FILA_DE_EQUIPAS} RENAME TO fila_antiga; ${TABELAS}`);
    await juntar('fila_antiga', 'CAST(team_id AS TEXT)');
  }
  if (colunas.has(FILA_POR_ACABAR)) await juntar(FILA_POR_ACABAR, 'team_ref');
  return antiga;
}

/**
 * Creates what is missing and brings an older file up to date, all of it or nothing. The columns themselves tell
 * which steps have run; there is no version number.
 */
export async function prepararEsquema(db: Db): Promise<void> {
  await db.transaction(async (tx) => {
    await tx.exec(TABELAS);
    let colunas = await lerColunas(tx);
    if (await refazerFilaDeEquipas(tx, colunas)) colunas = await lerColunas(tx);
    const cresceram = new Set<string>();
    for (const [tabela, coluna, tipo] of COLUNAS) {
      if (colunas.get(tabela)?.has(coluna)) continue;
      await tx.exec(`ALTER TABLE ${tabela} ADD COLUMN ${coluna} ${tipo}`);
      if (coluna !== NOTA) cresceram.add(tabela);
    }
    for (const tabela of cresceram) await tx.exec(DEPOIS_DE_CRESCER[tabela] ?? '');
    // A synced table has a new column: the phone lacks what others wrote there before its update.
    if (Object.values(TABELA_DA_LISTA).some((tabela) => cresceram.has(tabela))) await tx.exec(PEDIR_TUDO);
    await tx.exec(INDICES);
  });
}

/**
 * Notes on this connection, not in the file, which rows a local edit left to be sent. So a sync run can tell an edit
 * made while its request was under way, also one within the same millisecond.
 */
export async function vigiarEdicoes(db: Db): Promise<void> {
  const gatilhos = Object.values(TABELA_DA_LISTA).flatMap((tabela) =>
    ['INSERT', 'UPDATE'].map(
      (acao) => `CREATE TEMP TRIGGER ${tabela}_${acao} AFTER ${acao} ON main.${tabela} WHEN NEW.syncedAt IS NULL
        BEGIN INSERT INTO edicoes (tabela, id) VALUES ('${tabela}', NEW.id); END;`,
    ),
  );
  await db.exec(`
    CREATE TEMP TABLE edicoes (vez INTEGER PRIMARY KEY AUTOINCREMENT, tabela TEXT NOT NULL, id TEXT NOT NULL);
    ${gatilhos.join('\n')}
  `);
}
