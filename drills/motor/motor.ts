import { criarAudiencia } from '@/data/criarAudiencia';

/** What an engine gets from outside. Instants are milliseconds on the monotonic clock. */
export interface Ambiente {
  agora: () => number;
  /** Runs `fazer` after `ms`, unless the function that it returns is called first. */
  esperar: (ms: number, fazer: () => void) => () => void;
  /** At least 0 and below 1. */
  aleatorio: () => number;
}

/** One run of a drill. Leaving the screen stops it, and then nothing more happens in it. */
export interface Motor<E> {
  ler: () => E;
  ouvir: (ouvinte: () => void) => () => void;
  comecar: () => void;
  parar: () => void;
}

export function criarEstado<E>(inicial: E) {
  let estado = inicial;
  const { ouvir, avisar } = criarAudiencia();
  return {
    ler: () => estado,
    ouvir,
    mudar: (novo: E) => {
      estado = novo;
      avisar();
    },
  };
}
