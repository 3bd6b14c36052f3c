/** Nobody reacts to a stimulus sooner than this: such a touch was on its way already. */
export const MENOR_REACAO_MS = 100;

/** The measurement of one stimulus. The touch and the first drawn frame are told in the order in which they are known. */
export interface Medicao {
  /** The first frame that shows the stimulus was drawn at this instant. */
  apareceu: (instante: number) => void;
  /** A finger landed at this instant. Only the first one counts. */
  tocou: (instante: number) => void;
}

/**
 * Measures a reaction from the first frame that shows the stimulus. A touch that landed between `troca`, when the
 * stimulus was put up, and that frame is measured from `troca`.
 */
export function medir(troca: number, aoMedir: (reacaoMs: number) => void): Medicao {
  let visto: number | null = null;
  let toque: number | null = null;
  const concluir = () => {
    if (visto !== null && toque !== null) aoMedir(Math.round(toque - (toque < visto ? troca : visto)));
  };
  return {
    apareceu: (instante) => {
      if (visto !== null) return;
      visto = instante;
      concluir();
    },
    tocou: (instante) => {
      if (toque !== null) return;
      toque = instante;
      concluir();
    },
  };
}
