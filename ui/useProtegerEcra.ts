import { useEffect } from 'react';
import { bloquearCaptura, permitirCaptura } from '@/platform/captura';

let ecras = 0;

/**
 * Keeps a screen with personal data out of screenshots and recordings. Captures come back when the last such screen
 * closes, so closing one over another leaves them blocked.
 */
export function useProtegerEcra(): void {
  useEffect(() => {
    ecras += 1;
    if (ecras === 1) void bloquearCaptura();
    return () => {
      ecras -= 1;
      if (ecras === 0) void permitirCaptura();
    };
  }, []);
}
