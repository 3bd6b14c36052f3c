import { type ComponentType, useEffect, useState } from 'react';

/**
 * A piece of a screen whose code lies with another feature's screens: null until it has come. Two features that import
 * the same piece would make every start load it.
 */
export function usePeca<P>(carregar: () => Promise<ComponentType<P>>): ComponentType<P> | null {
  const [peca, setPeca] = useState<ComponentType<P> | null>(null);
  useEffect(() => {
    let aqui = true;
    carregar().then(
      (chegou) => aqui && setPeca(() => chegou),
      // Only a browser can fail here, when its server is gone: the rest of the screen stands without the piece.
      () => {},
    );
    return () => {
      aqui = false;
    };
  }, [carregar]);
  return peca;
}
