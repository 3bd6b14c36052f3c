import type { ProdutoId } from '@/data/produto';

type Rgb = readonly [number, number, number];
type Par = readonly [string, string];

/** The dark look of an edition. `gold` names the role, not the hue. */
export interface Paleta {
  ecra: string;
  brilhoEcra: string;
  cartao: Rgb;
  fundo: Rgb;
  surface: string;
  line: string;
  borda: string;
  faint: string;
  heroi: Par;
  hero: Par;
  gold: Par;
  onGold: string;
  heroSub: string;
  goldGlow: string;
  goldSoftBg: string;
  goldSoftBorder: string;
}

export const PALETAS: Record<ProdutoId, Paleta> = {
  orvel_quane: {
    ecra: '#080C09',
    brilhoEcra: '#16241C',
    cartao: [22, 33, 26],
    fundo: [8, 12, 9],
    surface: '#16211A',
    line: '#1E2C24',
    borda: '#2A3D31',
    faint: '#4A5A50',
    heroi: ['#1A2E22', '#0C1811'],
    hero: ['#0F3D22', '#0A2818'],
    gold: ['#E6C57C', '#B8912F'],
    onGold: '#241E0C',
    heroSub: '#A8C4B2',
    goldGlow: 'rgba(230,197,124,0.18)',
    goldSoftBg: 'rgba(230,197,124,0.15)',
    goldSoftBorder: 'rgba(230,197,124,0.30)',
  },
  brenn_sulo: {
    ecra: '#0A2535',
    brilhoEcra: '#14435E',
    cartao: [17, 50, 70],
    fundo: [4, 18, 27],
    surface: '#113246',
    line: '#1E4A63',
    borda: '#2A5873',
    faint: '#5C7C8F',
    heroi: ['#14435E', '#0A2A3D'],
    hero: ['#0F3D22', '#0A2818'],
    gold: ['#F26A1B', '#D9520F'],
    onGold: '#07141C',
    heroSub: '#A8C4B2',
    goldGlow: 'rgba(242,106,27,0.20)',
    goldSoftBg: 'rgba(242,106,27,0.15)',
    goldSoftBorder: 'rgba(242,106,27,0.32)',
  },
  quiro_danvel: {
    ecra: '#12304A',
    brilhoEcra: '#1D4568',
    cartao: [24, 58, 88],
    fundo: [8, 24, 38],
    surface: '#183A58',
    line: '#2A4E70',
    borda: '#355A7D',
    faint: '#6A84A0',
    heroi: ['#1D4568', '#0D2638'],
    hero: ['#0F3D22', '#0A2818'],
    gold: ['#C6D031', '#A9B522'],
    onGold: '#12304A',
    heroSub: '#A8C4B2',
    goldGlow: 'rgba(198,208,49,0.20)',
    goldSoftBg: 'rgba(198,208,49,0.15)',
    goldSoftBorder: 'rgba(198,208,49,0.32)',
  },
};
