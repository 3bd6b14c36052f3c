import type { Textos } from '@/shell/textos';

export const subscricao = {
  entrada: { pt: 'Página do clube', en: 'Club page' },
  entradaSub: { pt: 'Registar e gerir o teu clube', en: 'Register and manage your club' },
} as const satisfies Textos;
