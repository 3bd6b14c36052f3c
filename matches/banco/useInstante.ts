import { useEffect, useState } from 'react';
import type { RelogioDeJogo } from './relogio';

/** The time, anew each second while the clock runs. Only what shows the time calls it, so nothing else is redrawn. */
export function useInstante({ desde, acumulado }: RelogioDeJogo): number {
  const [agora, setAgora] = useState(() => Date.now());
  useEffect(() => {
    if (desde === null) return;
    let espera: ReturnType<typeof setTimeout>;
    const bater = () => {
      const instante = Date.now();
      setAgora(instante);
      // In step with the clock's own seconds, or the dial would skip one now and then.
      espera = setTimeout(bater, 1000 - ((acumulado + Math.max(0, instante - desde)) % 1000));
    };
    bater();
    return () => clearTimeout(espera);
  }, [desde, acumulado]);
  return agora;
}
