import type { Textos } from '@/shell/textos';

/** The words that an analysis is stored with: the measures, how sure a finding is, and the terms of its margin. */
export const medidas = {
  altura_maos: { pt: 'Altura das mãos', en: 'Height of the hands' },
  assimetria_idx: { pt: 'Índice de assimetria', en: 'Asymmetry index' },
  flexao_joelho: { pt: 'Flexão do joelho', en: 'Knee flexion' },
  inclinacao_tronco: { pt: 'Inclinação do tronco', en: 'Trunk lean' },
  joelho_sobre_pe: { pt: 'Joelho sobre o pé', en: 'Knee over foot' },
  joelho_valgo_idx: { pt: 'Índice de valgo do joelho', en: 'Knee valgus index' },
  racio_apoios: { pt: 'Rácio dos apoios', en: 'Stance ratio' },
  exemplo_nao_medido: { pt: 'Exemplo: nada foi medido', en: 'Example: nothing was measured' },
  ténue: { pt: 'ténue', en: 'weak' },
  percetível: { pt: 'percetível', en: 'moderate' },
  evidente: { pt: 'evidente', en: 'strong' },
  limiar: { pt: 'limiar', en: 'threshold' },
  margem: { pt: 'margem', en: 'margin' },
} as const satisfies Textos;
