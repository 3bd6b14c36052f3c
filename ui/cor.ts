import type { Theme, ThemeTokens } from '@/shell/cores';
import { VEREDICTO_COR } from './constantes';

type Estado = 'bom' | 'aviso' | 'mau' | 'info';
/** One of the twelve roles of the theme, a state, or `#RRGGBB`. */
export type Cor = keyof ThemeTokens | Estado | `#${string}`;

const ESTADOS: Record<Estado, string> = {
  bom: VEREDICTO_COR.bom,
  aviso: VEREDICTO_COR.aceitavel,
  mau: VEREDICTO_COR.mau,
  info: '#38BDF8',
};

const ePapel = (cor: Cor, tokens: ThemeTokens): cor is keyof ThemeTokens => cor in tokens;
const eEstado = (cor: Cor): cor is Estado => cor in ESTADOS;
export const canais = (hex: string) => [1, 3, 5].map((i) => Number.parseInt(hex.slice(i, i + 2), 16));
const emHex = (rgb: number[]) => `#${rgb.map((c) => c.toString(16).padStart(2, '0')).join('')}` as const;

/** The relative luminance by which contrast is measured. */
export function luminancia(rgb: number[]): number {
  const [r = 0, g = 0, b = 0] = rgb.map((c) => (c <= 10 ? c / 255 / 12.92 : ((c / 255 + 0.055) / 1.055) ** 2.4));
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

/** Up to here a text has a contrast of 4.5 to 1 on the light theme's backgrounds, also on a tinted card. */
const LEGIVEL = 0.13;
/** Above this a colour is a white, which only ever stands on a fill of its own. */
const BRANCO = 0.85;

function escurecer(hex: string): string {
  let rgb = canais(hex);
  if (luminancia(rgb) <= LEGIVEL || luminancia(rgb) > BRANCO) return hex;
  while (luminancia(rgb) > LEGIVEL) rgb = rgb.map((c) => Math.floor(c * 0.95));
  return emHex(rgb);
}

/** From here a text has that contrast on the dark theme's cards. */
const LEGIVEL_NO_ESCURO = 0.26;

/** A fixed colour for a text on a dark card, with as much white in it as it takes to be read. */
export function aclarar(hex: `#${string}`): `#${string}` {
  let rgb = canais(hex);
  while (luminancia(rgb) < LEGIVEL_NO_ESCURO) rgb = rgb.map((c) => Math.ceil(c + (255 - c) * 0.03));
  return emHex(rgb);
}

/** A colour as a fill, a border or a mark. */
export function corDe(cor: Cor, tokens: ThemeTokens): string {
  if (ePapel(cor, tokens)) return tokens[cor];
  return eEstado(cor) ? ESTADOS[cor] : cor;
}

/** A colour as text: on a light background the states' and other fixed colours are too pale to read. */
export function corDeTexto(cor: Cor, tokens: ThemeTokens, theme: Theme): string {
  if (theme === 'dark' || ePapel(cor, tokens)) return corDe(cor, tokens);
  if (cor === 'bom') return tokens.success;
  if (cor === 'mau') return tokens.danger;
  return cor === 'aviso' ? '#8A5B00' : escurecer(corDe(cor, tokens));
}

/** `#RRGGBB` with an opacity from 0 to 1; a colour that has one already stays. */
export const comAlfa = (cor: string, alfa: number): string =>
  cor.startsWith('#') ? `rgba(${canais(cor).join(',')},${alfa})` : cor;
