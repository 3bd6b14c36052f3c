import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

const INTERVALO_MS = 5000;

/** Runs when the screen gains focus, and every five seconds until it loses it. */
export function useACadaConsulta(passos: () => Promise<unknown>): void {
  const emFoco = useIsFocused();
  // A failure is passed over: the screen shows what the phone has, and the next turn tries again.
  const correr = useEffectEvent(() => void passos().catch(() => {}));
  useEffect(() => {
    if (!emFoco) return;
    correr();
    const relogio = setInterval(() => correr(), INTERVALO_MS);
    return () => clearInterval(relogio);
  }, [emFoco]);
}
