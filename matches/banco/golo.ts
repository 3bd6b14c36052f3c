import type { OperacaoDaFila } from './fila';

/** How long "Golo" leads back to the scorer, and how long the goal may wait for its assist before it is sent. */
export const MINUTO_DO_GOLO = 60_000;

/** A recorded goal whose question is open: who assisted or, while `aCorrigir`, who scored after all. */
export interface GoloEmAberto {
  cop: string;
  marcador: string;
  minuto: number;
  /** When the question was put. */
  desde: number;
  /** The goal isn't sent yet, since its scorer may still be put right. */
  retido: boolean;
  aCorrigir: boolean;
}

export const aindaSeCorrige = ({ desde, aCorrigir }: GoloEmAberto, agora: number): boolean =>
  !aCorrigir && agora >= desde && agora - desde < MINUTO_DO_GOLO;

/** What of the queue may go to the server. */
export const aSeguir = (fila: readonly OperacaoDaFila[], golo: GoloEmAberto | null): readonly OperacaoDaFila[] =>
  golo?.retido ? fila.filter(({ cop }) => cop !== golo.cop) : fila;
