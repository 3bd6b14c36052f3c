import { addDays, isoDate, parseIso, startOfWeek, weekDates } from '../semana';

export type Vista = 'semana' | 'mes';

/** Both days included. */
export interface Periodo {
  de: string;
  ate: string;
}

/** The first day of the month that is so many months from this day's. */
export function passarMes(dia: string, meses: number): string {
  const data = parseIso(dia);
  return isoDate(new Date(data.getFullYear(), data.getMonth() + meses, 1));
}

export const eDoMes = (dia: string, mes: string): boolean => dia.slice(0, 7) === mes.slice(0, 7);

/** Always six weeks, from the Monday on or before the first of this day's month. */
export function grelhaDoMes(dia: string): string[][] {
  const primeiro = startOfWeek(passarMes(dia, 0));
  return Array.from({ length: 6 }, (_, n) => weekDates(addDays(primeiro, 7 * n)));
}

/** The days on show when a view stands on this day. */
export function periodoDe(vista: Vista, dia: string): Periodo {
  const de = startOfWeek(vista === 'mes' ? passarMes(dia, 0) : dia);
  return { de, ate: addDays(de, vista === 'mes' ? 41 : 6) };
}

export const comODia = ({ de, ate }: Periodo, dia: string): Periodo => ({
  de: dia < de ? dia : de,
  ate: dia > ate ? dia : ate,
});
