import { addDays, hoje } from '@/data/dias';
import { t } from './traducao';

/**
 * Refuses a day to come for what was measured or graded: call it in the action that saves it. The server doesn't know the
 * phone's time zone, and lets tomorrow pass.
 */
export function exigirQueChegou(dia: string): void {
  // What is no date, like one half typed, is the server's to refuse.
  if (dia > hoje() && addDays(dia, 0) === dia) throw new Error(t('falhas.dataPorVir'));
}
