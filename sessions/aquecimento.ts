/** Stands in an item's `notes` to mark a suggested warm-up. It travels with the item and is never shown. */
export const AQUECIMENTO_SUGERIDO = 'AQUECIMENTO_SUGERIDO';

/** An item's notes as a person reads them. */
export const notasVisiveis = (notes: string | null | undefined): string | null =>
  notes && notes !== AQUECIMENTO_SUGERIDO ? notes : null;
