/*
 * Portuguese and English wording for a drawing that stayed unsaved; `{nome}` marks where its name
 * goes.
 */
import type { Textos } from '@/shell/textos';

export const desenho = {
  recusado: { pt: 'Desenho por gravar', en: 'Drawing not saved' },
  recusadoBody: {
    pt: '«{nome}»: o desenho não ficou gravado. Abre-o na prancheta: o que desenhaste está lá.',
    en: '“{nome}”: the drawing was not saved. Open it on the board: what you drew is there.',
  },
} as const satisfies Textos;
