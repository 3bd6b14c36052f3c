import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { clearActiveAssignment, getActiveAssignment, type QuemTreina } from '@/data/store';
import type { Marcador, Prova } from './correrAlvos';
import { type Registo, registarCorrida } from './registarCorrida';

/**
 * Gives what stores a run. The training that opened the screen goes to the first run stored: the screen remembers it,
 * so that it outlasts a visit to the athletes, and disarms it whenever it leaves the front, so that no other drill gets it.
 */
export function useRegistar(): (prova: Prova, marcador: Marcador, atleta: QuemTreina) => Promise<Registo> {
  const emFoco = useIsFocused();
  const treino = useRef<Promise<string>>(null);
  useEffect(() => {
    if (!emFoco) return;
    // This failure is passed over: the store will then fail to save the run too, and that is told.
    if (!treino.current) treino.current = getActiveAssignment().catch(() => '');
    return () => void clearActiveAssignment().catch(() => {});
  }, [emFoco]);

  return async (prova, marcador, atleta) => {
    const registo = await registarCorrida(prova, marcador, atleta, (await treino.current) ?? '');
    if (registo.tipo === 'classificado' || registo.tipo === 'semLugar') treino.current = Promise.resolve('');
    return registo;
  };
}
