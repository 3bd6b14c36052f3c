import { apiGuardarSnapshot } from '@/data/api/analises';
import { getAuth } from '@/data/api/auth';
import { aplicarResultadoAnalise, getAnalisesPendentes } from '@/data/store';
import { consultarJob } from './consultarJob';

type Pendente = Awaited<ReturnType<typeof getAnalisesPendentes>>[number];

/** True when the analysis has ended, well or badly. */
async function consultar({ id, atletaId, jobId, pollUrl, readToken }: Pendente): Promise<boolean> {
  if (!pollUrl) return false;
  const { estado, metricas } = await consultarJob(pollUrl, readToken, jobId);
  const mudou = await aplicarResultadoAnalise(id, estado === 'pendente' ? 'a_processar' : estado, metricas);
  if (!mudou || estado !== 'pronta') return mudou && estado === 'falhou';
  const auth = await getAuth();
  // The still may fail to be kept: an analysis stands without it.
  if (auth && atletaId)
    await apiGuardarSnapshot(auth.token, { analiseId: id, atletaId, jobId, readToken }).catch(() => {});
  return true;
}

async function consultarTodas(): Promise<boolean> {
  let acabou = false;
  for (const pendente of await getAnalisesPendentes()) {
    // An analysis that gets no answer stays as it is, for the next poll.
    if (await consultar(pendente).catch(() => false)) acabou = true;
  }
  return acabou;
}

let emCurso: Promise<boolean> | null = null;

/**
 * Asks for every unfinished analysis in turn and stores the answers; true when one of them ended. There is one poll at
 * a time: a call while one runs joins it.
 */
export function consultarPendentes(): Promise<boolean> {
  emCurso ??= consultarTodas().finally(() => {
    emCurso = null;
  });
  return emCurso;
}
