import type { Textos } from '@/shell/textos';

export const rankings = {
  title: { pt: 'Top 100', en: 'Top 100' },
  filterDrill: { pt: 'Drill', en: 'Drill' },
  filterLevel: { pt: 'Nível', en: 'Level' },
  filterSpeed: { pt: 'Velocidade', en: 'Speed' },
  filterMode: { pt: 'Modo dos alvos', en: 'Target mode' },
  clearTitle: { pt: 'Limpar ranking', en: 'Clear ranking' },
  clearBody: {
    pt: 'Apagar TODOS os resultados locais de {drill} · {level}? Não dá para desfazer.',
    en: "Delete ALL local results for {drill} · {level}? This can't be undone.",
  },
  del: { pt: 'Apagar', en: 'Delete' },
  clearBtn: { pt: 'Limpar {drill} · {level}', en: 'Clear {drill} · {level}' },
  empty: { pt: 'Ainda não há resultados para {drill} · {level}.', en: 'No results yet for {drill} · {level}.' },
} as const satisfies Textos;
