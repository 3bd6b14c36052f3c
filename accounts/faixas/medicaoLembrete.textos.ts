import type { Textos } from '@/shell/textos';

export const medicaoLembrete = {
  title: { pt: 'Medir altura e peso', en: 'Measure height and weight' },
  again: {
    pt: 'Já passou algum tempo — atualiza a tua altura e peso para acompanhar o teu desenvolvimento.',
    en: "It's been a while — update your height and weight to track your development.",
  },
  first: {
    pt: 'Regista a tua altura e peso para começares a acompanhar o teu desenvolvimento.',
    en: 'Record your height and weight to start tracking your development.',
  },
} as const satisfies Textos;
