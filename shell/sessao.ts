import { type Query, QueryClient } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { aoMudarAuth, getAuth } from '@/data/api';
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
  const predicate = ({ queryKey, state }: Query) => {
    const dados = JSON.stringify([queryKey, state.data]);
    return ids.some((id) => dados.includes(JSON.stringify(id)));
  };
  void consultas.resetQueries({ predicate, type: 'inactive' });
  void consultas.invalidateQueries({ predicate, type: 'active' });
}

let atual: Auth | null | undefined;
const ouvintes = new Set<() => void>();

function tomar(auth: Auth | null): void {
  const outraConta = atual !== undefined && atual?.user.id !== auth?.user.id;
  atual = auth;
  // In the same step, so that no mounted screen is drawn once more with the former account's data.
  if (outraConta) consultas.clear();
  for (const ouvinte of ouvintes) ouvinte();
}

async function reler(): Promise<void> {
  tomar(await getAuth().catch(() => null));
}

let aOuvir = false;

function ouvir(ouvinte: () => void): () => void {
  ouvintes.add(ouvinte);
  if (!aOuvir) {
    aOuvir = true;
    aoMudarAuth(() => void reler());
    void reler();
  }
  return () => ouvintes.delete(ouvinte);
}

/** The signed-in account: null when signed out, undefined until the phone has told. */
export const useSessao = (): Auth | null | undefined => useSyncExternalStore(ouvir, () => atual);
