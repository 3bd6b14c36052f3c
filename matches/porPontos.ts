/** The parts that are there, as one line. */
export const porPontos = (...partes: (string | null | undefined | false)[]): string =>
  partes.filter(Boolean).join(' · ');
