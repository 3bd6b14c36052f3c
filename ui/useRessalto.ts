import { useEffect, useState } from 'react';

const RESSALTO_MS = 350;

/**
 * A cold finger bounces, and its second tap would do a thing twice, undo what the first did, or hit whatever has
 * come to lie under it. So for a moment after `assentar`, and after the tap that opened the screen, none counts.
 */
export function useRessalto() {
  // A counter instead of a switch, since `assentar` may be called just as the time before ends.
  const [vez, setVez] = useState(0);
  const [assente, setAssente] = useState(-1);
  useEffect(() => {
    const espera = setTimeout(() => setAssente(vez), RESSALTO_MS);
    return () => clearTimeout(espera);
  }, [vez]);
  return { aAssentar: assente !== vez, assentar: () => setVez((antes) => antes + 1) };
}

/** For an action that moves or uncovers other controls: it stays busy until a second tap can't hit them any more. */
export const passarRessalto = () => new Promise<void>((seguir) => setTimeout(seguir, RESSALTO_MS));
