// Days are "YYYY-MM-DD" of the phone's own calendar: they compare as text, and a step is a day, never 24 hours.

const dois = (n: number) => String(n).padStart(2, '0');

/** The day that a moment falls on where the phone is. */
export const isoDate = (momento: Date): string =>
  `${momento.getFullYear()}-${dois(momento.getMonth() + 1)}-${dois(momento.getDate())}`;

export const hoje = (agora = new Date()): string => isoDate(agora);

/** Local midnight of that day. A month or a day that is missing counts as the first; a time after the day is ignored. */
export function parseIso(data: string): Date {
  const [ano, mes, dia] = data.slice(0, 10).split('-').map(Number);
  return new Date(ano ?? Number.NaN, (mes || 1) - 1, dia || 1);
}

/** The day so many days later, or earlier when negative. */
export function addDays(data: string, dias: number): string {
  const dia = parseIso(data);
  return isoDate(new Date(dia.getFullYear(), dia.getMonth(), dia.getDate() + dias));
}

/** The Monday on or before that day. */
export const startOfWeek = (data: string): string => addDays(data, -((parseIso(data).getDay() + 6) % 7));

export const weekDates = (inicio: string): string[] => Array.from({ length: 7 }, (_, i) => addDays(inicio, i));

/** A copy in the order of a field that holds a day or an ISO moment, oldest first; equal ones stay as they came. */
export const porData = <C extends string, L extends Record<C, string>>(linhas: readonly L[], campo: C): L[] =>
  [...linhas].sort((a, b) => Number(a[campo] > b[campo]) - Number(a[campo] < b[campo]));
