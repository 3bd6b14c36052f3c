import { useSyncExternalStore } from 'react';

let coberturas = 0;
const ouvintes = new Set<() => void>();

export function contarCoberturas(quantas: number): void {
  coberturas += quantas;
  for (const ouvir of ouvintes) ouvir();
}

function ouvir(ouvinte: () => void): () => void {
  ouvintes.add(ouvinte);
  return () => ouvintes.delete(ouvinte);
}

export const haCobertura = () => coberturas > 0;

/** Whether an alert or the lock lies over the screens. */
export const useEcrasCobertos = () => useSyncExternalStore(ouvir, haCobertura);
