import type { Textos } from '@/shell/textos';

export const jogo = {
  atletaFallback: { pt: 'Atleta', en: 'Athlete' },
} as const satisfies Textos;
