const partes = (centimos: number) =>
  [String(Math.floor(centimos / 100)), String(centimos % 100).padStart(2, '0')] as const;

/**
 * An amount as Portugal writes it, in both languages: thousands are set apart only from five digits on. It is written
 * by hand because engines' number formats differ on just that.
 */
export function euros(centimos: number): string {
  const [inteiros, resto] = partes(Math.abs(centimos));
  const agrupados = inteiros.length < 5 ? inteiros : inteiros.replace(/\B(?=(\d{3})+$)/g, ' ');
  return `${centimos < 0 ? '-' : ''}${agrupados},${resto} €`;
}

/** The cents that a typed amount means; null for what is no amount. */
export function centimosDe(texto: string): number | null {
  const [, inteiros, resto = ''] = /^(\d+)(?:[.,](\d{1,2}))?$/.exec(texto.replace(/[\s€]/g, '')) ?? [];
  return inteiros === undefined ? null : Number(inteiros + resto.padEnd(2, '0'));
}

/** An amount as a field holds it, in its shortest form: 12, 12,5 or 12,05. */
export const valorParaEditar = (centimos: number): string =>
  partes(centimos)
    .join(',')
    .replace(/,00$|0$/, '');
