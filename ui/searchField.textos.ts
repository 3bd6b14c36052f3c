import type { Textos } from '@/shell/textos';

export const searchField = {
  placeholder: { pt: 'Pesquisar…', en: 'Search…' },
} as const satisfies Textos;
