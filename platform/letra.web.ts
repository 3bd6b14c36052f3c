import { useSyncExternalStore } from 'react';
import { lembrar, telefone } from './telefone.web';

const MUDOU = 'letramudou';

function ouvir(aoMudar: () => void) {
  addEventListener(MUDOU, aoMudar);
  return () => removeEventListener(MUDOU, aoMudar);
}

/** The browser has no such setting for one page, so each phone in it remembers its own. */
export const useLetra = (): number => useSyncExternalStore(ouvir, () => telefone.letra);

export function mudarLetra(letra: number): void {
  telefone.letra = letra;
  lembrar();
  dispatchEvent(new Event(MUDOU));
}
