import type { Textos } from '@/shell/textos';

export const supportAccessBanner = {
  title: { pt: 'A tua conta foi consultada pelo suporte', en: 'Your account was accessed by support' },
  note: {
    pt: 'O acesso do suporte é sempre registado e exige um motivo — vês sempre quem entrou e porquê.',
    en: 'Support access is always logged and requires a reason — you always see who came in and why.',
  },
} as const satisfies Textos;
