/** The parts that are there, as one line. */
export const porPontos = (...partes: (string | 0 | false | null | undefined)[]): string =>
  partes.filter(Boolean).join(' · ');
