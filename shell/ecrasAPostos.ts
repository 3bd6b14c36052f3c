import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { aoFimDasPrimeirasCargas } from './carregar';
import { escreverMomento } from './escreverMomento';
import type { Rota } from './rotas';

type Preparar = (rota: Rota) => Promise<void>;
let preparar: Preparar | undefined;

/** Hands over the function that loads the screens' code: only what lies above the features can import them. */
export function ligarPreparacao(como: Preparar): void {
  preparar = como;
}

/** One after another, so that a tap meanwhile waits for one at most. */
async function prepararTodas(rotas: readonly Rota[]): Promise<void> {
  // The first date written in words waits for the language's rules, so one is written ahead.
  escreverMomento(new Date());
  for (const rota of rotas) await preparar?.(rota);
}

/**
 * For a screen that leads to others: loads their code once its own first loads have ended, while nobody waits for it.
 * They then open with their first frame.
 */
export function useEcrasAPostos(rotas: readonly Rota[]): void {
  const emFoco = useIsFocused();
  const quais = rotas.join();
  useEffect(() => {
    if (emFoco) return aoFimDasPrimeirasCargas(() => void prepararTodas(quais.split(',') as Rota[]));
  }, [emFoco, quais]);
}
