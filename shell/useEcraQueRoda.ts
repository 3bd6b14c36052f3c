import { useIsFocused } from 'expo-router';
import { useLayoutEffect } from 'react';
import { deixarRodar } from '@/platform/orientacao';

/** How many open screens may turn: two overlap while one gives way to the other. */
let pedidos = 0;

function pedir(): () => void {
  if (++pedidos === 1) deixarRodar(true);
  return () => {
    if (--pedidos === 0) deixarRodar(false);
  };
}

/** The app is upright; while this screen is in front it may turn with the phone, and fills a browser's window. */
export function useEcraQueRoda(): void {
  const emFoco = useIsFocused();
  useLayoutEffect(() => (emFoco ? pedir() : undefined), [emFoco]);
}
