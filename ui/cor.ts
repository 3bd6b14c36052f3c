import type { ThemeTokens } from '@/shell/cores';
import { VEREDICTO_COR } from './constantes';
import { PALETAS } from './paletas.dados';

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
const emHex = (rgb: number[]) => `#${rgb.map((c) => Math.round(c).toString(16).padStart(2, '0')).join('')}`;

function luminancia(rgb: number[]): number {
  const [r = 0, g = 0, b = 0] = rgb.map((c) => (c <= 10 ? c / 255 / 12.92 : ((c / 255 + 0.055) / 1.055) ** 2.4));
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

/** From 1 to 21: how well two colours can be told apart. */
export function contraste(uma: number[], outra: number[]): number {
  const [clara = 0, escura = 0] = [luminancia(uma), luminancia(outra)].sort((a, b) => b - a);
  return (clara + 0.05) / (escura + 0.05);
}

/** A colour as a fill, a border or a mark. */
export function corDe(cor: Cor, tokens: ThemeTokens): string {
  if (ePapel(cor, tokens)) return tokens[cor];
  return eEstado(cor) ? ESTADOS[cor] : cor;
}

const misturar = (uma: number[], outra: number[], quanto: number) =>
  uma.map((c, i) => c + ((outra[i] ?? c) - c) * quanto);

const LEGIVEL = 4.5;
/** Roles that need no legible variant: they are surfaces, or only ever stand on a fill. */
const SEM_TEXTO = new Set<Cor>(['bg', 'surface', 'elevated', 'line', 'onAccent', 'accentSoft']);
/** What the light themes have for texts in place of a colour that is meant for fills. */
const NO_CLARO: { [cor in Cor]?: Cor } = { accent: 'accentStrong', bom: 'success', mau: 'danger' };

/** Where a text in this colour may stand in the edition whose tokens these are. */
function fundosDe(cor: Cor, tokens: ThemeTokens): number[][] {
  const brilho = Object.values(PALETAS).find(({ ecra }) => ecra === tokens.bg)?.brilhoEcra;
  const lisos = [tokens.bg, tokens.surface, brilho ?? tokens.bg].map(canais);
  const tingidos = (tinta: string, quanto: number) => lisos.map((liso) => misturar(liso, canais(tinta), quanto));
  const cartoes = [tingidos(tokens.accent, 0.14), ...Object.values(ESTADOS).map((estado) => tingidos(estado, 0.1))];
  // A badge of the colour itself, on a card that has its tint too.
  const etiqueta = cor === 'textMuted' ? [] : tingidos(corDe(cor, tokens), 0.22);
  return [canais(tokens.elevated), ...lisos, ...cartoes.flat(), ...etiqueta];
}

function calcular(cor: Cor, tokens: ThemeTokens): string {
  const escuro = luminancia(canais(tokens.bg)) < luminancia(canais(tokens.text));
  const hex = corDe((!escuro && NO_CLARO[cor]) || cor, tokens);
  if (SEM_TEXTO.has(cor)) return hex;
  const propria = canais(hex);
  // A colour about as dark or as light as the surfaces is an ink, which only ever stands on a fill.
  if (escuro ? luminancia(propria) < 0.03 : luminancia(propria) > 0.85) return hex;
  const fundos = fundosDe(cor, tokens);
  // The colour changes by a power, not by a share of white or black, to keep its strength. A channel at 0 would stay.
  const clarear = (c: number, parte: number) => 255 * (Math.max(c, 12) / 255) ** parte;
  const escurecer = (c: number, parte: number) => parte * 255 * (c / 255) ** (2 - parte);
  const mudar = escuro ? clarear : escurecer;
  let texto = hex;
  for (let parte = 0.98; fundos.some((fundo) => contraste(canais(texto), fundo) < LEGIVEL); parte -= 0.02)
    texto = emHex(propria.map((c) => mudar(c, parte)));
  return texto;
}

const CALCULADAS = new Map<ThemeTokens, Map<Cor, string>>();

/**
 * A colour as text or icon: itself where it can be read on every surface of its edition, plain or tinted, or else as
 * much darker or lighter as that takes.
 */
export function corDeTexto(cor: Cor, tokens: ThemeTokens): string {
  const calculadas = CALCULADAS.get(tokens) ?? new Map<Cor, string>();
  const conhecida = calculadas.get(cor);
  if (conhecida) return conhecida;
  const texto = calcular(cor, tokens);
  CALCULADAS.set(tokens, calculadas.set(cor, texto));
  return texto;
}

/** `#RRGGBB` with an opacity from 0 to 1; a colour that has one already stays. */
export const comAlfa = (cor: string, alfa: number): string =>
  cor.startsWith('#') ? `rgba(${canais(cor).join(',')},${alfa})` : cor;
