import type { Medicao } from '@/data/tipos';

export type Medida = Medicao['tipo'];

export const UNIDADES = { altura: 'cm', peso: 'kg' } as const satisfies Record<Medida, string>;

/** What was typed for a height or a weight, with a comma or a point; null unless it is a number above 0. */
export function lerMedida(texto: string): number | null {
  const valor = Number(texto.replace(',', '.'));
  return Number.isFinite(valor) && valor > 0 ? valor : null;
}
