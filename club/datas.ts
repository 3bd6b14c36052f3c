import { parseIso } from '@/data/dias';
import { escreverMomento } from '@/shell/escreverMomento';
import { diaMesAno } from '@/ui/datas';

export const dataCurta = (data: string | null | undefined): string => diaMesAno(data) || '—';

/** Only the shape: whether the day exists is for the server to say. */
export const temFormaDeData = (texto: string): boolean => /^\d{4}-\d{2}-\d{2}$/.test(texto.trim());

export const periodoLegivel = (periodo: string): string =>
  periodo === 'unica' ? '—' : periodo.replace(/^(\d{4})-(\d{2})$/, '$2/$1');

/** The month of a period in words; empty for a one-off fee's. */
export const mesPorExtenso = (periodo: string): string =>
  escreverMomento(parseIso(periodo), { month: 'long', year: 'numeric' });
