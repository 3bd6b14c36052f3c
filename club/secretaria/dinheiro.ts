import { escreverNumero } from '@/ui/numero';

/**
 * An amount as Portugal writes it, with a point in English: thousands are set apart only from five digits on. It is
 * written by hand because engines' number formats differ on just that.
 */
export function euros(centimos: number): string {
  const valor = (centimos / 100).toFixed(2);
  const agrupado = /\d{5}/.test(valor) ? valor.replace(/\B(?=(\d{3})+\.)/g, ' ') : valor;
  return `${escreverNumero(agrupado)} €`;
}

/** The cents that a typed amount means; null for what is no amount. */
export function centimosDe(texto: string): number | null {
  const [, inteiros, resto = ''] = /^(\d+)(?:[.,](\d{1,2}))?$/.exec(texto.replace(/[\s€]/g, '')) ?? [];
  return inteiros === undefined ? null : Number(inteiros + resto.padEnd(2, '0'));
}

/** An amount as a field holds it, in its shortest form: 12, 12,5 or 12,05. */
export const valorParaEditar = (centimos: number): string => escreverNumero(centimos / 100);
