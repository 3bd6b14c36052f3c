/*
 * Gives the title of the analysis screen and its notices for a missing athlete and a failed
 * opening, in both languages.
 */
import type { Textos } from '@/shell/textos';

export const telestracao = {
  title: { pt: 'Análise', en: 'Analysis' },
  semAtleta: {
    pt: 'A análise é de um atleta — marca as presenças primeiro.',
    en: 'An analysis belongs to an athlete — mark attendance first.',
  },
  naoAbriu: { pt: 'Não consegui abrir a análise.', en: "Couldn't open the analysis." },
} as const satisfies Textos;
