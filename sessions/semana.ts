import type { Mesociclo } from '@/data/tipos';
import { getActiveLang } from '@/shell/traducao';

// Days are "YYYY-MM-DD" of the phone's own calendar: they compare as text, and a step is a day, never 24 hours.

const NOMES = {
  pt: {
    dias: 'Dom Seg Ter Qua Qui Sex Sáb'.split(' '),
    meses: 'janeiro fevereiro março abril maio junho julho agosto setembro outubro novembro dezembro'.split(' '),
  },
  en: {
    dias: 'Sun Mon Tue Wed Thu Fri Sat'.split(' '),
    meses: 'January February March April May June July August September October November December'.split(' '),
  },
};

const nomes = () => NOMES[getActiveLang() === 'en' ? 'en' : 'pt'];
const dois = (n: number) => String(n).padStart(2, '0');
const diaEMes = (dia: Date) => `${dia.getDate()} ${nomes().meses[dia.getMonth()]}`;

export const isoDate = (momento: Date): string =>
  `${momento.getFullYear()}-${dois(momento.getMonth() + 1)}-${dois(momento.getDate())}`;

/** Local midnight of that day. A month or a day that is missing counts as the first; a time after the day is ignored. */
export function parseIso(data: string): Date {
  const [ano, mes, dia] = data.slice(0, 10).split('-').map(Number);
  return new Date(ano ?? Number.NaN, (mes || 1) - 1, dia || 1);
}

export function addDays(data: string, dias: number): string {
  const dia = parseIso(data);
  return isoDate(new Date(dia.getFullYear(), dia.getMonth(), dia.getDate() + dias));
}

/** The Monday on or before that day. */
export const startOfWeek = (data: string): string => addDays(data, -((parseIso(data).getDay() + 6) % 7));

export const weekDates = (inicio: string): string[] => Array.from({ length: 7 }, (_, i) => addDays(inicio, i));

/** "2–8 março 2026", or "30 março – 5 abril 2026". */
export function weekRangeLabel(inicio: string): string {
  const de = parseIso(inicio);
  const ate = parseIso(addDays(inicio, 6));
  const comeco = de.getMonth() === ate.getMonth() ? `${de.getDate()}–` : `${diaEMes(de)} – `;
  return `${comeco}${diaEMes(ate)} ${ate.getFullYear()}`;
}

/** "Ter 3". */
export function dayLabel(data: string): string {
  const dia = parseIso(data);
  return `${nomes().dias[dia.getDay()]} ${dia.getDate()}`;
}

/** "Ter, 3 março". */
export function dateLongLabel(data: string): string {
  const dia = parseIso(data);
  return `${nomes().dias[dia.getDay()]}, ${diaEMes(dia)}`;
}

/** The first block of the list that holds that day. */
export const mesocicloEm = <M extends Pick<Mesociclo, 'inicio' | 'fim'>>(
  data: string,
  mesociclos: readonly M[],
): M | undefined => mesociclos.find(({ inicio, fim }) => inicio <= data && data <= fim);
