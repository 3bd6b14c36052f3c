import { type ComponentType, useEffect, useState } from 'react';

/**
 * A route whose screen loads when it is first opened. Not through Suspense: what it reveals, React holds back for
 * 300 ms.
 */
export function aoAbrir(carregar: () => Promise<ComponentType>): ComponentType {
  let Ecra: ComponentType | undefined;
  // biome-ignore lint/correctness/noComponentHookFactories: called once per route, when its file loads.
  return function Rota() {
    const [pronto, setPronto] = useState(!!Ecra);
    useEffect(() => {
      if (pronto) return;
      carregar().then((ecra) => {
        Ecra = ecra;
        setPronto(true);
      });
    }, [pronto]);
    return pronto && Ecra ? <Ecra /> : null;
  };
}
