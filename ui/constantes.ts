import { SUP } from './sup';

export const GOLD = SUP.gold;
export const ON_GOLD = SUP.onGold;
export const HERO = SUP.hero;
export const HERO_SUB = SUP.heroSub;
export const HERO_TEXT = '#FFFFFF';
export const GOLD_GLOW = SUP.goldGlow;
export const GOLD_SOFT_BG = SUP.goldSoftBg;
export const GOLD_SOFT_BORDER = SUP.goldSoftBorder;
export const STRIPE = 'rgba(255,255,255,0.045)';

/** The colour of the athlete's own reason to train; the same in every edition and theme. */
export const COR_DO_PORQUE = '#2BC4B0';

export const CATEGORIA_COR = {
  aquecimento: '#38BDF8',
  tecnica: '#22C55E',
  agilidade: '#A78BFA',
  pliometria: '#F59E0B',
  forca: '#EF4444',
  preventivo: '#14B8A6',
  especifico: '#EC4899',
} as const;

export const VEREDICTO_COR = { bom: '#46BE71', aceitavel: '#E0A73E', mau: '#C25B54' } as const;

/** The reds beside a verdict's `mau` and the theme's `danger`, each with a meaning of its own. */
export const COR_DA_FALTA = '#E5484D';
export const COR_DA_AUSENCIA = '#E0603E';
export const COR_DA_LINHA_PERIGOSA = '#B0524C';

/** The colour of texts and icons on a fill of any category's or state's colour. */
export const NO_COLORIDO = '#0E1116';
