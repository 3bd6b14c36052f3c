import { loginMorto, recusouDeVez } from '@/data/api';
import { type Entrega, enfileirarAtribuicaoEquipa, largarAtribuicaoDeEquipa, verDesfecho } from '@/data/store';
import { markDirty, runSync } from '@/data/sync';

const ESPERA_MS = 10_000;

export interface Treino {
  sessionId: string;
  title: string;
  scheduledFor: string;
}

export type Desfecho =
  | ({ tipo: 'atribuido' } & Entrega)
  /** Queued: it goes when there is network, or after signing in again. */
  | { tipo: 'emFila' | 'aposEntrar' };

/**
 * Runs a whole sync, not this assignment alone: the server copies the items of its own plan, and members who were added
 * without network have to be in the team first.
 */
async function levar(token: string, id: string): Promise<{ recusa?: unknown; semLogin?: boolean }> {
  let limite: ReturnType<typeof setTimeout> | undefined;
  const demorou = new Promise<object>((passou) => {
    limite = setTimeout(() => passou({}), ESPERA_MS);
  });
  const corrida = runSync(token).then(
    ({ falhas }) => ({ recusa: falhas?.get(id) }),
    (erro) => ({ semLogin: loginMorto(erro) }),
  );
  return Promise.race([corrida, demorou]).finally(() => clearTimeout(limite));
}

/** Gives a team the plan that has just been saved. It is queued first: an app that ends meanwhile loses nothing. */
export async function atribuirAEquipa(token: string, teamRef: string, treino: Treino): Promise<Desfecho> {
  const id = await enfileirarAtribuicaoEquipa({ teamRef, ...treino });
  let fim: Awaited<ReturnType<typeof levar>> = {};
  const desfecho = await verDesfecho(id, async () => {
    fim = await levar(token, id);
  });
  if (desfecho && desfecho !== 'recusada') return { tipo: 'atribuido', ...desfecho };
  if (desfecho || recusouDeVez(fim.recusa)) {
    await largarAtribuicaoDeEquipa(id);
    // For an error without a message the screen has its own text.
    throw fim.recusa ?? new Error();
  }
  markDirty();
  return { tipo: fim.semLogin || loginMorto(fim.recusa) ? 'aposEntrar' : 'emFila' };
}
