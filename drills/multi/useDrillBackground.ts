import { useEffect, useEffectEvent, useState } from 'react';
import { aoSairDaFrente, aoVirParaAFrente } from '@/platform/frente';
import { criarVigia, type Vigia } from './criarVigia';

/** Tells a drill, on the app's return, for how long it was away. What it returns stays the same for the screen's life. */
export function useDrillBackground(aoRegressar: (ausenciaMs: number) => void): Pick<Vigia, 'arm' | 'wasInterrupted'> {
  const [vigia] = useState(() => criarVigia(() => Date.now()));
  const contar = useEffectEvent(aoRegressar);
  useEffect(() => aoSairDaFrente(vigia.saiu), [vigia]);
  useEffect(
    () =>
      aoVirParaAFrente(() => {
        const ausencia = vigia.voltou();
        if (ausencia !== null) contar(ausencia);
      }),
    [vigia],
  );
  return vigia;
}
