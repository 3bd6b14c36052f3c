import { criarAudiencia } from '@/data/criarAudiencia';
import { criarTurno } from '@/data/criarTurno';
import type { Auth, User } from '@/data/tipos';
import { apagarSegredo, guardarSegredo, lerSegredo } from '@/platform/segredos';

const TOKEN = 'authToken';
const CONTA = 'authUser';

let vez = 0;
const { ouvir, avisar } = criarAudiencia();

/** The stored sign-in is two entries: nobody reads or writes one while the other is on its way. */
const naVez = criarTurno();

/** A reply may lack the account that its type promises: an empty 2xx to a POST or PATCH is a success. */
function eConta(valor: unknown): valor is User {
  const { id, tipo } = (valor ?? {}) as Partial<User>;
  return Number.isInteger(id) && typeof tipo === 'string';
}

export const eLogin = ({ token, user }: Partial<Auth>): boolean => typeof token === 'string' && !!token && eConta(user);

async function ler(): Promise<Auth | null> {
  const token = await lerSegredo(TOKEN);
  const conta = await lerSegredo(CONTA);
  if (!token || !conta) return null;
  try {
    const user: unknown = JSON.parse(conta);
    return eConta(user) ? { token, user } : null;
  } catch {
    return null;
  }
}

/** Changes with each sign-in and sign-out, so that work begun under one sign-in can tell that it is over. */
export const vezDoLogin = (): number => vez;

/** Tells the work under way for the stored sign-in to stop; the sign-in itself stays until it is cleared. */
export function largarLogin(): void {
  vez += 1;
}

/** Calls its listener after each sign-in, sign-out and refresh of the account. */
export const aoMudarAuth = ouvir;

/** Who is signed in; null when nobody is. Reads the secure store afresh each time. */
export const getAuth = (): Promise<Auth | null> => naVez(ler);

/** Stores a sign-in. Screens begin one with `comecarLogin`, which opens the account's own records first. */
export async function setAuth({ token, user }: Auth): Promise<void> {
  await naVez(async () => {
    largarLogin();
    // An app that ends half-way is signed out, never signed in with the previous account's record.
    await apagarSegredo(CONTA);
    await guardarSegredo(TOKEN, token);
    await guardarSegredo(CONTA, JSON.stringify(user));
  });
  avisar();
}

/** Ends the sign-in; with a token, only if it is still that one. Tells whether there was something to end. */
export async function clearAuth(token?: string): Promise<boolean> {
  const acabou = await naVez(async () => {
    if (token !== undefined && (await lerSegredo(TOKEN)) !== token) return false;
    largarLogin();
    await apagarSegredo(TOKEN);
    await apagarSegredo(CONTA);
    return true;
  });
  if (acabou) avisar();
  return acabou;
}

/**
 * Keeps the account record of a reply, unless it is none or the sign-in that asked for it has ended meanwhile. Tells
 * whether it was kept: a screen shows the record only then.
 */
export async function guardarConta(token: string, user: User): Promise<boolean> {
  const guardada = await naVez(async () => {
    if (!eConta(user) || (await ler())?.token !== token) return false;
    await guardarSegredo(CONTA, JSON.stringify(user));
    return true;
  });
  if (guardada) avisar();
  return guardada;
}
