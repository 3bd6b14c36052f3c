import type { Db, Valor } from '@/data/db';
import { uuid } from './ids';
import { EM_LISTA, inserirTodas, type Linha } from './linhas';

/** The column that names a row, for every table of the phone, in the order in which they are handed over. */
export const CHAVE = {
  atletas: 'id',
  resultados: 'id',
  athlete_measurements: 'id',
  exercicios: 'id',
  mesociclos: 'id',
  session_plans: 'id',
  session_plan_items: 'id',
  session_instances: 'id',
  session_instance_items: 'id',
  pose_analyses: 'id',
  pose_obs_decisoes: 'id',
  deletions: 'id',
  proactive_local: 'id',
  assignment_outbox: 'id',
  team_assignment_outbox: 'id',
  assignment_ops_outbox: 'id',
  assignments_cache: 'key',
  api_cache: 'key',
  teams_outbox: 'local_id',
  team_ops_outbox: 'id',
  offline_rooms: 'id',
  offline_runs: 'id',
  offline_results: 'id',
  settings: 'key',
} as const;
type Tabela = keyof typeof CHAVE;

/** Rows on their way from one store file to another. */
export type Remessa = Partial<Record<Tabela, Linha[]>>;
/** The names of rows that a file must drop. */
export type Chaves = Partial<Record<Tabela, string[]>>;
type Escolha = [tabela: Tabela, condicao: string, ...valores: Valor[]];

/** The phone's own settings: they stay as they are, whoever is signed in. */
const DO_TELEFONE = [
  'themePref',
  'langPref',
  'deviceId',
  'push_token',
  'ultimoAvisoAberto',
  'som',
  'trackPoint',
  'darkZones',
  'assistenteEnquadramento',
];

/** What a file knows of itself and of its account's server. */
const DO_FICHEIRO = [
  'ficheiros',
  'envio',
  'lastPull',
  'pullAnterior',
  'ordemDoPush',
  'syncPending',
  'pull_so_leitura',
  'pull_niveis',
  'catalogoAlteracoes',
  'globalLibrarySyncedAt',
  'repairSessionPlanCreatedByV1',
];

async function reunir(db: Db, escolhas: readonly Escolha[]): Promise<Remessa> {
  const remessa: Remessa = {};
  for (const [tabela, condicao, ...valores] of escolhas) {
    const linhas = await db.all<Linha>(`SELECT * FROM ${tabela} WHERE ${condicao} ORDER BY rowid`, valores);
    if (linhas.length) remessa[tabela] = linhas;
  }
  return remessa;
}

export const chavesDe = (remessa: Remessa): Chaves =>
  Object.fromEntries(
    Object.entries(remessa).map(([tabela, linhas]) => [
      tabela,
      linhas.map((linha) => String(linha[CHAVE[tabela as Tabela]])),
    ]),
  );

/** When the account signed out, and the athletes and unsent teams that the file held then. */
export interface Saida {
  em: string;
  atletas: string[];
  /** Missing from what an earlier version noted. */
  equipas?: string[];
}

export async function marcarSaida(db: Db, em: string): Promise<Saida> {
  const atletas = await db.all<{ id: string }>('SELECT id FROM atletas');
  const equipas = await db.all<{ id: string }>('SELECT local_id AS id FROM teams_outbox WHERE syncedAt IS NULL');
  return { em, atletas: atletas.map((a) => a.id), equipas: equipas.map((e) => e.id) };
}

/** The athletes typed after a sign-out, never synchronised, with all that belongs to them; and the teams made since. */
export async function reunirDepoisDaSaida(db: Db, { em, atletas, equipas }: Saida): Promise<Remessa> {
  const novos = await db.all<{ id: string }>(
    `SELECT id FROM atletas WHERE syncedAt IS NULL AND user_id IS NULL AND id NOT ${EM_LISTA}`,
    [JSON.stringify(atletas)],
  );
  const ids = JSON.stringify(novos.map((a) => a.id));
  // An older plan or session that was only turned to a new athlete stays with its account.
  const paraEles = `targetType = 'athlete' AND createdAt >= ? AND targetRef ${EM_LISTA}`;
  const salasDeles = `SELECT roomLocalId FROM offline_runs GROUP BY roomLocalId HAVING min(atletaId ${EM_LISTA})`;
  // New teams are told by their ids and not by time: the phone's clock may have been set back before the sign-out.
  const equipasNovas: Escolha = equipas
    ? ['teams_outbox', `local_id NOT ${EM_LISTA} AND syncedAt IS NULL AND deleted = 0`, JSON.stringify(equipas)]
    : ['teams_outbox', 'createdAt > ? AND syncedAt IS NULL AND deleted = 0', em];
  const remessa = await reunir(db, [
    ['atletas', `id ${EM_LISTA}`, ids],
    ['resultados', `atletaId ${EM_LISTA}`, ids],
    ['athlete_measurements', `atleta_id ${EM_LISTA}`, ids],
    ['session_plans', paraEles, em, ids],
    ['session_plan_items', `planId IN (SELECT id FROM session_plans WHERE ${paraEles})`, em, ids],
    ['session_instances', paraEles, em, ids],
    ['session_instance_items', `instanceId IN (SELECT id FROM session_instances WHERE ${paraEles})`, em, ids],
    ['pose_analyses', `atletaId ${EM_LISTA}`, ids],
    ['pose_obs_decisoes', `analiseId IN (SELECT id FROM pose_analyses WHERE atletaId ${EM_LISTA})`, ids],
    ['proactive_local', `atleta_id ${EM_LISTA}`, ids],
    ['assignment_outbox', `atleta_id ${EM_LISTA}`, ids],
    equipasNovas,
    ['offline_rooms', `id IN (${salasDeles})`, ids],
    ['offline_runs', `roomLocalId IN (${salasDeles})`, ids],
    ['offline_results', `roomLocalId IN (${salasDeles})`, ids],
    ['settings', `key = 'currentAtletaId' AND value ${EM_LISTA}`, ids],
  ]);
  // An assignment armed before the sign-out is the former account's.
  for (const resultado of remessa.resultados ?? []) resultado.assignment_id = null;
  return remessa;
}

/**
 * Everything that was made in a file without account. The built-in exercises and plans stay behind, since every file
 * has its own; a built-in plan that was edited comes along as a plan of its own.
 */
export async function reunirTudo(db: Db): Promise<Remessa> {
  const planos = `id NOT LIKE 'sp-%' OR syncedAt IS NULL
    OR id IN (SELECT planId FROM session_plan_items WHERE syncedAt IS NULL)`;
  const proprias: Partial<Record<Tabela, string>> = {
    exercicios: "origem = 'custom'",
    session_plans: planos,
    session_plan_items: `planId IN (SELECT id FROM session_plans WHERE ${planos})`,
    deletions: "id NOT LIKE 'sp-%' AND id NOT LIKE 'spi-%'",
  };
  const remessa = await reunir(db, [
    ...(Object.keys(CHAVE) as Tabela[])
      .filter((tabela) => tabela !== 'settings')
      .map((tabela): Escolha => [tabela, proprias[tabela] ?? 'true']),
    [
      'settings',
      `key NOT ${EM_LISTA} AND key NOT LIKE 'seed%' AND value <> ''`,
      JSON.stringify([...DO_TELEFONE, ...DO_FICHEIRO]),
    ],
  ]);
  return comIdsProprios(remessa);
}

function comIdsProprios(remessa: Remessa): Remessa {
  const planos = [...(remessa.session_plans ?? []), ...(remessa.session_plan_items ?? [])];
  const deBase = planos.filter((linha) => /^spi?-/.test(String(linha.id)));
  if (!deBase.length) return remessa;
  for (const linha of deBase) linha.syncedAt = null;
  const novos = new Map(deBase.map(({ id }) => [JSON.stringify(id), JSON.stringify(uuid())]));
  const texto = JSON.stringify(remessa).replace(/"spi?-[^"\\]*"/g, (id) => novos.get(id) ?? id);
  return JSON.parse(texto) as Remessa;
}

/** Leaves out what the file that receives has already, so that an undone change can tell which rows to drop. */
export async function soOQueFalta(destino: Db, remessa: Remessa): Promise<Remessa> {
  const falta: Remessa = {};
  for (const [tabela, chaves] of Object.entries(chavesDe(remessa)) as [Tabela, string[]][]) {
    const chave = CHAVE[tabela];
    const tem = await destino.all<{ chave: string }>(
      `SELECT ${chave} AS chave FROM ${tabela} WHERE ${chave} ${EM_LISTA}`,
      [JSON.stringify(chaves)],
    );
    const tidas = new Set(tem.map((linha) => linha.chave));
    falta[tabela] = (remessa[tabela] ?? []).filter((_, i) => !tidas.has(chaves[i] ?? ''));
  }
  return falta;
}

/** A later version may have added columns to the file from which the rows come: an older one writes what it knows. */
export async function entregar(tx: Db, remessa: Remessa): Promise<void> {
  for (const [tabela, linhas] of Object.entries(remessa)) {
    const colunas = (await tx.all<{ name: string }>(`SELECT name FROM pragma_table_info('${tabela}')`)).map(
      ({ name }) => name,
    );
    const conhecidas = linhas.map((linha) =>
      Object.fromEntries(Object.entries(linha).filter(([coluna]) => colunas.includes(coluna))),
    );
    await inserirTodas(tx, tabela, conhecidas, 'ON CONFLICT DO NOTHING');
  }
}

export async function largar(db: Db, chaves: Chaves): Promise<void> {
  await db.transaction(async (tx) => {
    for (const [tabela, lista] of Object.entries(chaves)) {
      await tx.run(`DELETE FROM ${tabela} WHERE ${CHAVE[tabela as Tabela]} ${EM_LISTA}`, [JSON.stringify(lista)]);
    }
  });
}

export async function levarDefinicoesDoTelefone(origem: Db, tx: Db): Promise<void> {
  const chaves = JSON.stringify(DO_TELEFONE);
  const linhas = await origem.all<Linha>(`SELECT * FROM settings WHERE key ${EM_LISTA}`, [chaves]);
  await tx.run(`DELETE FROM settings WHERE key ${EM_LISTA}`, [chaves]);
  await inserirTodas(tx, 'settings', linhas, '');
}
