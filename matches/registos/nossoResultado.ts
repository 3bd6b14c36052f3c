import type { DadosDoJogo } from '@/data/api';

type ComResultado = Pick<DadosDoJogo, 'em_casa'> & Partial<Pick<DadosDoJogo, 'golos_casa' | 'golos_fora'>>;

/** The score from our side; null unless both figures are known. */
export function nossoResultado({ em_casa, golos_casa, golos_fora }: ComResultado) {
  if (golos_casa == null || golos_fora == null) return null;
  return em_casa ? { nossos: golos_casa, deles: golos_fora } : { nossos: golos_fora, deles: golos_casa };
}
