/*
 * Writes days and weeks in the active language, and finds the training block of a day. The labels
 * parse an ISO day to a local date and take its names from one table; the block is found by
 * comparing the ISO texts themselves, which sort by date.
 */
import { addDays, parseIso } from '@/data/dias';
import type { Mesociclo } from '@/data/tipos';
import { getActiveLang } from '@/shell/traducao';

export { addDays, isoDate, parseIso, startOfWeek, weekDates } from '@/data/dias';

/**
 * Both lists follow the numbering of Date: Sunday is 0, and so is January.
 */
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
const diaEMes = (dia: Date) => `${dia.getDate()} ${nomes().meses[dia.getMonth()]}`;

/** "2–8 março 2026", or "30 março – 5 abril 2026". */
export function weekRangeLabel(inicio: string): string {
  const de = parseIso(inicio);
  const ate = parseIso(addDays(inicio, 6));
  // Seven days in one month name it once. Only the end's year is written: "28 dezembro – 3 janeiro
  // 2027".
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
