import type { Textos } from './textos';

export const emConstrucao = {
  titulo: { pt: 'A caminho', en: 'On its way' },
  texto: { pt: 'Este ecrã ainda não está pronto.', en: 'This screen isn’t ready yet.' },
} as const satisfies Textos;
