import { clearAuth, eLogin, getAuth, largarLogin, setAuth } from '@/data/api/auth';
import { cortarPedidos, semLigacao } from '@/data/api/cliente';
import { largarClipesDaConta } from '@/data/clipes';
import {
  apagarConta,
  contaAberta,
  entrarNaConta,
  largarAtletaAtual,
  largarRascunhosClinicos,
  prepararSaida,
  sairDaConta,
  sairPeloBloqueio,
} from '@/data/store';
import { resetSyncState } from '@/data/sync';
import { noSeuTurno } from '@/data/sync/corrida';
import type { Auth } from '@/data/tipos';
import { esquecerSaida, guardarSaida, lerSaida } from './saidaPorAnotar';
import { anotarFim, avisarServidor } from './terminadas';

/**
 * Who is signed in and whose records are open change together, here and nowhere else, so that nothing of one account
 * is ever sent with another's token.
 */

/** Ends the sync run of this sign-in at once, also one that waits for an answer. */
function pararCorrida(token: string | undefined): void {
  largarLogin();
  if (token) cortarPedidos(token);
}

/**
 * Puts the account's records in order, last of all in a sign-out: no watermark stays, nothing half-written about
 * anybody's health, and nobody for whom the drills record.
 */
async function fecharRegistos(): Promise<void> {
  await resetSyncState();
  await largarRascunhosClinicos([]);
  await largarAtletaAtual();
}

/** Notes a sign-out for which the phone had no room. To whoever signs in as the same account it means nothing any more. */
async function reporSaida(quemEntra?: number): Promise<void> {
  const saida = await lerSaida();
  if (!saida || saida.conta === quemEntra) return;
  await sairDaConta(saida);
  await fecharRegistos();
  await esquecerSaida();
}

/** Signs in with what the server has just given: first the account's records are opened, then the sign-in is stored. */
export async function comecarLogin(auth: Auth): Promise<void> {
  if (!eLogin(auth)) throw semLigacao();
  const anterior = await getAuth();
  pararCorrida(anterior?.token);
  await noSeuTurno(async () => {
    if (anterior && anterior.user.id !== auth.user.id) await clearAuth();
    await reporSaida(auth.user.id);
    await entrarNaConta(auth.user.id);
    // If this fails, nobody is signed in: with that note left, the account would count as signed out once the sign-in
    // expires.
    await esquecerSaida();
    await setAuth(auth);
  });
}

/** To be called at each start, before anything is read: gives the stored sign-in, with its account's records open. */
export async function retomarLogin(): Promise<Auth | null> {
  const auth = await getAuth();
  if (!auth) await noSeuTurno(async () => (await getAuth()) ?? reporSaida()).catch(() => {});
  else if ((await contaAberta()) !== auth.user.id) await noSeuTurno(() => entrarNaConta(auth.user.id));
  return auth;
}

/** What a sign-out does while the server still knows the sign-in: take back the push token, cancel the reminders. */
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

async function largarConta(auth: Auth | null): Promise<void> {
  pararCorrida(auth?.token);
  if (auth) await anotarFim(auth.token);
  await clearAuth();
  void avisarServidor();
}

const conseguiu = (escrita: Promise<unknown>): Promise<boolean> =>
  escrita.then(
    () => true,
    () => false,
  );

/**
 * Signs out, also on a full phone. The account's records stay there, and open; until the sign-out is noted among them,
 * the lock counts the account as present.
 */
export async function terminarLogin(despedir: Despedida): Promise<void> {
  const auth = await getAuth();
  await despedirDe(auth, despedir);
  const saida = await prepararSaida().catch(() => null);
  const anotada = await conseguiu(sairDaConta(saida));
  // Done before the sign-in ends, since the app may end right after that, before the last of these writes.
  await conseguiu(largarAtletaAtual());
  await largarConta(auth);
  const fechados = await conseguiu(fecharRegistos());
  if (!saida || (anotada && fechados)) return;
  // Somebody may have signed in meanwhile.
  await noSeuTurno(async () => (await getAuth()) ?? guardarSaida(saida));
}

/**
 * Signs out somebody who could not unlock the app: the account's records are set aside, out of sight. If that fails the
 * sign-in has ended all the same, and the records keep the phone locked; so nothing else may say that the account left.
 */
export async function terminarLoginNoBloqueio(despedir: Despedida): Promise<void> {
  const auth = await getAuth();
  await despedirDe(auth, despedir);
  await largarConta(auth);
  await noSeuTurno(async () => {
    await fecharRegistos();
    await sairPeloBloqueio();
  });
}

/** The server no longer knows this sign-in. That is no sign-out: whoever signs in again goes on as before. */
export async function expirarLogin(token: string): Promise<void> {
  // On a full phone the reset fails, and the sign-in has ended all the same: the records keep a watermark that holds.
  if (await clearAuth(token)) await resetSyncState().catch(() => {});
}

/**
 * The server says that this account was deleted: none of its records stay on the phone, sent or not, and its sign-in
 * ends. Tells whether its records were the open ones.
 */
export async function esquecerConta(conta: number): Promise<boolean> {
  const auth = await getAuth();
  const eSua = auth?.user.id === conta;
  if (eSua) pararCorrida(auth.token);
  const eramOsAbertos = await noSeuTurno(async () => {
    const eram = await apagarConta(conta);
    await largarClipesDaConta(conta);
    return eram;
  });
  // The sign-in ends last of all: if the app is ended before, the next start asks the server with it, and does what is
  // left.
  if (eSua) await clearAuth(auth.token);
  return eramOsAbertos;
}
