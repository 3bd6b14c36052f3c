import { clearAuth, eSessao, getAuth, largarSessao, setAuth } from '@/data/api/auth';
import { cortarPedidos, semLigacao } from '@/data/api/cliente';
import { contaAberta, entrarNaConta, sairDaConta, sairPeloBloqueio } from '@/data/store';
import { resetSyncState } from '@/data/sync';
import { noSeuTurno } from '@/data/sync/corrida';
import type { Auth } from '@/data/tipos';
import { anotarFim, avisarServidor } from './terminadas';

/**
 * Who is signed in and whose records are open change together, here and nowhere else, so that nothing of one account
 * is ever sent with another's token.
 */

/** A sync run of this session ends now, also one that waits for an answer. */
function pararCorrida(token: string | undefined): void {
  largarSessao();
  if (token) cortarPedidos(token);
}

/** Begins a session that the server has just given: first the account's records, then the session itself. */
export async function comecarSessao(auth: Auth): Promise<void> {
  if (!eSessao(auth)) throw semLigacao();
  const anterior = await getAuth();
  pararCorrida(anterior?.token);
  await noSeuTurno(async () => {
    if (anterior && anterior.user.id !== auth.user.id) await clearAuth();
    await entrarNaConta(auth.user.id);
    await setAuth(auth);
  });
}

/** At each start, before anything is read: gives the stored session, with its account's records open. */
export async function retomarSessao(): Promise<Auth | null> {
  const auth = await getAuth();
  if (auth && (await contaAberta()) !== auth.user.id) await noSeuTurno(() => entrarNaConta(auth.user.id));
  return auth;
}

/** What a sign-out does while the session still stands: take back the push token, cancel the reminders. */
type Despedida = (token: string) => Promise<unknown>;

/** Nobody waits longer than this for a server that doesn't answer; signing out drops the push token there too. */
const PACIENCIA_MS = 5000;

async function despedirDe(auth: Auth | null, despedir: Despedida): Promise<void> {
  if (!auth) return;
  let relogio: ReturnType<typeof setTimeout> | undefined;
  const cansar = new Promise<void>((resolve) => {
    relogio = setTimeout(resolve, PACIENCIA_MS);
  });
  await Promise.race([despedir(auth.token).catch(() => {}), cansar]);
  clearTimeout(relogio);
}

/** Signs out. The account's records stay on the phone, and open. */
export async function terminarSessao(despedir: Despedida): Promise<void> {
  const auth = await getAuth();
  await despedirDe(auth, despedir);
  await sairDaConta();
  pararCorrida(auth?.token);
  if (auth) await anotarFim(auth.token);
  await clearAuth();
  await resetSyncState();
  void avisarServidor();
}

/** Signs out somebody who could not unlock the app: the account's records are set aside, out of sight. */
export async function terminarSessaoNoBloqueio(despedir: Despedida): Promise<void> {
  const auth = await getAuth();
  await despedirDe(auth, despedir);
  await sairDaConta();
  pararCorrida(auth?.token);
  await noSeuTurno(async () => {
    await resetSyncState();
    await sairPeloBloqueio();
    if (auth) await anotarFim(auth.token);
    await clearAuth();
  }).catch(async (erro) => {
    // The records could not be put out of sight, so the phone stays locked and signed in.
    await retomarSessao();
    throw erro;
  });
  void avisarServidor();
}

/** The server no longer knows this session. That is no sign-out: whoever signs in again goes on as before. */
export async function expirarSessao(token: string): Promise<void> {
  // On a full phone the reset fails, and the session has ended all the same: the records keep a watermark that holds.
  if (await clearAuth(token)) await resetSyncState().catch(() => {});
}
