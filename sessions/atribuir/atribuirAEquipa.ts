import { ApiError, apiAssignTeam, sessaoMorta } from '@/data/api';
import {
  enfileirarAtribuicaoEquipa,
  getSessionPlan,
  opsEquipaPorEnviar,
  planoPorEnviar,
  refsDaEquipa,
  resolverServerTeamId,
  uuid,
} from '@/data/store';
import { markDirty, runSync, syncNow } from '@/data/sync';
import { t } from '@/shell/traducao';

const ESPERA_PELO_PLANO_MS = 10_000;

export interface Treino {
  sessionId: string;
  title: string;
  scheduledFor: string;
}

export type Desfecho =
  | ({ tipo: 'atribuido' } & Awaited<ReturnType<typeof apiAssignTeam>>)
  /** Queued: it goes when there is network, or after signing in again. */
  | { tipo: 'emFila' | 'aposEntrar' };

async function equipaPorEnviar(teamRef: string): Promise<boolean> {
  const refs = await refsDaEquipa(teamRef);
  return (await opsEquipaPorEnviar()).some((op) => refs.includes(op.teamRef));
}

/** A whole run, so that members who were added without network are in the team too. */
async function levarPlano(
  token: string,
  planId: string,
  teamRef: string,
): Promise<'noServidor' | 'emFila' | 'aposEntrar'> {
  let limite: ReturnType<typeof setTimeout> | undefined;
  const demorou = new Promise<never>((_, desistir) => {
    limite = setTimeout(desistir, ESPERA_PELO_PLANO_MS);
  });
  try {
    await Promise.race([runSync(token), demorou]);
    return (await planoPorEnviar(planId)) || (await equipaPorEnviar(teamRef)) ? 'emFila' : 'noServidor';
  } catch (erro) {
    return sessaoMorta(erro) ? 'aposEntrar' : 'emFila';
  } finally {
    clearTimeout(limite);
  }
}

/**
 * Gives a team the plan that has just been saved: at once where that can be done, else through the queue. The server
 * copies the plan's items, so the plan goes first. Fails when the server refuses.
 */
export async function atribuirAEquipa(token: string, teamRef: string, treino: Treino): Promise<Desfecho> {
  // One id for the request and the queue: a request whose reply got lost is not applied twice.
  const id = uuid();
  const enfileirar = () => enfileirarAtribuicaoEquipa({ id, teamRef, ...treino });
  const teamId = await resolverServerTeamId(teamRef);
  const plano = teamId === null ? 'emFila' : await levarPlano(token, treino.sessionId, teamRef);
  // The run may have brought the news that another phone removed it.
  if (!(await getSessionPlan(treino.sessionId))) throw new Error(t('sessaoPlano.naoExiste'));
  if (teamId === null || plano !== 'noServidor') {
    await enfileirar();
    syncNow();
    return { tipo: plano === 'aposEntrar' ? plano : 'emFila' };
  }

  const { title, sessionId: session_id, scheduledFor: scheduled_for } = treino;
  try {
    return {
      ...(await apiAssignTeam(token, teamId, { title, session_id, scheduled_for, client_op_id: id })),
      tipo: 'atribuido',
    };
  } catch (erro) {
    if (erro instanceof ApiError && erro.status !== undefined) throw erro;
    await enfileirar();
    markDirty();
    return { tipo: sessaoMorta(erro) ? 'aposEntrar' : 'emFila' };
  }
}
