export const LARGURA = 300;
const MARGEM = 10;

interface Ponto {
  x: number;
  y: number;
}

/** Places a series in a box 300 wide: first value at the left, largest at the top; equal values lie at the bottom. */
export function curva(values: readonly number[], altura: number): Ponto[] {
  const min = Math.min(...values);
  const amplitude = Math.max(...values) - min || 1;
  return values.map((valor, i) => ({
    x: MARGEM + (i * (LARGURA - 2 * MARGEM)) / (values.length - 1),
    y: alturaDe((valor - min) / amplitude, altura),
  }));
}

/** The height of a fraction of the plot, 0 at the bottom and 1 at the top. */
export const alturaDe = (fracao: number, altura: number): number => MARGEM + (1 - fracao) * (altura - 2 * MARGEM);
