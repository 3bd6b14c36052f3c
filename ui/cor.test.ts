/*
 * Checks that `corDeTexto` gives a readable colour for roles, states and fixed colours, on the
 * surfaces of three editions in both themes. Surfaces with an opacity are first flattened onto
 * what lies below them, since contrast can only be measured between opaque colours. The last test
 * covers colours that must come back unchanged.
 */
import { expect, test } from 'vitest';
import { type Theme, tokensFor } from '@/shell/cores';
import { type Cor, canais, comAlfa, contraste, corDe, corDeTexto } from './cor';
import { PALETAS } from './paletas.dados';
import { supDe } from './sup';

const EDICOES = ['orvel_quane', 'brenn_sulo', 'quiro_danvel'] as const;
const ESTADOS = ['bom', 'aviso', 'mau', 'info'] as const;
const PAPEIS = ['text', 'textMuted', 'accent', 'accentStrong', 'success', 'danger'] as const;
const FIXAS = ['#F59E0B', '#FFD23F', '#22C55E', '#94A3B8', '#EC4899', '#3B82F6', '#8B0000', '#0000FF'] as const;
const CORES: Cor[] = [...PAPEIS, ...ESTADOS, ...FIXAS];

/** `#RRGGBB` or `rgba(…)` as it looks on what lies below. */
function sobre(fundo: number[], cor: string): number[] {
  // A hex colour is opaque, so what lies below doesn't count. White at 0.5 over black gives 127.5
  // in each channel.
  if (cor.startsWith('#')) return canais(cor);
  const [r = 0, g = 0, b = 0, alfa = 0] = (cor.match(/[\d.]+/g) ?? []).map(Number);
  return [r, g, b].map((c, i) => c * alfa + (fundo[i] ?? 0) * (1 - alfa));
}

function superficies(edicao: (typeof EDICOES)[number], theme: Theme): Record<string, number[]> {
  const { bg, surface, elevated } = tokensFor(theme, edicao);
  const lisas = { bg: canais(bg), surface: canais(surface), elevated: canais(elevated) };
  if (theme === 'light') return lisas;
  // The dark theme also has a glow, a card over that glow and a field over that card, so the order
  // of flattening matters.
  const sup = supDe(PALETAS[edicao]);
  const brilho = canais(sup.brilhoEcra);
  const cartao = sobre(brilho, sup.cartaoA(0.7));
  return { ...lisas, brilho, cartao, campo: sobre(cartao, sup.fundoA(0.6)) };
}

test.each(EDICOES.flatMap((edicao) => (['light', 'dark'] as const).map((theme) => [edicao, theme] as const)))(
  'every colour can be read as text on every surface of %s in its %s theme, also on a tint',
  (edicao, theme) => {
    const tokens = tokensFor(theme, edicao);
    const ilegiveis = CORES.flatMap((cor) =>
      Object.entries(superficies(edicao, theme)).flatMap(([nome, fundo]) => {
        const deCartoes = [tokens.accentSoft, ...ESTADOS.map((estado) => comAlfa(corDe(estado, tokens), 0.1))];
        // A badge tinted with its own colour is the hardest case; `fundosDe` reckons with 0.22,
        // slightly more than the 0.2 here.
        const tintas = cor === 'textMuted' ? deCartoes : [...deCartoes, comAlfa(corDe(cor, tokens), 0.2)];
        const texto = canais(corDeTexto(cor, tokens));
        // The elevated surface is tested plain only, as in `fundosDe`. The negated comparison
        // below also reports a contrast that is NaN.
        return [fundo, ...(nome === 'elevated' ? [] : tintas.map((tinta) => sobre(fundo, tinta)))]
          .map((por) => contraste(texto, por))
          .filter((razao) => !(razao >= 4.5))
          .map((razao) => `${cor} on ${nome}: ${razao.toFixed(2)}`);
      }),
    );
    // Comparing a list shows every failing pair at once, with its ratio.
    expect(ilegiveis).toEqual([]);
  },
);

test('a colour that can be read stays, and so does what stands on a fill', () => {
  const [claro, escuro] = [tokensFor('light'), tokensFor('dark')];
  expect(corDeTexto('#F59E0B', escuro)).toBe('#F59E0B');
  expect(corDeTexto('accent', escuro)).toBe(escuro.accent);
  expect(corDeTexto('onAccent', claro)).toBe(claro.onAccent);
  // White is too light, and `#0E1116` too dark, to be anything but an ink for fills in these
  // themes.
  expect(corDeTexto('#FFFFFF', claro)).toBe('#FFFFFF');
  expect(corDeTexto('#0E1116', escuro)).toBe('#0E1116');
});
