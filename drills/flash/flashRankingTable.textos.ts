/*
 * Holds the ranking table's texts in Portuguese and English, checked against `Textos`.
 */
import type { Textos } from '@/shell/textos';

/**
 * `tbAvg` and `tbTotal` begin in lower case because they fit `{criterio}` inside `sortedBy`:
 * "total time breaks ties."
 */
export const flashRankingTable = {
  empty: { pt: 'Sem runs terminadas nesta sessão.', en: 'No finished runs in this session.' },
  differ: {
    pt: 'Estas runs têm configurações diferentes (N / nível / timeout) — a comparação é indicativa.',
    en: 'These runs have different configurations (N / level / timeout) — the comparison is indicative.',
  },
  athlete: { pt: 'Atleta', en: 'Athlete' },
  rate: { pt: 'Taxa', en: 'Rate' },
  time: { pt: 'Tempo', en: 'Time' },
  avg: { pt: 'Méd', en: 'Avg' },
  sortedBy: {
    pt: 'Ordenado por taxa de sucesso; {criterio} desempata.',
    en: 'Sorted by success rate; {criterio} breaks ties.',
  },
  tbAvg: { pt: 'a média por alvo', en: 'average per target' },
  tbTotal: { pt: 'o tempo total', en: 'total time' },
} as const satisfies Textos;
