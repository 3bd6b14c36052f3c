import type { Passo } from '@/catalogue/diagrama';

/** The steps up to the last that shows something: an empty one at the end is a slip on "+", or still to be drawn. */
export function passosCheios(passos: readonly Passo[]): Passo[] {
  const cheios = [...passos];
  while (cheios.length > 1 && !cheios.at(-1)?.length) cheios.pop();
  return cheios;
}
