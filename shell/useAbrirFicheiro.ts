import { useEffect, useRef } from 'react';
import { abrirFicheiroProtegido } from '@/data/abrirFicheiroProtegido';

export type AbrirFicheiro = (url: string, token: string, nome: string, mime: string) => Promise<void>;

/** A screen's way to open protected files; their copies are deleted when it closes. A failure is the caller's to tell. */
export function useAbrirFicheiro(): AbrirFicheiro {
  const ecra = useRef<AbortController>(null);
  useEffect(() => {
    const aberto = new AbortController();
    ecra.current = aberto;
    return () => aberto.abort();
  }, []);
  return async (...ficheiro) => {
    if (ecra.current) await abrirFicheiroProtegido(...ficheiro, ecra.current.signal);
  };
}
