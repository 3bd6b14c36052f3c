import type { Textos } from '@/shell/textos';

export const clube = {
  semSessao: { pt: 'Inicia sessão primeiro.', en: 'Sign in first.' },
} as const satisfies Textos;
