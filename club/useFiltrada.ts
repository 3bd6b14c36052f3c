import { useState } from 'react';
import type { Carga } from '@/shell/carregar';
import { consultas } from '@/shell/login';

interface Filtragem<F, T> {
  /** The first word of the load's key. */
  nome: string;
  filtro: F;
  setFiltro: (filtro: F) => void;
  /** The data without what depends on the filter. */
  semLista: (dados: T) => T;
}

/** A load with a filter in its key: what doesn't depend on the filter stays, with its forms, while the new list comes. */
export function useFiltrada<F, T>(carga: Carga<T>, { nome, filtro, setFiltro, semLista }: Filtragem<F, T>) {
  const [antes, setAntes] = useState<T>();
  if (antes && (carga.recusada || carga.estado === 'semLogin')) setAntes(undefined);

  const filtrar = (novo: F) => {
    if (novo === filtro) return void carga.recarregar();
    // What a filter showed earlier may be from before a change.
    consultas.removeQueries({ type: 'inactive', predicate: ({ queryKey }) => queryKey.includes(nome) });
    if (carga.dados) setAntes(semLista(carga.dados));
    setFiltro(novo);
  };
  return { dados: carga.dados ?? antes, filtrar };
}
