import { useSyncExternalStore } from 'react';
import { criarAudiencia } from '@/data/criarAudiencia';

let coberturas = 0;
const { ouvir, avisar } = criarAudiencia();

export function contarCoberturas(quantas: number): void {
  coberturas += quantas;
  avisar();
}

export const haCobertura = () => coberturas > 0;

/** Whether an alert or the lock lies over the screens. */
export const useEcrasCobertos = () => useSyncExternalStore(ouvir, haCobertura);
