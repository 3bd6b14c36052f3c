import { useState, useSyncExternalStore } from 'react';
import { criarAudiencia } from '@/data/criarAudiencia';
import type { Leitor } from '@/platform/leitor.tipos';

function criarReproducao() {
  const { ouvir, avisar } = criarAudiencia();
  let estado = { posicao: 0, aTocar: false };
  let leitor: Leitor | null = null;
  function mudar(novo: Partial<typeof estado>): void {
    estado = { ...estado, ...novo };
    avisar();
  }

  return {
    posicao: () => estado.posicao,
    aTocar: () => estado.aTocar,
    escutar: ouvir,
    ligar(novo: Leitor | null): void {
      leitor = novo;
    },
    aoAndar: (posicao: number) => mudar({ posicao }),
    aoTocar: (aTocar: boolean) => mudar({ aTocar }),
    /** Goes back to the start, paused, for a player that begins anew. */
    repor: () => mudar({ posicao: 0, aTocar: false }),
    alternar: () => (estado.aTocar ? leitor?.parar() : leitor?.tocar()),
    irPara(posicao: number): void {
      mudar({ posicao });
      leitor?.irPara(posicao);
    },
  };
}

export type Reproducao = ReturnType<typeof criarReproducao>;

/** Where the clip stands. It changes at every frame, so it is no state of the screen: only what shows it listens. */
export const useReproducao = () => useState(criarReproducao)[0];

export const usePosicao = ({ escutar, posicao }: Reproducao) => useSyncExternalStore(escutar, posicao);
export const useATocar = ({ escutar, aTocar }: Reproducao) => useSyncExternalStore(escutar, aTocar);
