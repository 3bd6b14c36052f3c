import { addDays } from '@/data/dias';
import { Recusa } from '../http/recusa';

/** Refuses a day to come for what was measured or graded: it would stand before everything newer until then. */
export function exigirQueChegou(dia: string, agora: string): void {
  // A phone east of here is in the next day before the server is.
  if (dia > addDays(agora.slice(0, 10), 1)) throw new Recusa(422, 'Essa data ainda não chegou.');
}
