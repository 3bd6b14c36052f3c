import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { hoje } from '@/data/dias';
import { aoVirParaAFrente } from '@/platform/frente';

/**
 * The moment that a screen speaks of. The app may stay open for days, so it is new at each focus and whenever the app
 * comes to the front; then what the screen shows loads again too.
 */
export function useAgora(): Date {
  const [agora, setAgora] = useState(() => new Date());
  useFocusEffect(
    useCallback(() => {
      setAgora(new Date());
      return aoVirParaAFrente(() => setAgora(new Date()));
    }, []),
  );
  return agora;
}

/** Today, also on a screen that was left open overnight. */
export const useHoje = (): string => hoje(useAgora());

/** The day that a form proposes: today's, until a person chooses one. */
export function useDiaProposto(escolhidoAntes?: string): [dia: string, escolher: (dia: string | undefined) => void] {
  const deHoje = useHoje();
  const [escolhido, escolher] = useState(escolhidoAntes);
  return [escolhido ?? deHoje, escolher];
}
