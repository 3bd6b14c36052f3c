import { hoje } from '@/data/dias';
import { t } from './traducao';

/**
 * Refuses a day to come for what was measured or graded: call it in the action that saves it. The server doesn't know the
 * phone's time zone, and lets tomorrow pass.
 */
export function exigirQueChegou(dia: string): void {
  if (dia > hoje()) throw new Error(t('falhas.dataPorVir'));
}
