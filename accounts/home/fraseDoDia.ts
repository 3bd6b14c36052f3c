import { PRODUTO } from '@/data/produto';
import { FRASES_CAMPO } from './frasesCampo.dados';
import { FRASES_GR } from './frasesGr.dados';

const DIA_MS = 86_400_000;

/**
 * Days count in UTC, so the phrase is the same for everybody. In Lisbon it changes at midnight, in summer an hour
 * later.
 */
export function indiceDoDia(data = new Date(), n = FRASES_GR.length): number {
  const dia = Math.floor(data.getTime() / DIA_MS);
  return ((dia % n) + n) % n;
}

export const fraseDoDia = (data = new Date(), frases = FRASES_GR): string =>
  frases[indiceDoDia(data, frases.length)] ?? '';

/** The list of the running edition. */
export const FRASES = PRODUTO.frasesDoDia === 'campo' ? FRASES_CAMPO : FRASES_GR;
