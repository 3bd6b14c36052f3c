import { escreverMomento } from '@/shell/escreverMomento';
import { dataLocal } from '@/ui/datas';

/**
 * The day of a date or a timestamp as the active language writes it, by default in figures; nothing for what is
 * neither. A bare date has no time zone, so it never changes its day.
 */
export function dataEscrita(valor: string | null | undefined, como?: Intl.DateTimeFormatOptions): string {
  const dia = new Date(`${dataLocal(valor)}T12:00`);
  return Number.isNaN(dia.getTime()) ? '' : escreverMomento(dia, como);
}
