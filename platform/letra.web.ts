import { useSyncExternalStore } from 'react';
import { lembrar, telefone } from './telefone.web';

const ouvintes = new Set<() => void>();

function ouvir(mudou: () => void) {
  ouvintes.add(mudou);
  return () => void ouvintes.delete(mudou);
}

/** The browser has no such setting for one page, so each phone in it remembers its own. */
export const useLetra = (): number => useSyncExternalStore(ouvir, () => telefone.letra);

export function mudarLetra(letra: number): void {
  telefone.letra = letra;
  lembrar();
  for (const mudou of ouvintes) mudou();
}
