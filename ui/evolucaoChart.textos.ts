/*
 * Holds what the evolution chart says when there are too few records for a curve, in both
 * languages.
 */
import type { Textos } from '@/shell/textos';

export const evolucaoChart = {
  onePoint: {
    pt: 'Só um registo — a curva aparece com o segundo.',
    en: 'Only one record — the curve appears with the second.',
  },
  noData: { pt: 'Sem dados ainda.', en: 'No data yet.' },
} as const satisfies Textos;
