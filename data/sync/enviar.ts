import { jaNaoExiste, semLigacao } from '@/data/api/cliente';
import { apiPush, apiSyncDelete, type Envio } from '@/data/api/sync';
import { clearDeletion, getSetting, getUnsynced, listDeletions, markSynced, setSetting, uuid } from '@/data/store';
import type { RespostaDoPush } from '@/data/tipos';
import type { Corrida } from './corrida';
import { atletasPorDecidir, semOsPorDecidir } from './porDecidir';

/** True while the server holds the data back until a guardian consents. */
export const pendingFromPush = (resposta: Pick<RespostaDoPush, 'pending'>): boolean => resposta.pending === true;

const ENVIO = 'envio';

const proximoEnvio = ({ gravar }: Corrida): Promise<Envio> =>
  gravar(async (tx) => {
    const guardado = await getSetting(ENVIO, tx);
    const anterior: Envio = guardado ? JSON.parse(guardado) : { de: uuid(), ordem: 0, respondida: 0 };
    const envio = { ...anterior, ordem: anterior.ordem + 1 };
    await setSetting(ENVIO, JSON.stringify(envio), tx);
    return envio;
  });

/** Sends every unsent row in one request and marks what the server has kept. Gives the number of rows. */
export async function enviarLinhas(corrida: Corrida): Promise<number> {
  const porDecidir = await atletasPorDecidir(corrida);
  const porEnviar = await getUnsynced(corrida.db);
  const listas = semOsPorDecidir(porEnviar.listas, porDecidir);
  const envio = await proximoEnvio(corrida);
  const resposta = await apiPush(corrida.token, { ...listas, envio });
  if (!resposta.serverTime) throw semLigacao();
  await corrida.gravar(async (tx) => {
    if (!resposta.pending) await markSynced({ ...porEnviar, listas }, resposta.serverTime, tx);
    await setSetting(ENVIO, JSON.stringify({ ...envio, respondida: envio.ordem }), tx);
    await setSetting('syncPending', pendingFromPush(resposta) ? '1' : '0', tx);
  });
  return Object.values(listas).reduce((total, linhas) => total + linhas.length, 0);
}

/** Tells the server what was deleted here. What it doesn't know is as good as deleted; other failures wait. */
export async function enviarLapides({ token, db, confirmar, gravar }: Corrida): Promise<void> {
  for (const { collection, id } of await listDeletions(db)) {
    confirmar();
    const apagada = await apiSyncDelete(token, collection, id).then(() => true, jaNaoExiste);
    if (apagada) await gravar((tx) => clearDeletion(collection, id, tx));
  }
}
