/** A stopwatch: the milliseconds of its finished runs, and when the present one began, null while it is stopped. */
export interface Tempo {
  acumulado: number;
  inicio: number | null;
}

export const A_ZERO: Tempo = { acumulado: 0, inicio: null };

/** The time run so far. A phone's clock that is set back takes nothing off it. */
const decorrido = ({ acumulado, inicio }: Tempo, agora: number): number =>
  acumulado + (inicio === null ? 0 : Math.max(0, agora - inicio));

export const arrancarParar = (tempo: Tempo, agora: number): Tempo => ({
  acumulado: decorrido(tempo, agora),
  inicio: tempo.inicio === null ? agora : null,
});

/** To hundredths, rounded here only, so that what is shown is what gets used. */
export const segundos = (tempo: Tempo, agora: number): number => Math.round(decorrido(tempo, agora) / 10) / 100;
