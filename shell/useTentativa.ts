import { useEffect, useRef } from 'react';
import { uuid } from '@/data/store';
import type { Rascunho } from './useRascunho';

/**
 * Names the record that a form for a new one sends, as the `client_op_id` of its request: a second try, corrected since
 * the answer to the first was lost, then takes its place on the server. Once the form is blank or saved the next one is
 * another record. With a draft of its own the name outlives the app like what was typed.
 */
export function useTentativa(emBranco: boolean, rascunho?: Rascunho<string>) {
  const id = useRef<string | null>(null);
  const guardada = useRef(rascunho);
  const acabar = () => {
    if (id.current) guardada.current?.guardar(null);
    id.current = null;
  };
  useEffect(() => {
    id.current = guardada.current?.inicio() ?? null;
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it reads nothing but what never changes.
  useEffect(() => {
    if (emBranco) acabar();
  }, [emBranco]);
  return {
    aEnviar(): string {
      // The assignment is written out, since the React Compiler skips a hook with `??=` here.
      id.current = id.current ?? uuid();
      guardada.current?.guardar(id.current);
      return id.current;
    },
    acabar,
  };
}
