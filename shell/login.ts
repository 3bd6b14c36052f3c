import { type Query, QueryClient } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { aoMudarAuth, getAuth } from '@/data/api';
import { criarAudiencia } from '@/data/criarAudiencia';
import type { Auth } from '@/data/tipos';

/** A screen keeps its data while it lies below another for as long as a training, where they can't be fetched again. */
const GUARDAR_MS = 3 * 60 * 60_000;

/** Loads are kept per account; `networkMode` lets an offline load end with its error instead of waiting. */
export const consultas = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      gcTime: GUARDAR_MS,
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
    },
    mutations: { networkMode: 'always' },
  },
});

/** Screens keep what they loaded for their next opening. What names these athletes goes, or loads again if on show. */
export function largarAtletas(ids: readonly string[]): void {
  // A load on its way may have read before the athletes left.
  const aCaminho = new Set(consultas.getQueryCache().findAll({ fetchStatus: 'fetching' }));
  const predicate = (consulta: Query) => {
    const dados = JSON.stringify([consulta.queryKey, consulta.state.data]);
    return aCaminho.has(consulta) || ids.some((id) => dados.includes(JSON.stringify(id)));
  };
  void consultas.cancelQueries({ predicate: (consulta) => aCaminho.has(consulta) });
  void consultas.resetQueries({ predicate, type: 'inactive' });
  void consultas.invalidateQueries({ predicate, type: 'active' });
}

let atual: Auth | null | undefined;
/** The signed-in account, or the one whose login has expired since: its records stay open. */
let dosRegistos: number | undefined;
let tokenRecusado: string | undefined;
const ecras = criarAudiencia();

/** Notes that the server refused this token: when the login ends, that is no sign-out. */
export function anotarRecusa(token: string): void {
  tokenRecusado = token;
}

/** Whether it is a load from the phone itself. */
export const eLocal = ({ queryKey }: Query): boolean => queryKey[1] === 'local';

function tomar(auth: Auth | null): void {
  const outraConta = atual !== undefined && atual?.user.id !== auth?.user.id;
  const expirou = !auth && !!atual && atual.token === tokenRecusado;
  atual = auth;
  if (auth || (outraConta && !expirou)) dosRegistos = auth?.user.id;
  // The cache is emptied before the screens hear of the change: none is drawn again with the former account's data.
  if (expirou) {
    consultas.removeQueries({ predicate: (consulta) => !eLocal(consulta) });
    void consultas.invalidateQueries();
  } else if (outraConta) consultas.clear();
  ecras.avisar();
}

async function reler(): Promise<void> {
  tomar(await getAuth().catch(() => null));
}

/**
 * The records were set aside: nothing read from them stays, also when the login had expired before, or before this
 * start. Ends once the screens have read what took their place.
 */
export async function largarRegistos(): Promise<void> {
  await reler();
  dosRegistos = undefined;
  ecras.avisar();
  await consultas.resetQueries({ predicate: eLocal });
}

let aOuvir = false;

/** Reads who is signed in, and from then on hears of it. The start does so first, so that their home is drawn at once. */
export function ouvirLogin(): void {
  if (aOuvir) return;
  aOuvir = true;
  aoMudarAuth(() => void reler());
  void reler();
}

function ouvir(ouvinte: () => void): () => void {
  ouvirLogin();
  return ecras.ouvir(ouvinte);
}

/** The signed-in account: null when signed out, undefined until the phone has told. */
export const useLogin = (): Auth | null | undefined => useSyncExternalStore(ouvir, () => atual);

export const useContaDosRegistos = (): number | undefined => useSyncExternalStore(ouvir, () => dosRegistos);
