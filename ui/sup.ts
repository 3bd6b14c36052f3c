import { PRODUTO } from '@/data/produto';
import { PALETAS } from './paletas.dados';

const paleta = PALETAS[PRODUTO.id];
const comAlfa = (rgb: readonly number[]) => (alfa: number) => `rgba(${rgb.join(',')},${alfa})`;

/** The running edition's palette for the dark theme, richer than the theme's own colour roles. */
export const SUP = { ...paleta, cartaoA: comAlfa(paleta.cartao), fundoA: comAlfa(paleta.fundo) };
