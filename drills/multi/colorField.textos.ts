/*
 * Holds the label that names a palette colour, in two languages.
 */
import type { Textos } from '@/shell/textos';

export const colorField = {
  cor: { pt: 'Cor {cor}', en: 'Colour {cor}' },
} as const satisfies Textos;
