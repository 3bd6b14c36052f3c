import type { ProdutoId } from '@/data/produto';

/** The twelve colour roles from which every screen takes its colours. */
export interface ThemeTokens {
  bg: string;
  surface: string;
  elevated: string;
  line: string;
  text: string;
  textMuted: string;
  accent: string;
  accentStrong: string;
  onAccent: string;
  accentSoft: string;
  success: string;
  danger: string;
}
export type Theme = 'dark' | 'light';
export type ThemePref = Theme | 'system';

export const darkTokens: ThemeTokens = {
  bg: '#080C09',
  surface: '#16211A',
  elevated: '#202E26',
  line: '#1E2C24',
  text: '#F4F7F2',
  textMuted: '#97A79C',
  accent: '#E6C57C',
  accentStrong: '#C39A4A',
  onAccent: '#080C09',
  accentSoft: 'rgba(230,197,124,0.12)',
  success: '#46BE71',
  danger: '#EF4444',
};

export const lightTokens: ThemeTokens = {
  bg: '#F4F2EC',
  surface: '#FFFFFF',
  elevated: '#FBFAF5',
  line: '#E2DED2',
  text: '#1A2E1F',
  textMuted: '#6B7A6F',
  accent: '#A07E28',
  accentStrong: '#7A5E1A',
  onAccent: '#FFFFFF',
  accentSoft: 'rgba(160,126,40,0.12)',
  success: '#157347',
  danger: '#B4231F',
};

export const brennSuloDarkTokens: ThemeTokens = {
  bg: '#0A2535',
  surface: '#113246',
  elevated: '#173E57',
  line: '#1E4A63',
  text: '#F2F6F8',
  textMuted: '#9DB5C4',
  accent: '#F26A1B',
  accentStrong: '#D9520F',
  onAccent: '#0A2535',
  accentSoft: 'rgba(242,106,27,0.14)',
  success: '#A8CC30',
  danger: '#EF4444',
};

export const brennSuloLightTokens: ThemeTokens = {
  bg: '#F2F5F7',
  surface: '#FFFFFF',
  elevated: '#F7FAFB',
  line: '#DAE3E9',
  text: '#0B2D40',
  textMuted: '#557083',
  accent: '#C9500E',
  accentStrong: '#A8400A',
  onAccent: '#FFFFFF',
  accentSoft: 'rgba(201,80,14,0.10)',
  success: '#5E8F14',
  danger: '#B4231F',
};

export const quiroDanvelDarkTokens: ThemeTokens = {
  bg: '#12304A',
  surface: '#183A58',
  elevated: '#1F4466',
  line: '#2A4E70',
  text: '#F2F6F8',
  textMuted: '#A3B6C9',
  accent: '#C6D031',
  accentStrong: '#A9B522',
  onAccent: '#12304A',
  accentSoft: 'rgba(198,208,49,0.14)',
  success: '#4BA23A',
  danger: '#EF4444',
};

export const quiroDanvelLightTokens: ThemeTokens = {
  bg: '#F2F5F3',
  surface: '#FFFFFF',
  elevated: '#F7FAF8',
  line: '#DAE3DD',
  text: '#102E4A',
  textMuted: '#56697E',
  accent: '#6E7A0E',
  accentStrong: '#56600A',
  onAccent: '#FFFFFF',
  accentSoft: 'rgba(110,122,14,0.10)',
  success: '#1E7F3E',
  danger: '#B4231F',
};

const DA_EDICAO: { [id in ProdutoId]?: Record<Theme, ThemeTokens> } = {
  brenn_sulo: { dark: brennSuloDarkTokens, light: brennSuloLightTokens },
  quiro_danvel: { dark: quiroDanvelDarkTokens, light: quiroDanvelLightTokens },
};

export function resolveTheme(pref: ThemePref, sistema: string | null | undefined): Theme {
  if (pref !== 'system') return pref;
  return sistema === 'light' ? 'light' : 'dark';
}

export function tokensFor(theme: string, edicao?: string | null): ThemeTokens {
  const par = DA_EDICAO[edicao as ProdutoId] ?? { dark: darkTokens, light: lightTokens };
  return theme === 'light' ? par.light : par.dark;
}
