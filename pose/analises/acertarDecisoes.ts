import { apiMinhasDecisoes, apiPushDecisao } from '@/data/api/analises';
import { getAuth } from '@/data/api/auth';
import { recusouDeVez } from '@/data/api/cliente';
import { criarTurno } from '@/data/criarTurno';
import { decisoesPorEnviar, marcarDecisaoEnviada, receberDecisoes } from '@/data/store';
import { comecarCorrida } from '@/data/sync/corrida';

async function trocar(): Promise<void> {
  const auth = await getAuth();
  if (!auth) return;
  const { token, db, gravar } = await comecarCorrida(auth.token);
  for (const { id, analiseId, faltaId, atletaId, decisao } of await decisoesPorEnviar(db)) {
    // A decision that has to be tried again holds up the later ones: sent after them, it would undo them.
    await apiPushDecisao(token, { analiseId, faltaId, atletaId, decisao }).catch((erro) => {
      if (!recusouDeVez(erro)) throw erro;
    });
    await gravar((tx) => marcarDecisaoEnviada(id, tx));
  }
  const { decisoes } = await apiMinhasDecisoes(token);
  await gravar((tx) => receberDecisoes(decisoes, tx));
}

const naVez = criarTurno();
let seguinte: Promise<void> | null = null;

/**
 * Sends the decisions that wait, then takes in those made on other phones. One exchange at a time, or a list that was
 * asked for earlier could undo a decision sent since. Never rejects: what failed waits for the next call.
 */
export function acertarDecisoes(): Promise<void> {
  seguinte ??= naVez(() => {
    seguinte = null;
    return trocar();
  }).catch(() => {});
  return seguinte;
}
