import { semLigacao } from '@/data/api/cliente';
import { apiCatalogoAlteracoes } from '@/data/api/exercicios';
import { apiPull } from '@/data/api/sync';
import type { Db } from '@/data/db';
import {
  aplicarAlteracoesDoCatalogo,
  applyServerAtletas,
  applyServerDeletions,
  applyServerExercicios,
  applyServerMeasurements,
  applyServerMesociclos,
  applyServerPoseAnalises,
  applyServerResultados,
  applyServerSessionInstanceItems,
  applyServerSessionInstances,
  applyServerSessionPlanItems,
  applyServerSessionPlans,
  atletasSoLeitura,
  ensureGlobalLibrary,
  faltamExercicios,
  getSetting,
  guardarDoPull,
  levarClipes,
  setSetting,
  tirarPorEnviar,
} from '@/data/store';
import { type ListaDoSync, type RespostaDoPull, TABELA_DA_LISTA } from '@/data/tipos';
import type { Corrida } from './corrida';

const LISTAS = Object.keys(TABELA_DA_LISTA) as ListaDoSync[];

/** Up to when this phone has heard of deletions: a service may tell none with a full pull. */
const ATE_ONDE = 'pullAnterior';

interface Recebido {
  /** How many rows came. */
  pulled: number;
  /** Whether anything changed here: a deletion is no row, and a first pull ends a wait even when it is empty. */
  mudou: boolean;
  /** Whether there are rows that had to wait for this pull before they may be sent. */
  haMais: boolean;
}

/** Fetches what changed on the server since the last pull and writes it. */
export async function receber({ token, db, gravar }: Corrida): Promise<Recebido> {
  const desde = await getSetting('lastPull', db);
  const pull = await apiPull(token, desde);
  if (!pull.serverTime) throw semLigacao();
  const antes = desde ? null : await getSetting(ATE_ONDE, db);
  if (antes) {
    // What came whole is there, also when it was gone for a while, like an athlete who was linked anew.
    const ha = new Set(LISTAS.flatMap((lista) => (pull[lista] ?? []).map(({ id }) => id)));
    const { deletions = [] } = await apiPull(token, antes);
    pull.deletions = [...deletions.filter(({ id }) => !ha.has(id)), ...(pull.deletions ?? [])];
  }
  const soLia = [...(await atletasSoLeitura(db))];
  const outrosDireitos = soLia.join() !== (pull.soLeitura ?? []).join();
  const haMais = await gravar((tx) => escrever(tx, pull));
  const pulled = LISTAS.reduce((total, lista) => total + (pull[lista]?.length ?? 0), 0);
  return { pulled, mudou: !desde || outrosDireitos || pulled > 0 || !!pull.deletions?.length, haMais };
}

/** Tells whether the built-in exercises changed. Without an answer they stay as they are, and the next run asks again. */
export async function receberCatalogo({ token, db, gravar }: Corrida): Promise<boolean> {
  const { alteracoes } = await apiCatalogoAlteracoes(token);
  return aplicarAlteracoesDoCatalogo(alteracoes ?? [], { first: db.first, transaction: gravar });
}

/**
 * Tells whether exercises of the shared library came. They are fetched for a plan that was made on another phone, which
 * had them.
 */
export const receberBiblioteca = async ({ db }: Corrida): Promise<boolean> =>
  (await faltamExercicios(db)) && (await ensureGlobalLibrary()) > 0;

/** All of it or nothing; the watermark moves on only when nothing had to be left out. */
async function escrever(tx: Db, recebido: RespostaDoPull): Promise<boolean> {
  const { pull, largou } = await tirarPorEnviar(recebido, tx);
  const { serverTime, deletions = [] } = pull;
  await applyServerAtletas(pull.atletas ?? [], serverTime, tx);
  await applyServerResultados(pull.resultados ?? [], serverTime, tx);
  await applyServerExercicios(pull.exercicios ?? [], serverTime, tx);
  await applyServerMesociclos(pull.mesociclos ?? [], serverTime, tx);
  await applyServerSessionPlans(pull.sessionPlans ?? [], serverTime, tx);
  await applyServerSessionPlanItems(pull.sessionPlanItems ?? [], serverTime, tx);
  await applyServerSessionInstances(pull.sessionInstances ?? [], serverTime, tx);
  await applyServerSessionInstanceItems(pull.sessionInstanceItems ?? [], serverTime, tx);
  await applyServerPoseAnalises(pull.poseAnalises ?? [], serverTime, tx);
  await applyServerMeasurements(pull.measurements ?? [], serverTime, tx);
  await levarClipes(tx, pull.fundidos ?? {});
  await applyServerDeletions(deletions, tx);
  if (!largou) await setSetting('lastPull', serverTime, tx);
  return guardarDoPull(pull, tx);
}

/** Makes the next pull a full one. */
export async function resetSyncState(db?: Db): Promise<void> {
  const ate = await getSetting('lastPull', db);
  if (ate) await setSetting(ATE_ONDE, ate, db);
  await setSetting('lastPull', '', db);
}
