import { type Medicao, medir } from '../motor/medicao';

/** The stopwatch of a phone in a room. Reactions never cross phones: each is taken on the phone's monotonic clock. */
export interface ReactionTimer {
  /** A stimulus is put up now, in place of any before it. */
  markOnset: () => void;
  /** The stimulus's first frame was drawn at this instant, which becomes the onset. */
  apareceu: (instante: number) => void;
  /** Whole milliseconds from the onset to now. */
  measure: () => number;
  /** Whether a stimulus that still waits for its reaction was up at that instant. */
  aceso: (instante: number) => boolean;
  /**
   * The one reaction that a stimulus takes, of a finger that landed at that instant. The first frame may be told after
   * the touch, so this waits for it; a stimulus that goes before its frame is told counts from when it was put up.
   */
  tocou: (instante: number) => Promise<number>;
  reset: () => void;
}

interface Estimulo {
  posto: number;
  visto: number | null;
  toque: Medicao | null;
}

export function createReactionTimer(relogio: () => number): ReactionTimer {
  let atual: Estimulo | null = null;

  const exigir = (): Estimulo => {
    if (!atual || atual.toque) throw new Error('ReactionTimer: markOnset() não foi chamado');
    return atual;
  };
  const apareceu = (instante: number) => {
    if (!atual) return;
    atual.visto ??= instante;
    atual.toque?.apareceu(atual.visto);
  };
  const reset = () => {
    if (atual) apareceu(atual.posto);
    atual = null;
  };

  return {
    markOnset: () => {
      reset();
      atual = { posto: relogio(), visto: null, toque: null };
    },
    apareceu,
    measure: () => {
      const { posto, visto } = exigir();
      return Math.round(relogio() - (visto ?? posto));
    },
    aceso: (instante) => !!atual && !atual.toque && instante >= atual.posto,
    tocou: (instante) =>
      new Promise((aoMedir) => {
        const estimulo = exigir();
        estimulo.toque = medir(estimulo.posto, aoMedir);
        estimulo.toque.tocou(instante);
        if (estimulo.visto !== null) estimulo.toque.apareceu(estimulo.visto);
      }),
    reset,
  };
}
