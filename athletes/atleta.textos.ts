import type { Textos } from '@/shell/textos';

export const atleta = {
  nivel_profissional: { pt: 'Profissional', en: 'Professional' },
  nivel_semi_profissional: { pt: 'Semi-profissional', en: 'Semi-professional' },
  nivel_amador: { pt: 'Amador', en: 'Amateur' },
} as const satisfies Textos;
