import type { ListasDoSync, Mudancas, RespostaDoPull, RespostaDoPush } from '@/data/tipos';
import { LIMITE_LONGO_MS, req } from './cliente';
import { comConsulta, del, post, rota } from './pedidos';

/** Which push this is, so that neither one delivered late nor one sent again undoes what was written since. */
export interface Envio {
  /** An id of the phone's store file from which it comes. */
  de: string;
  /** Counts the pushes of that file. */
  ordem: number;
  /** The last push whose answer arrived. */
  respondida: number;
}
/** The unsent rows by list. A row counts whole unless `mudancas` names it, or where the server doesn't have it. */
type CorpoDoPush = ListasDoSync & { envio?: Envio; mudancas?: Mudancas };

export const apiPush = (token: string, corpo: CorpoDoPush) =>
  req<RespostaDoPush>('/sync/push', 'POST', corpo, token, LIMITE_LONGO_MS);
export const apiPull = (token: string, since?: string | null) =>
  req<RespostaDoPull>(comConsulta('/sync/pull', { since }), 'GET', undefined, token, LIMITE_LONGO_MS);
export const apiSyncDelete = (token: string, collection: string, id: string) =>
  del(token, rota`/sync/${collection}/${id}`);

/** `tokenDoTelefone` is the push service's address of this phone, not the sign-in's token. */
export const apiRegistarPush = (token: string, tokenDoTelefone: string, platform: string) =>
  post(token, '/push/token', { token: tokenDoTelefone, platform });
export const apiRemoverPush = (token: string, tokenDoTelefone: string) =>
  del(token, '/push/token', { token: tokenDoTelefone });
