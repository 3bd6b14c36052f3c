import { getAuth, vezDoLogin } from '@/data/api/auth';
import { loginExpirado } from '@/data/api/cliente';
import { criarTurno } from '@/data/criarTurno';
import type { Db } from '@/data/db';
import { contaAberta, getDb } from '@/data/store';
import type { User } from '@/data/tipos';

/** One sync run: whose it is, and the records that it may write. */
export interface Corrida {
  token: string;
  user: User;
  db: Db;
  /** Whether the server has taken anything from this run so far, or an offline room was tried. */
  enviou: boolean;
  /** Whether the coach has to be told of something that the server refused for good, or took only in part. */
  recusou: boolean;
  /** What went wrong with single entries and deletions, by their ids. They stay for the next run. */
  falhas: Map<string, unknown>;
  /** Fails once the sign-in has ended. */
  confirmar(): void;
  /** Writes as one unit, unless the sign-in has ended: then the run writes nothing more. */
  gravar<T>(passos: (tx: Db) => Promise<T>): Promise<T>;
}

/**
 * One run at a time, whoever asks. The steps start after whatever is under way, so they carry the caller's own change.
 */
export const noSeuTurno = criarTurno();

/** Begins a run for the stored sign-in, whose own records must be the open ones. */
export async function comecarCorrida(token: string): Promise<Corrida> {
  const vez = vezDoLogin();
  const auth = await getAuth();
  if (auth?.token !== token || (await contaAberta()) !== auth.user.id) throw loginExpirado();
  const db = await getDb();
  const confirmar = () => {
    if (vezDoLogin() !== vez) throw loginExpirado();
  };
  return {
    token,
    user: auth.user,
    db,
    enviou: false,
    recusou: false,
    falhas: new Map(),
    confirmar,
    gravar: (passos) =>
      db.transaction(async (tx) => {
        confirmar();
        return passos(tx);
      }),
  };
}
