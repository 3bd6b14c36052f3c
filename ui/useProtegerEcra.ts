import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { bloquearCaptura, permitirCaptura } from '@/platform/captura';

let protegidos = 0;
let livres = 0;
let bloqueada = false;

function contar(mudanca: { protegidos?: 1 | -1; livres?: 1 | -1 }): void {
  protegidos += mudanca.protegidos ?? 0;
  livres += mudanca.livres ?? 0;
  const deve = protegidos > 0 && livres === 0;
  if (deve === bloqueada) return;
  bloqueada = deve;
  void (deve ? bloquearCaptura() : permitirCaptura());
}

/**
 * Keeps a screen with personal data out of screenshots and recordings. Captures come back when the last such screen
 * closes, so closing one over another leaves them blocked.
 */
export function useProtegerEcra(): void {
  useEffect(() => {
    contar({ protegidos: 1 });
    return () => contar({ protegidos: -1 });
  }, []);
}

/** Allows captures while this screen is in front, also when one that blocks them lies below it. */
export function useDeixarCapturar(): void {
  useFocusEffect(
    useCallback(() => {
      contar({ livres: 1 });
      return () => contar({ livres: -1 });
    }, []),
  );
}
