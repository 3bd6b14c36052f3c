const TEMPOS: readonly (string | undefined)[] = ['s', 'ms'];

/** No test gives less than 0, and none takes no time. The server refuses the same. */
export const valorPossivel = (valor: number, unidade: string | undefined): boolean =>
  valor > 0 || (valor === 0 && !TEMPOS.includes(unidade));
