import { getActiveLang } from '@/shell/traducao';

const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** A typed number, with a comma or a point; null for anything else, also for what `Number` would take, as "0x1F". */
export function lerNumero(texto: string): number | null {
  const escrito = texto.replace(',', '.').trim();
  const valor = DECIMAL.test(escrito) ? Number(escrito) : Number.NaN;
  return Number.isFinite(valor) ? valor : null;
}

/** A number as it is typed in the person's language; `lerNumero` reads it back. */
export const escreverNumero = (valor: number): string =>
  getActiveLang() === 'pt' ? String(valor).replace('.', ',') : String(valor);

/** What was typed for a height or a weight; null unless it is a number above 0. */
export function lerMedida(texto: string): number | null {
  const valor = lerNumero(texto);
  return valor !== null && valor > 0 ? valor : null;
}
