/*
 * Holds the Portuguese and English texts of the phone's own ranking, looked up under `rankings.`,
 * with the filter's headings and the wording of the clearing.
 */
import type { Textos } from '@/shell/textos';

/**
 * The texts with `{drill}` and `{level}` all get the same `tabela` object from the screen.
 * `clearBody` names only those two because the clearing works by drill and level, whatever the
 * speed or mode.
 */
export const rankings = {
  title: { pt: 'Top 100', en: 'Top 100' },
  filterDrill: { pt: 'Drill', en: 'Drill' },
  filterLevel: { pt: 'Nível', en: 'Level' },
  filterSpeed: { pt: 'Velocidade', en: 'Speed' },
  filterMode: { pt: 'Modo dos alvos', en: 'Target mode' },
  clearTitle: { pt: 'Limpar ranking', en: 'Clear ranking' },
  clearBody: {
    pt: 'O ranking de {drill} · {level} recomeça do zero neste telemóvel, e não dá para desfazer. Os resultados ficam nas fichas dos atletas, também os que ainda estão por enviar.',
    en: "The {drill} · {level} ranking starts again from zero on this phone, which can't be undone. The results stay in the athletes' files, including those not sent yet.",
  },
  clear: { pt: 'Limpar', en: 'Clear' },
  clearBtn: { pt: 'Limpar {drill} · {level}', en: 'Clear {drill} · {level}' },
  empty: { pt: 'Ainda não há resultados para {drill} · {level}.', en: 'No results yet for {drill} · {level}.' },
} as const satisfies Textos;
