import type { FerramentaDeTelestracao } from '@/data/api';
import { telestracao } from './telestracao.textos';

export const FERRAMENTAS_VISIVEIS = ['seta', 'circulo', 'texto'] as const;
export const FERRAMENTAS_MAIS = ['linha', 'zona', 'lupa', 'comparar', 'medida'] as const;
export const FERRAMENTAS = [...FERRAMENTAS_VISIVEIS, ...FERRAMENTAS_MAIS];

export const ROTULO_FERRAMENTA = Object.fromEntries(FERRAMENTAS.map((f) => [f, telestracao[f].pt])) as Record<
  FerramentaDeTelestracao,
  string
>;
export const MEDIDA_DESLIGADA = telestracao.medidaDesligada.pt;

export const temSegundoPonto = (ferramenta: FerramentaDeTelestracao) =>
  ['seta', 'linha', 'zona', 'medida'].includes(ferramenta);

/** Measuring stays off until the picture can be calibrated. */
export const ferramentaAtiva = (ferramenta: FerramentaDeTelestracao) => ferramenta !== 'medida';
