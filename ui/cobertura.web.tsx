import { type ReactNode, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { contarCoberturas, haCobertura } from './coberturas';

let ecras: HTMLElement | null = null;

function mudar(quantas: number): void {
  contarCoberturas(quantas);
  if (ecras) ecras.inert = haCobertura();
}

/** In the browser the keyboard must not reach the covered screens either; it comes back to where it was. */
export function useCobrirEcras(cobre: boolean): void {
  useEffect(() => {
    if (!cobre) return;
    const antes = document.activeElement;
    mudar(1);
    return () => {
      mudar(-1);
      if (antes instanceof HTMLElement) antes.focus();
    };
  }, [cobre]);
}

export function Ecras({ children }: { children: ReactNode }) {
  const guardar = (no: View | null) => {
    ecras = no as unknown as HTMLElement | null;
    mudar(0);
  };
  return (
    <View ref={guardar} style={{ flex: 1 }}>
      {children}
    </View>
  );
}

/** Out of reach while `coberto`; the keyboard then comes back to where it was. */
export function Cobrivel({ coberto, children }: { coberto: boolean; children: ReactNode }) {
  const no = useRef<View>(null);
  useEffect(() => {
    const elemento = no.current as unknown as HTMLElement | null;
    if (!coberto || !elemento) return;
    const antes = document.activeElement;
    elemento.inert = true;
    return () => {
      elemento.inert = false;
      if (antes instanceof HTMLElement) antes.focus();
    };
  }, [coberto]);
  return (
    <View ref={no} style={{ flex: 1 }}>
      {children}
    </View>
  );
}
