import { PRODUTO } from '@/data/produto';
import { PALETAS, type Paleta } from './paletas.dados';

const comAlfa = (rgb: readonly number[]) => (alfa: number) => `rgba(${rgb.join(',')},${alfa})`;

export const supDe = (paleta: Paleta) => ({
  ...paleta,
  cartaoA: comAlfa(paleta.cartao),
  fundoA: comAlfa(paleta.fundo),
});

/** The running edition's palette for the dark theme, richer than the theme's own colour roles. */
export const SUP = supDe(PALETAS[PRODUTO.id]);
