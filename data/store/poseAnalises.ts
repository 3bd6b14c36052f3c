import { markDirty } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { DecisaoSobreObservacao, PoseAnalise } from '@/data/tipos';
import { getDb } from './base';
import { type LinhaDePoseAnalise, lerPoseAnalise } from './formas';
import { nowIso, uuid } from './ids';
import { inserir, inserirTodas } from './linhas';

const POR_ACABAR = "status IN ('pendente', 'a_processar')";

interface Trabalho {
  jobId: string;
  pollUrl: string | null;
  readToken: string;
}

export async function createPoseAnalise({
  atletaId,
  atletaNome,
  vista,
  status,
  metricas = {},
  jobId = null,
  pollUrl = null,
  readToken = null,
}: Pick<PoseAnalise, 'atletaId' | 'atletaNome' | 'vista' | 'status'> &
  Partial<Pick<PoseAnalise, 'metricas'> & { [C in keyof Trabalho]: string | null }>): Promise<PoseAnalise> {
  const analise: PoseAnalise = {
    id: uuid(),
    atletaId,
    atletaNome,
    instanceItemId: null,
    vista,
    avaliacao: null,
    faltas: '',
    metricas,
    status,
    createdAt: nowIso(),
    syncedAt: null,
  };
  const texto = JSON.stringify(metricas);
  await inserir(await getDb(), 'pose_analyses', { ...analise, metricas: texto, jobId, pollUrl, readToken });
  return analise;
}

/** Newest first. */
export async function listPoseAnalises(): Promise<PoseAnalise[]> {
  const linhas = await (await getDb()).all<LinhaDePoseAnalise>(
    'SELECT * FROM pose_analyses ORDER BY createdAt DESC, rowid DESC',
  );
  return linhas.map(lerPoseAnalise);
}

/** The analyses that the service still works on, with what it takes to ask for them. */
export async function getAnalisesPendentes(): Promise<(Trabalho & Pick<PoseAnalise, 'id' | 'atletaId'>)[]> {
  return (await getDb()).all(
    `SELECT id, jobId, pollUrl, readToken, atletaId FROM pose_analyses
     WHERE ${POR_ACABAR} AND coalesce(jobId, '') <> '' AND coalesce(readToken, '') <> ''`,
  );
}

/**
 * A finished analysis takes its metrics and becomes a record to send; any other answer changes only the status. False
 * when the analysis has ended or left the phone meanwhile: a late answer changes nothing.
 */
export async function aplicarResultadoAnalise(
  id: string,
  status: PoseAnalise['status'],
  metricas: PoseAnalise['metricas'] = {},
): Promise<boolean> {
  const pronta = status === 'pronta';
  const doResultado = pronta ? ', metricas = ?, pollUrl = NULL, readToken = NULL, syncedAt = NULL' : '';
  const { changes } = await (await getDb()).run(
    `UPDATE pose_analyses SET status = ?${doResultado} WHERE id = ? AND ${POR_ACABAR}`,
    pronta ? [status, JSON.stringify(metricas), id] : [status, id],
  );
  if (pronta && changes) markDirty();
  return changes > 0;
}

export type Decisao = DecisaoSobreObservacao;
export interface DecisaoObs {
  id: string;
  analiseId: string;
  faltaId: string;
  atletaId: string | null;
  decisao: Decisao;
  createdAt: string;
  /** 1 until the server has taken it, or refused it for good. */
  porEnviar: number;
}

export const chaveDaDecisao = (analiseId: string, faltaId: string) => `${analiseId}:${faltaId}`;

/** Adds to the log of decisions. It only grows; the one stored last counts, whatever the times say. */
export async function decidirObs(
  analiseId: string,
  faltaId: string,
  atletaId: string | null,
  decisao: Decisao,
): Promise<void> {
  await inserir(await getDb(), 'pose_obs_decisoes', {
    id: uuid(),
    analiseId,
    faltaId,
    atletaId,
    decisao,
    createdAt: nowIso(),
    porEnviar: 1,
  });
}

/** In the order in which they were made. */
export async function decisoesPorEnviar(db?: Db): Promise<DecisaoObs[]> {
  return (db ?? (await getDb())).all('SELECT * FROM pose_obs_decisoes WHERE porEnviar ORDER BY rowid');
}

export async function marcarDecisaoEnviada(id: string, db: Db): Promise<void> {
  await db.run('UPDATE pose_obs_decisoes SET porEnviar = 0 WHERE id = ?', [id]);
}

/**
 * Adds to the log what the server knows otherwise, so that the log alone says what holds, also without a network. A
 * decision that is still to be sent stays.
 */
export async function receberDecisoes(
  doServidor: readonly Pick<DecisaoObs, 'analiseId' | 'faltaId' | 'decisao'>[],
  tx: Db,
): Promise<void> {
  const atuais = new Map((await decisoesAtuais(tx)).map((d) => [chaveDaDecisao(d.analiseId, d.faltaId), d]));
  const analises = await tx.all<Pick<PoseAnalise, 'id' | 'atletaId'>>('SELECT id, atletaId FROM pose_analyses');
  const atletas = new Map(analises.map(({ id, atletaId }) => [id, atletaId]));
  // A service may list every decision ever made: the last on each observation holds.
  const ultimas = new Map(doServidor.map((d) => [chaveDaDecisao(d.analiseId, d.faltaId), d]));
  const novas = [...ultimas.values()].flatMap(({ analiseId, faltaId, decisao }) => {
    const atual = atuais.get(chaveDaDecisao(analiseId, faltaId));
    if (atual?.porEnviar || atual?.decisao === decisao) return [];
    return { id: uuid(), analiseId, faltaId, atletaId: atletas.get(analiseId) ?? null, decisao, createdAt: nowIso() };
  });
  await inserirTodas(tx, 'pose_obs_decisoes', novas, '');
}

async function decisoesAtuais(db?: Db): Promise<DecisaoObs[]> {
  return (db ?? (await getDb())).all(
    `SELECT * FROM pose_obs_decisoes
     WHERE rowid IN (SELECT max(rowid) FROM pose_obs_decisoes GROUP BY analiseId, faltaId) ORDER BY rowid`,
  );
}

/** The current decision on each observation, under "analysis:observation". */
export async function getDecisoesObs(): Promise<Record<string, Decisao>> {
  return Object.fromEntries((await decisoesAtuais()).map((d) => [chaveDaDecisao(d.analiseId, d.faltaId), d.decisao]));
}

export async function getDescartadasObs(): Promise<Pick<DecisaoObs, 'analiseId' | 'faltaId' | 'atletaId'>[]> {
  return (await decisoesAtuais())
    .filter((d) => d.decisao === 'descartada')
    .map(({ analiseId, faltaId, atletaId }) => ({ analiseId, faltaId, atletaId }));
}

export async function agregarDecisoesPorFalta(): Promise<Record<string, { aceites: number; descartes: number }>> {
  const porFalta: Record<string, { aceites: number; descartes: number }> = {};
  for (const { faltaId, decisao } of await decisoesAtuais()) {
    porFalta[faltaId] ??= { aceites: 0, descartes: 0 };
    if (decisao === 'aceite') porFalta[faltaId].aceites += 1;
    if (decisao === 'descartada') porFalta[faltaId].descartes += 1;
  }
  return porFalta;
}
