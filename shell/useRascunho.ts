import { useEffect, useRef, useState } from 'react';
import { guardarRascunho, lerRascunho } from '@/data/store';

export interface Rascunho<T> {
  /** What had been typed when the app was ended, or the form was last taken from the screen. */
  inicio: () => T | null;
  /** Keeps what is typed; null once it is saved or given up. */
  guardar: (valor: T | null) => void;
}

/**
 * The draft of a form that goes straight to the server. `envio` remembers the request that was sent and never answered,
 * for example by its id from `useTentativa`: sent again, even after the app was ended, nothing is stored twice.
 */
export type RascunhoAEnviar<T, E = string> = Rascunho<T> & { envio: Rascunho<E> };

/**
 * The draft of one record, to be handed to the form: undefined until it has been read, so draw the form only then. `que`
 * and `qual` are those of `guardarRascunho`.
 */
export function useRascunho<T>(que: string, qual: string): Rascunho<T> | undefined {
  const ultimo = useRef<T | null>(null);
  const [lido, setLido] = useState<string>();
  useEffect(() => {
    let aberto = true;
    // A form without its draft is better than none.
    const ler = lerRascunho<T>(que, qual).catch(() => null);
    void ler.then((valor) => {
      if (!aberto) return;
      ultimo.current = valor;
      setLido(qual);
    });
    return () => {
      aberto = false;
    };
  }, [que, qual]);
  if (lido !== qual) return undefined;
  return {
    inicio: () => ultimo.current,
    guardar(valor) {
      ultimo.current = valor;
      void guardarRascunho(que, qual, valor);
    },
  };
}

/** Like `useRascunho`, for a form that goes straight to the server. */
export function useRascunhoAEnviar<T, E = string>(que: string, qual: string): RascunhoAEnviar<T, E> | undefined {
  const rascunho = useRascunho<T>(que, qual);
  const envio = useRascunho<E>(`envio do ${que}`, qual);
  return rascunho && envio && { ...rascunho, envio };
}
