import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PoseAnalise } from '@/data/tipos';

export type Vista = PoseAnalise['vista'];
type Valores = Record<string, readonly [valor: number, std: number]>;

const SEM_FALTAS: Record<Vista, Valores> = {
  frontal: {
    racio_apoios: [1.17, 0.03],
    altura_maos: [0.81, 0.02],
    assimetria_idx: [0.04, 0.01],
    joelho_valgo_idx: [0.02, 0.02],
  },
  lateral: { flexao_joelho: [101, 2.4], inclinacao_tronco: [39, 1.8], joelho_sobre_pe: [0.48, 0.04] },
};
const MUITO_DIREITA: Valores = { flexao_joelho: [136, 2.1], inclinacao_tronco: [4, 1.9] };

/**
 * Made-up postures, each by the values in which it differs from one without faults. No fault that is seen from the side
 * is sensitive, so `sensivel` shows an ordinary one there.
 */
const EXEMPLOS = {
  boa: { frontal: {}, lateral: {} },
  aceitavel: {
    frontal: { racio_apoios: [0.85, 0.04], altura_maos: [0.93, 0.02] },
    lateral: { flexao_joelho: [130, 2.8], joelho_sobre_pe: [0.05, 0.04] },
  },
  ma: { frontal: { racio_apoios: [0.76, 0.03], altura_maos: [0.95, 0.02] }, lateral: MUITO_DIREITA },
  sensivel: { frontal: { joelho_valgo_idx: [0.3, 0.03], racio_apoios: [0.88, 0.03] }, lateral: MUITO_DIREITA },
  instavel: {
    frontal: {
      racio_apoios: [0.8, 0.3],
      altura_maos: [0.97, 0.2],
      assimetria_idx: [0.2, 0.15],
      joelho_valgo_idx: [0.25, 0.22],
    },
    lateral: { flexao_joelho: [134, 21], inclinacao_tronco: [6, 19], joelho_sobre_pe: [0.02, 0.4] },
  },
} satisfies Record<string, Record<Vista, Valores>>;

type Exemplo = keyof typeof EXEMPLOS;

/** The last metric has no value: its name tells whoever reads the table that none of this was measured. */
export function metricasDeExemplo(exemplo: Exemplo, vista: Vista): PoseAnalise['metricas'] {
  const valores = Object.entries<Valores[string]>({ ...SEM_FALTAS[vista], ...EXEMPLOS[exemplo][vista] });
  return {
    ...Object.fromEntries(valores.map(([nome, [valor, std]]) => [nome, { valor, std, classe: null }])),
    exemplo_nao_medido: { valor: null, std: null, classe: null },
  };
}

/** A drawing that says that nothing was measured, in base64: the SVG of that name, as the PNG that a phone decodes. */
export const fotogramaDeExemplo = (vista: Vista): string =>
  readFileSync(join(__dirname, 'imagens', `${vista}.png`)).toString('base64');
