import { useEffect, useRef } from 'react';
import { abrirFicheiroProtegido, type Dizeres } from '@/data/abrirFicheiroProtegido';

export type AbrirFicheiro = (
  url: string,
  token: string,
  nome: string,
  mime: string,
  dizeres?: Dizeres,
) => Promise<void>;

/** A screen's way to open protected files; their copies are deleted when it closes. A failure is the caller's to tell. */
export function useAbrirFicheiro(): AbrirFicheiro {
  const ecra = useRef<AbortController>(null);
  useEffect(() => {
    const aberto = new AbortController();
    ecra.current = aberto;
    return () => aberto.abort();
  }, []);
  return async (url, token, nome, mime, dizeres) => {
    if (ecra.current) await abrirFicheiroProtegido(url, token, nome, mime, ecra.current.signal, dizeres);
  };
}
