import { useEffect, useState } from 'react';
import { guardarRascunho, lerRascunho } from '@/data/store';

interface Rascunho<T> {
  /** What had been typed when the form was last left without an answer, as when Android ends the app. */
  inicio: T | null;
  /** Keeps what is typed; null once it is saved or given up. */
  guardar: (valor: T | null) => void;
}

/**
 * The draft of one record, to be handed to the form: undefined until it has been read, so draw the form only then. `que`
 * and `qual` are those of `guardarRascunho`.
 */
export function useRascunho<T>(que: string, qual: string): Rascunho<T> | undefined {
  const [lido, setLido] = useState<{ qual: string; inicio: T | null }>();
  useEffect(() => {
    let aberto = true;
    // A form without its draft is better than none.
    const ler = lerRascunho<T>(que, qual).catch(() => null);
    void ler.then((inicio) => aberto && setLido({ qual, inicio }));
    return () => {
      aberto = false;
    };
  }, [que, qual]);
  if (lido?.qual !== qual) return undefined;
  return { inicio: lido.inicio, guardar: (valor) => void guardarRascunho(que, qual, valor) };
}
