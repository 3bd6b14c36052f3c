import type { TipoDeLinha } from '@/catalogue/diagrama';

/** The colours of what is drawn with a line tool, and of the goal-angle cone. */
export const NOTACAO = { dourado: '#E6C57C', passe: '#F4F7F2', remate: '#EF6A66', angulo: '#46BE71' } as const;

/** Widths and dashes are in scene units. */
export interface EstiloDeTraco {
  cor: string;
  largura: number;
  tracejado?: string;
  /** A line has a head unless this says no. */
  seta?: boolean;
  forma?: 'ondulado';
  fundo?: string;
}

export const TRACO: Record<TipoDeLinha, EstiloDeTraco> = {
  move: { cor: NOTACAO.dourado, largura: 3.4, seta: true },
  drib: { cor: NOTACAO.dourado, largura: 3.2, seta: true, forma: 'ondulado' },
  pass: { cor: NOTACAO.passe, largura: 3, tracejado: '12 8', seta: true },
  shot: { cor: NOTACAO.remate, largura: 5, seta: true },
  arc: { cor: NOTACAO.passe, largura: 3, tracejado: '11 8', seta: true },
  zone: { cor: NOTACAO.dourado, largura: 2.4, tracejado: '9 7', fundo: 'rgba(230,197,124,.16)' },
};
