import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { View } from 'react-native';

let coberturas = 0;
const ouvintes = new Set<() => void>();

function mudar(quantas: number): void {
  coberturas += quantas;
  for (const ouvir of ouvintes) ouvir();
}

function ouvir(ouvinte: () => void): () => void {
  ouvintes.add(ouvinte);
  return () => ouvintes.delete(ouvinte);
}

/** Tells that something lies over the screens, as an alert or the lock does. */
export function useCobrirEcras(cobre: boolean): void {
  useEffect(() => {
    if (!cobre) return;
    mudar(1);
    return () => mudar(-1);
  }, [cobre]);
}

/** Holds the screens. A screen reader doesn't reach them while something lies over them. */
export function Ecras({ children }: { children: ReactNode }) {
  const cobertos = useSyncExternalStore(ouvir, () => coberturas > 0);
  return <Cobrivel coberto={cobertos}>{children}</Cobrivel>;
}

/** Out of a screen reader's reach while `coberto`. */
export function Cobrivel({ coberto, children }: { coberto: boolean; children: ReactNode }) {
  return (
    <View aria-hidden={coberto} style={{ flex: 1 }}>
      {children}
    </View>
  );
}
