/*
 * Holds the date picker's labels in Portuguese and English, checked against `Textos` while `as
 * const` keeps the literal strings.
 */
import type { Textos } from '@/shell/textos';

/**
 * The twelve month names share one string, so their order and the commas between them must hold.
 * `{campo}` is a slot to be filled in.
 */
export const datePicker = {
  day: { pt: 'Dia', en: 'Day' },
  month: { pt: 'Mês', en: 'Month' },
  year: { pt: 'Ano', en: 'Year' },
  months: {
    pt: 'jan,fev,mar,abr,mai,jun,jul,ago,set,out,nov,dez',
    en: 'Jan,Feb,Mar,Apr,May,Jun,Jul,Aug,Sep,Oct,Nov,Dec',
  },
  up: { pt: '{campo}: mais um', en: '{campo}: one up' },
  down: { pt: '{campo}: menos um', en: '{campo}: one down' },
} as const satisfies Textos;
