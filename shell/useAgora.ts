import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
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
