import { LIMITES_DA_MEDIDA } from '@/data/medidas';
import { getActiveLang } from '@/shell/traducao';

const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** A typed number, with a comma or a point; null for anything else, also for what `Number` would take, as "0x1F". */
export function lerNumero(texto: string): number | null {
  const escrito = texto.replace(',', '.').trim();
  const valor = DECIMAL.test(escrito) ? Number(escrito) : Number.NaN;
  return Number.isFinite(valor) ? valor : null;
}

/**
 * A number, or the figures to which it was rounded, with the decimal mark of the person's language. What is only digits
 * and that mark, `lerNumero` reads back.
 */
export const escreverNumero = (valor: number | string): string =>
  getActiveLang() === 'pt' ? String(valor).replace('.', ',') : String(valor);

/** What was typed for a height or a weight; null unless somebody can have it. */
export function lerMedida(tipo: keyof typeof LIMITES_DA_MEDIDA, texto: string): number | null {
  const { min, max } = LIMITES_DA_MEDIDA[tipo];
  const valor = lerNumero(texto);
  return valor !== null && valor >= min && valor <= max ? valor : null;
}
