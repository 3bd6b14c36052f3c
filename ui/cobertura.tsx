import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { contarCoberturas, useEcrasCobertos } from './coberturas';

/** Tells that something lies over the screens, as an alert or the lock does. */
export function useCobrirEcras(cobre: boolean): void {
  useEffect(() => {
    if (!cobre) return;
    contarCoberturas(1);
    return () => contarCoberturas(-1);
  }, [cobre]);
}

/** Holds the screens. A screen reader doesn't reach them while something lies over them. */
export function Ecras({ children }: { children: ReactNode }) {
  const cobertos = useEcrasCobertos();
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
