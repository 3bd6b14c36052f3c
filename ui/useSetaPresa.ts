import { useEffect, useEffectEvent, useState } from 'react';

const REPETIR_MS = 90;

/** An arrow that steps with each tap, and goes on stepping while it is held. */
export function useSetaPresa(passar: () => void) {
  const [presa, setPresa] = useState(false);
  const repetir = useEffectEvent(passar);
  useEffect(() => {
    if (!presa) return;
    const relogio = setInterval(() => repetir(), REPETIR_MS);
    return () => clearInterval(relogio);
  }, [presa]);
  return { onPress: passar, onLongPress: () => setPresa(true), onPressOut: () => setPresa(false) };
}
