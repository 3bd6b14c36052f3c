import { apiLogout } from '@/data/api';
import { loginMorto } from '@/data/api/cliente';
import { criarTurno } from '@/data/criarTurno';
import { guardarSegredo, lerSegredo } from '@/platform/segredos';

const CHAVE = 'sessoesTerminadas';

const naVez = criarTurno();

async function ler(): Promise<string[]> {
  try {
    return JSON.parse((await lerSegredo(CHAVE)) ?? '[]');
  } catch {
    return [];
  }
}

/** A note that can't be kept stops nobody from signing out. */
const mudar = (lista: (tokens: string[]) => string[]): Promise<unknown> =>
  naVez(async () => guardarSegredo(CHAVE, JSON.stringify(lista(await ler())))).catch(() => {});

/** Notes a sign-in that is about to end, so that the server hears of it even if the app ends first. */
export const anotarFim = (token: string): Promise<unknown> => mudar((tokens) => [...tokens, token]);

/**
 * Tells the server of the sign-ins that have ended on this phone. Until it knows, it goes on sending the notices of
 * that account here, so what it could not hear is told again at the next start and return to the foreground.
 */
export async function avisarServidor(): Promise<void> {
  for (const token of await ler()) {
    const soube = await apiLogout(token).then(() => true, loginMorto);
    if (soube) await mudar((tokens) => tokens.filter((t) => t !== token));
  }
}
