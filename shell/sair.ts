import { terminarLogin, terminarLoginNoBloqueio } from '@/data/login';
import { cancelarAvisosDoAtleta, removerPush } from './avisos';
import { largarRegistos } from './login';

/** Both run at once, since a server that doesn't answer must not leave the reminders standing. */
const despedir = (token: string) => Promise.all([cancelarAvisosDoAtleta(), removerPush(token)]);

/** Signs out, also without a network; the account's records stay open on the phone. */
export const sair = (): Promise<void> => terminarLogin(despedir);

/** Signs out somebody who could not unlock the app; the account's records are out of reach at once. */
export const sairPeloBloqueio = (): Promise<void> => terminarLoginNoBloqueio(despedir).then(largarRegistos);
