import { useEffect, useEffectEvent, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { suspenderSync } from '@/data/agenda';
import { agora, esperar } from '@/platform/instantes';
import type { Ambiente, Motor } from './motor';

const AQUI: Ambiente = { agora, esperar, aleatorio: Math.random };

/** Plays one run for as long as the component is there. No sync starts meanwhile: it would disturb the measurement. */
export function useMotor<E extends { fase: string }, M extends Motor<E>>(
  criar: (ambiente: Ambiente) => M,
  aoTerminar: (fim: E) => void,
): [M, E] {
  const [motor] = useState(() => criar(AQUI));
  const estado = useSyncExternalStore(motor.ouvir, motor.ler);
  const terminar = useEffectEvent(aoTerminar);

  useEffect(() => {
    const retomarSync = suspenderSync();
    motor.comecar();
    return () => {
      motor.parar();
      retomarSync();
    };
  }, [motor]);

  // A layout effect runs before the next frame, so the stage of a finished run is never drawn.
  useLayoutEffect(() => {
    if (estado.fase === 'done') terminar(estado);
  }, [estado]);

  return [motor, estado];
}
