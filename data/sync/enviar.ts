import { apiCoachLinks, apiRevokeLink } from '@/data/api/atletas';
import { jaNaoExiste, recusouDeVez, semLigacao } from '@/data/api/cliente';
import { apiPush, apiSyncDelete, type Envio } from '@/data/api/sync';
import {
  clearDeletion,
  eraDeUmaConta,
  getSetting,
  getUnsynced,
  markSynced,
  notarBlocosRecusados,
  type PorEnviar,
  setSetting,
  uuid,
} from '@/data/store';
import type { Apagado, ListasDoSync, RespostaDoPush } from '@/data/tipos';
import type { Corrida } from './corrida';
import { licencaDeEnvio } from './licenca';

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

/**
 * Sends these rows in one request and marks them, unless the server holds them back. Tells whether the server took
 * them.
 */
async function empurrar(corrida: Corrida, porEnviar: PorEnviar): Promise<boolean> {
  const envio = await proximoEnvio(corrida);
  const resposta = await apiPush(corrida.token, { ...porEnviar.listas, envio, mudancas: porEnviar.mudancas });
  if (!resposta.serverTime) throw semLigacao();
  await corrida.gravar(async (tx) => {
    if (!resposta.pending) await markSynced(porEnviar, resposta.serverTime, tx);
    await setSetting(ENVIO, JSON.stringify({ ...envio, respondida: envio.ordem }), tx);
    await setSetting('syncPending', pendingFromPush(resposta) ? '1' : '0', tx);
    if (resposta.datasRecusadas?.length) await notarBlocosRecusados(resposta.datasRecusadas, tx);
  });
  if (resposta.datasRecusadas?.length) corrida.recusou = true;
  if (!resposta.pending && quantas(porEnviar.listas)) corrida.enviou = true;
  return !resposta.pending;
}

const quantas = (listas: ListasDoSync) => Object.values(listas).reduce((total, linhas) => total + linhas.length, 0);

/** Of all that waits to be sent, the athlete's own profile alone. */
function soOPerfil({ listas, mudancas, ateEdicao }: PorEnviar, userId: number): PorEnviar {
  const atletas = listas.atletas.filter((atleta) => atleta.user_id === userId);
  const vazias = Object.fromEntries(Object.keys(listas).map((lista) => [lista, []])) as unknown as ListasDoSync;
  return {
    listas: { ...vazias, atletas },
    mudancas: Object.fromEntries(Object.entries(mudancas).filter(([id]) => atletas.some((atleta) => atleta.id === id))),
    ateEdicao,
  };
}

/** Sends every unsent row. Gives their number, or null while the athlete's data must stay on the phone. */
export async function enviarLinhas(corrida: Corrida): Promise<number | null> {
  const licenca = await licencaDeEnvio(corrida);
  if (licenca === 'nada') return null;
  const porEnviar = await getUnsynced(corrida.db);
  const total = quantas(porEnviar.listas);
  if (licenca === 'perguntar') {
    const perfil = soOPerfil(porEnviar, corrida.user.id);
    if (!(await empurrar(corrida, perfil))) return null;
    if (quantas(perfil.listas) === total) return total;
    // The profile goes once more with the rest, but without changes: others may have written over it in between.
    for (const { id } of perfil.listas.atletas) porEnviar.mudancas[id] = [];
  }
  return (await empurrar(corrida, porEnviar)) ? total : null;
}

/** Whether nothing is left to delete. A service may take no deletions of a plan's items, and trainings wait for them. */
const jaFoi = (collection: string, erro: unknown) =>
  jaNaoExiste(erro) || (collection === 'session_plan_items' && recusouDeVez(erro));

/** Removing a linked athlete ends the link: the record is the athlete's own, and no coach's to delete. */
async function apagarNoServico({ token, user, db }: Corrida, apagado: Apagado): Promise<void> {
  const { collection, id } = apagado;
  if (user.tipo !== 'treinador' || !(await eraDeUmaConta(apagado, db))) {
    await apiSyncDelete(token, collection, id);
    return;
  }
  const { links } = await apiCoachLinks(token);
  // It may have ended already: by the athlete, or by a request whose answer was lost.
  const ligacao = links.find(({ atleta_id, status }) => atleta_id === id && status === 'aceite');
  if (ligacao) await apiRevokeLink(token, ligacao.id);
}

/** Tells the server what was deleted here. What it doesn't know is as good as deleted; other failures wait. */
export async function enviarLapides(corrida: Corrida, apagados: readonly Apagado[]): Promise<void> {
  const { confirmar, gravar } = corrida;
  for (const apagado of apagados) {
    const { collection, id } = apagado;
    confirmar();
    const erro = await apagarNoServico(corrida, apagado).then(
      () => null,
      (e) => (jaFoi(collection, e) ? null : e),
    );
    if (erro) {
      corrida.falhas.set(id, erro);
      continue;
    }
    await gravar((tx) => clearDeletion(collection, id, tx));
    corrida.enviou = true;
  }
}
