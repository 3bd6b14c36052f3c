/*
 * Holds the Portuguese and English texts of the global ranking, looked up under `global.`.
 */
import type { Textos } from '@/shell/textos';

/**
 * `{drill}` and `{level}` are filled by name from the values given to `t`, so both languages must
 * keep them unchanged.
 */
export const global = {
  title: { pt: 'Global', en: 'Global' },
  filterDrill: { pt: 'Drill', en: 'Drill' },
  filterLevel: { pt: 'Nível', en: 'Level' },
  loadFail: { pt: 'Falha a carregar.', en: 'Failed to load.' },
  noauth: {
    pt: 'Inicia sessão para ver a classificação global entre todas as contas.',
    en: 'Sign in to see the global ranking across all accounts.',
  },
  empty: { pt: 'Ainda não há resultados para {drill} · {level}.', en: 'No results yet for {drill} · {level}.' },
  record: { pt: 'registo', en: 'record' },
  records: { pt: 'registos', en: 'records' },
} as const satisfies Textos;
