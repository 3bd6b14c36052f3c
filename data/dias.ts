const DIA_MS = 86_400_000;

/** The calendar day so many days later, or earlier when negative. Days are YYYY-MM-DD and have no time zone. */
export const somarDias = (dia: string, dias: number): string =>
  new Date(Date.parse(dia) + dias * DIA_MS).toISOString().slice(0, 10);

/** The Monday of a day's week, which ends on Sunday. */
export const segundaDe = (dia: string): string => somarDias(dia, -((new Date(dia).getUTCDay() + 6) % 7));

/** A copy in the order of a field that holds a day or an ISO moment, oldest first; equal ones stay as they came. */
export const porData = <C extends string, L extends Record<C, string>>(linhas: readonly L[], campo: C): L[] =>
  [...linhas].sort((a, b) => Number(a[campo] > b[campo]) - Number(a[campo] < b[campo]));
