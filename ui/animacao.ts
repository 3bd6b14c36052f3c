import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

/** On the phone animations run beside the app's own code; the browser has no such engine. */
export const MOTOR = { useNativeDriver: process.env.EXPO_OS !== 'web' };

let parado = false;

function ouvir(mudou: () => void): () => void {
  const saber = (menos: boolean) => {
    parado = menos;
    mudou();
  };
  AccessibilityInfo.isReduceMotionEnabled().then(saber, () => {});
  const escuta = AccessibilityInfo.addEventListener('reduceMotionChanged', saber);
  return () => escuta.remove();
}

/** Whether the phone was asked for less motion: then nothing fades or slides, it is just there. */
export const useSemMovimento = (): boolean => useSyncExternalStore(ouvir, () => parado);
