import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Says a text to whoever uses the phone's screen reader, which says nothing by itself. The browser's reads the roles. */
export function falar(...textos: (string | null | undefined)[]): void {
  if (process.env.EXPO_OS === 'web') return;
  const dito = textos.filter(Boolean).join('\n');
  if (dito) AccessibilityInfo.announceForAccessibility(dito);
}

/** Says a text when it appears, and again whenever it changes. */
export function useFalar(texto: string | null | undefined): void {
  useEffect(() => {
    if (texto) falar(texto);
  }, [texto]);
}
