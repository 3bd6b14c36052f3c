import type { Textos } from '@/shell/textos';

export const cronometro = {
  start: { pt: 'Arrancar', en: 'Start' },
  stop: { pt: 'Parar', en: 'Stop' },
  reset: { pt: 'Repor', en: 'Reset' },
  useTime: { pt: 'Usar tempo', en: 'Use time' },
} as const satisfies Textos;
