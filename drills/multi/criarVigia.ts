/** A longer absence is a pause, which the person is told about. */
export const BACKGROUND_PAUSE_THRESHOLD_MS = 4000;

/** Watches whether the app left the front while a stimulus was up. */
export interface Vigia {
  /** A new stimulus is shown: what happened before no longer matters. */
  arm: () => void;
  wasInterrupted: () => boolean;
  saiu: () => void;
  /** For how long the app was away; null when it wasn't. */
  voltou: () => number | null;
}

export function criarVigia(now: () => number): Vigia {
  let interrompido = false;
  let saida: number | null = null;
  return {
    arm: () => {
      interrompido = false;
    },
    wasInterrupted: () => interrompido,
    saiu: () => {
      interrompido = true;
      saida ??= now();
    },
    voltou: () => {
      const ausencia = saida === null ? null : now() - saida;
      saida = null;
      return ausencia;
    },
  };
}
