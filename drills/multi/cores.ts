import { canais, contraste } from '@/ui/cor';

export const COLOR_PALETTE = [
  '#46BE71',
  '#EF4444',
  '#FFD23F',
  '#3B82F6',
  '#F59E0B',
  '#A855F7',
  '#FFFFFF',
  '#111A14',
  '#080C09',
  '#E6C57C',
] as const;

export const LOW_CONTRAST_THRESHOLD = 1.8;

/** The colours of a phone at rest and of one that is lit. */
export interface CoresDoDrill {
  baseColor: string;
  targetColor: string;
}

export const CORES_INICIAIS: CoresDoDrill = { baseColor: '#111A14', targetColor: '#46BE71' };

function ler(cor: string): number[] | null {
  const digitos = /^#?([0-9a-f]{6})$/i.exec(cor.trim())?.[1];
  return digitos ? canais(`#${digitos}`) : null;
}

/** From 1 to 21, with two decimals; null when either text isn't a colour. */
export function contrastRatio(a: string, b: string): number | null {
  const [uma, outra] = [ler(a), ler(b)];
  return uma && outra && Math.round(contraste(uma, outra) * 100) / 100;
}

export const lowContrast = (a: string, b: string): boolean =>
  (contrastRatio(a, b) ?? LOW_CONTRAST_THRESHOLD) < LOW_CONTRAST_THRESHOLD;

/** Black or white, whichever reads better on a colour that the person chose. */
export const tintaSobre = (fundo: string): string =>
  (contrastRatio(fundo, '#000000') ?? 0) > (contrastRatio(fundo, '#FFFFFF') ?? 0) ? '#000000' : '#FFFFFF';
